/*
 * Builds two panels from sprites, labels and scenes and returns them without a parent. Both hang
 * their contents under a fresh Layer and share two helpers: put places a picture by its upper left
 * corner, write adds white text one level higher. The item panel starts at zero scale and opacity
 * and runs its own entrance, while the ship panel has its full look at once and takes its contents
 * from the player's profile.
 */
#include "puzzle/StartPanels.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/ShipLook.h"
#include "core/ShipRules.h"
#include "core/state/Ships.h"
#include "core/words/Game.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/SceneFile.h"

#include <vector>

namespace {

constexpr float ItemWidth = 100;

Ptr<Sprite> put(Node &panel, const std::string &picture, Vec2 at, int z = 0) {
    const Ptr<Sprite> sprite = create<Sprite>(picture);
    sprite->anchor = {0, 1};
    sprite->position = at;
    panel.add(sprite, z);
    return sprite;
}

void write(Node &panel, std::string_view text, Vec2 at) {
    const Ptr<Label> label =
        create<Label>(text, TextStyle{.size = 15, .color = {255, 255, 255}, .box = {166, 20}});
    label->position = at;
    panel.add(label, 1);
}

} // namespace

Ptr<Node> runAnimation_PassiveItem(const Slots<int, 3> &items, bool compassCard) {
    // Numbers above zero share a first figure in twos: item 1 gives stage_item_1_0, item 2 gives
    // 1_1, item 3 gives 2_0. An empty slot leaves no gap in the row.
    std::vector<std::string> pictures;
    for (const int item : items)
        if (item > 0)
            pictures.push_back(formatText("ready/stage_item_%d_%d.webp", (item + 1) / 2, (item + 1) % 2));
    if (compassCard)
        pictures.push_back("compasscard/stage_item_5_0.webp");

    const Ptr<Layer> panel = create<Layer>();
    const Ptr<Sprite> band = put(*panel, inLanguage("sprite/%s/s_start_item.png"), {69.5f, 260});
    // Centres the row on the band: with a band 600 wide and three pictures it starts at 69.5 +
    // (600 - 300) / 2 = 219.5.
    float x = band->position.x + (band->size.width - ItemWidth * float(pictures.size())) / 2;
    // Counts up in the loop, so that no two glows share a tag.
    int tag = Tag::ItemGlow;
    for (const std::string &picture : pictures) {
        const Ptr<Sprite> item = put(*panel, picture, {x, 180}, 1);
        const Vec2 middle = item->position + Vec2{item->size.width / 2, -item->size.height / 2};
        playScene(*panel, "ccbi/start_item2.ccbi", "start_item", middle, {.tag = tag++, .z = 2});
        x += ItemWidth;
    }
    panel->scale = {0, 0};
    panel->opacity = 0;
    panel->run(sequence(together(scaleTo(0.1f, 1.2f), fadeIn(0.1f)), scaleTo(0.05f, 1)));
    return panel;
}

Ptr<Node> runAnimation_ShipEffect() {
    const ClsProfile &player = ClsProfile::get();
    // mCurrentShipIndex has to be a valid place in mShipList.
    const TableShip &ship = ClsPublic::get().mShips->mShipList[player.mCurrentShipIndex];
    const int level = player.mCurrentShipLevel;

    const Ptr<Layer> panel = create<Layer>();
    playScene(*panel, "ccbi/start_shipinfo.ccbi", "shipinfo", {95, 189}, {.tag = Tag::ShipHelps, .z = -1});
    put(*panel, "ui/g_ship_base.webp", {3, 125});
    put(*panel, shipPicture(player.mCurrentShip), {33, 248})->scale = {0.65f, 0.65f};
    write(*panel, abilityText(ship, level), {89, 112});
    write(*panel, bonusText(ship, level), {89, 93});
    return panel;
}
