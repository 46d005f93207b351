#include "core/ui/Congratulation.h"

#include "core/Modes.h"
#include "core/ui/Celebration.h"
#include "core/words/Everywhere.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"

#include <algorithm>
#include <iterator>

namespace {

const Picture pictures[] = {
    {"popup/pop_small.webp", {191, 420}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 401}, -900},
};

const Button buttons[] = {
    {Tag::Close2, "effect/sprite/bt_x.png", {558, 415}, Press::Close},
    {Tag::Ok2, "sprite/%s/bt_ok.png", {317, 123}},
};

constexpr struct {
    int goods;
    std::string_view picture;
} arts[] = {
    {Goods::Coins, "gallery/gallary_reward4.webp"},
    {Goods::Rubies, "quest/gallary_reward5.webp"},
    {Goods::Shells, "roulette/pop_item_potion.png"},
    {Goods::Keys, "roulette/pop_item_key.png"},
};

constexpr std::string_view Times = "numimg/mssn_b_x.webp";

class Congratulation : public Celebration {
public:
    Congratulation(Prize prize, std::function<void()> closed)
        : mPrize(std::move(prize))
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Celebration::init())
            return false;
        mSounds = {Sound::Success};
        if (mPrize.state != None)
            enterState(mPrize.state);
        addPictures(pictures);
        playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {398, 236}, {.z = -800});
        addPicture({mPrize.heading, {400, 303}, -700, {0.5f, 0.5f}});
        if (!mPrize.title.empty())
            addText(mPrize.title, {400, 304}, {180, 26}, 15, -600);
        showThings();
        addText(mPrize.text, {400, 160}, {370, 60}, 17, -600);
        addButtons(MenuTag::Message, buttons);
        return true;
    }

    // Side by side around the middle: one alone is larger.
    void showThings() {
        constexpr float gap = 20, middle = 400;
        std::vector<NodePtr> row;
        for (const Prize::Thing &thing : mPrize.things)
            if (const auto *const art =
                    std::ranges::find(arts, thing.goods, &std::decay_t<decltype(*arts)>::goods);
                art != std::end(arts))
                row.push_back(thingAndCount(art->picture, thing.count));
        const float scale = row.size() > 1 ? 0.8f : 1.2f, y = mPrize.text.empty() ? 215 : 238;
        float width = -gap;
        for (const NodePtr &thing : row)
            width += thing->size.width * scale + gap;
        float x = middle - width / 2;
        for (const NodePtr &thing : row) {
            thing->position = {x + thing->size.width * scale / 2, y};
            thing->scale = {};
            thing->run(sequence(delay(0.3f), scaleTo(0.16f, Vec2{1, 1} * (scale * 1.25f)),
                                scaleTo(0.12f, {scale, scale}))); // out of the flash
            board().add(thing, -700);
            x += thing->size.width * scale + gap;
        }
    }

    // As wide as its number needs.
    static NodePtr thingAndCount(std::string_view picture, int count) {
        constexpr float gap = 6, digit = 25, digitsHigh = 38;
        const NodePtr whole = create();
        whole->anchor = {0.5f, 0};
        float x = 0;
        for (const std::string_view file : {picture, Times}) {
            const Ptr<Sprite> sprite = create<Sprite>(file);
            sprite->anchor = {0, 0.5f};
            sprite->position = {x, 0};
            whole->add(sprite);
            x += sprite->size.width + gap;
        }
        const Ptr<DigitRow> number =
            create<DigitRow>(DigitStyle{.digits = "numimg/result_pfbonus%d.webp", .pitch = digit}, count);
        number->position = {x - gap, digitsHigh / 2};
        whole->add(number);
        whole->size.width = x + digit * float(std::to_string(count).size());
        return whole;
    }

    void menuClicked(int) override { close(); }
    void moveScene(int) override {
        if (mClosed)
            mClosed();
    }

    const Prize mPrize;
    const std::function<void()> mClosed;
};

} // namespace

void congratulate(const Prize &prize, std::function<void()> closed) {
    showPopup(create<Congratulation>(prize, std::move(closed)));
}
