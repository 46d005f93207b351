/*
 * Builds the popup that shows a won reward, almost wholly from tables. The feast picks a row of
 * looks, which names a board and the places of heading, reward and text; the goods pick the
 * picture and the spot of the count. congratulate creates the popup, init lays it out in one pass
 * after the base class has done its part, and moveScene runs the caller's function. A new feast
 * needs its row in looks, and new goods need theirs in arts or questArts.
 */
#include "core/ui/Congratulation.h"

#include "core/ui/Celebration.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"

#include <algorithm>
#include <iterator>

namespace {

// ---- the board, in two places

const struct Board {
    // The two boards lie at most three units apart, the title at 369 or 366 for instance. A look
    // takes a whole board, so rays and buttons stay in line with its pictures.
    Picture pictures[2];
    Vec2 rays;
    Button buttons[2];
} upper{{{"popup/pop_small.webp", {193, 421}, -1000}, {"sprite/%s/pop_title_notice.webp", {369, 401}, -900}},
        {400, 237},
        {{Tag::Close2, "effect/sprite/bt_x.png", {560, 416}, Press::Close},
         {Tag::Ok2, "sprite/%s/bt_ok.png", {319, 124}}}},
    lower{
        {{"popup/pop_small.webp", {191, 420}, -1000}, {"sprite/%s/pop_title_notice.webp", {366, 401}, -900}},
        {398, 236},
        {{Tag::Close2, "effect/sprite/bt_x.png", {558, 415}, Press::Close},
         {Tag::Ok2, "sprite/%s/bt_ok.png", {317, 123}}}};

// ---- what stands on it

constexpr int WordsZ = -700;

// One for each board: heading goes with upper, and lowerHeading, eleven units further down, with
// lower.
const Picture heading{"sprite/%s/pop_cong_reward1.webp", {325, 328}, WordsZ},
    lowerHeading{"sprite/%s/pop_cong_reward1.webp", {323, 317}, WordsZ};

// The places are meant for the board named beside them, so a change of board means other places
// too. The popup keeps a reference to its row instead of a copy.
const struct Look {
    Feast feast;
    const Board &board;
    Picture heading{}; // none where the reward's picture has it
    Vec2 thingAt{};    // the upper left corner of the reward's picture
    Picture note{};    // words that are painted
    Vec2 textAt{};     // the middle of those that are written
    TextStyle text{};
    int state = None; // of the game, if it is one
} looks[] = {
    {.feast = Feast::FirstSteps,
     .board = lower,
     .heading = lowerHeading,
     .thingAt = {333, 288},
     .note = {"sprite/%s/tuto_reward.webp", {400, 170}, WordsZ, {0.5f, 0.5f}}},
    {.feast = Feast::BonusMission,
     .board = lower,
     .heading = lowerHeading,
     .thingAt = {333, 288},
     .note = {"sprite/%s/replay_reward.webp", {400, 170}, WordsZ, {0.5f, 0.5f}}},
    {.feast = Feast::RubyGift,
     .board = lower,
     .thingAt = {323, 327},
     .textAt = {400, 175},
     .text = {.size = 15, .most = 20, .color = {149, 83, 43}, .box = {370, 80}}},
    {.feast = Feast::Rating,
     .board = upper,
     .heading = heading,
     .thingAt = {335, 299},
     .note = {"sprite/%s/review_01.webp", {332, 200}, WordsZ},
     .textAt = {400, 161},
     .text = {.size = 15, .most = 20, .color = Brown, .box = {300, 28}},
     .state = State::ReviewThanks},
    {.feast = Feast::Collection,
     .board = upper,
     .heading = heading,
     .thingAt = {335, 299},
     .textAt = {400, 158},
     .text = {.size = 17, .most = 22, .color = Brown, .box = {370, 60}}},
    {.feast = Feast::GalleryPicture,
     .board = upper,
     .heading = heading,
     .thingAt = {335, 299},
     .textAt = {400, 158},
     .text = {.size = 17, .most = 22, .color = Brown, .box = {370, 34}}},
    {.feast = Feast::Quest,
     .board = lower,
     .heading = {"sprite/%s/pop_story_reward.webp", {283, 316}, WordsZ},
     .textAt = {400, 304},
     .text = {.size = 15, .most = 20, .color = Brown, .box = {180, 26}}},
};
constexpr Vec2 ThemeAt{400, 200};

// ---- what has been won

const DigitStyle digits{.digits = "numimg/num_key_%d.webp", .pitch = 15};

// The count stands where its picture leaves room for it.
const struct Art {
    int goods;
    const char *picture;
    Vec2 count; // from the picture's corner
} arts[] = {
    {Goods::Coins, "gallery/gallary_reward4.webp", {64, -19}},
    {Goods::Rubies, "gallery/gallary_reward5.webp", {87, -29}},
    {Goods::Keys, "popup/shop5_gift_bonus.webp", {97, -56}},
};

// A quest gives one thing or two, side by side.
enum Place { Alone, First, Second };
// Found by goods and place together. Here at is the upper left corner, while times and count are
// only x: their heights are TimesTop and CountTop for all rows.
const struct QuestArt {
    int goods;
    Place place;
    const char *picture;
    Vec2 at;
    float scale;
    float times; // where the sign stands, 0: there is none
    float count;
} questArts[] = {
    {Goods::Coins, Alone, "gallery/gallary_reward4.webp", {325, 289}, 1, 399, 412},
    {Goods::Rubies, Alone, "quest/gallary_reward5.webp", {330, 289}, 1, 399, 412},
    {Goods::Coins, First, "gallery/gallary_reward4.webp", {285, 280}, 0.8f, 0, 334},
    {Goods::Rubies, First, "quest/gallary_reward5.webp", {291, 280}, 0.8f, 346, 356},
    {Goods::Coins, Second, "gallery/gallary_reward4.webp", {391, 280}, 0.8f, 0, 440},
    {Goods::Rubies, Second, "quest/gallary_reward5.webp", {391, 280}, 0.8f, 446, 456},
};
constexpr float TimesTop = 254, CountTop = 258;

// Out of the flash.
void spring(Sprite &thing) {
    const float size = thing.scale.x;
    // From the upper left corner to the middle, so that it grows on the spot: at scale 0.8 a
    // picture of 100 by 50 moves 40 right and 20 down.
    thing.position = thing.position + Vec2{thing.size.width, -thing.size.height} * (size / 2);
    thing.anchor = {0.5f, 0.5f};
    thing.scale = {};
    thing.run(sequence(delay(0.3f), scaleTo(0.16f, size * 1.25f), scaleTo(0.12f, size)));
}

class Congratulation : public Celebration {
public:
    // The search in looks isn't checked: each Feast has its row there, and one without would read
    // past the end.
    Congratulation(Prize prize, std::function<void()> closed)
        : mPrize(std::move(prize))
        , mLook(*std::ranges::find(looks, mPrize.feast, &Look::feast))
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Celebration::init())
            return false;
        mSounds = {Sound::Success};
        if (mLook.state != None)
            enterState(mLook.state);
        addPictures(mLook.board.pictures);
        playScene(board(), "ccbi/congratulation.ccbi", "congratulation", mLook.board.rays, {.z = -800});
        // RubyGift has no heading and Quest no note: an empty file name means that there is
        // nothing to add.
        for (const Picture &picture : {mLook.heading, mLook.note})
            if (!picture.file.empty())
                addPicture(picture);
        // Outside a quest only the first thing is shown, and there must be one: front() of an
        // empty vector is undefined.
        mPrize.feast == Feast::Quest ? showQuestThings() : showThing(mPrize.things.front());
        if (mPrize.theme != None)
            addPicture({formatText(inLanguage("sprite/%s/gallary_pop_title%d.webp"), mPrize.theme),
                        ThemeAt,
                        WordsZ,
                        {0.5f, 1}});
        if (!mPrize.text.empty())
            addText(mPrize.text, mLook.textAt, mLook.text, WordsZ);
        addButtons(MenuTag::Message, mLook.board.buttons);
        return true;
    }

    // Goods without a row in arts show neither picture nor count. Coins with their corner at {335,
    // 299} have the count at {399, 280}.
    void showThing(const Prize::Thing &thing) {
        const Art *const art = std::ranges::find(arts, thing.goods, &Art::goods);
        if (art == std::end(arts))
            return;
        spring(*addPicture({art->picture, mLook.thingAt, WordsZ}));
        addNumber(thing.count, mLook.thingAt + art->count, digits, WordsZ);
    }

    void showQuestThings() {
        for (size_t i = 0; i < mPrize.things.size(); ++i) {
            const Prize::Thing &thing = mPrize.things[i];
            // The place follows the order in things, even when the first has no row in questArts
            // and is left out.
            const Place place = mPrize.things.size() == 1 ? Alone : i == 0 ? First : Second;
            const QuestArt *const art = std::ranges::find_if(
                questArts, [&](const QuestArt &it) { return it.goods == thing.goods && it.place == place; });
            if (art == std::end(questArts))
                continue;
            spring(*addPicture({art->picture, art->at, WordsZ, {0, 1}, art->scale}));
            if (art->times > 0)
                addPicture({"quest/gallary_reward5x.webp", {art->times, TimesTop}, WordsZ});
            addNumber(thing.count, {art->count, CountTop}, digits, WordsZ);
        }
    }

    void menuClicked(int) override { close(); }
    void moveScene(int) override {
        // The caller may have given none, and calling an empty std::function throws.
        if (mClosed)
            mClosed();
    }

    // Must stay above mLook, whose search reads the feast from it: members are built in the order
    // in which they are declared.
    const Prize mPrize;
    const Look &mLook;
    const std::function<void()> mClosed;
};

} // namespace

void congratulate(const Prize &prize, std::function<void()> closed) {
    // The popup holds its own copy of the prize, so the caller's may go as soon as this returns.
    showPopup(create<Congratulation>(prize, std::move(closed)));
}
