/*
 * Drives the compass layer of a blocked stage through simulated presses and checks what it posts,
 * requests and wishes for. A shared helper builds the blocked world, then the tests open the layer
 * on it, let time pass and read the outcome from the game and the map progress. State sits in
 * singletons, so it has to be set before the layer is opened.
 */
#include "tests/Playing.h"

#include "core/ClsPublic.h"
#include "core/Prices.h"
#include "core/state/MapProgress.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Stage.h"
#include "lab/World.h"
#include "stage/HelpCompassLayer.h"

namespace {

constexpr int Trap = 53; // the third

// Blocks the player one star short, with rubies for exactly one quick escape. The world is filled
// first because the star demand is derived from its total. The returned reference points into the
// shared state, so tests can go on changing it.
MapProgress &trapped(int blockState) {
    fillWorld(Trap);
    ClsPublic &state = ClsPublic::get();
    state.mStage = Trap;
    state.mRubyCount = Price::QuickEscape;
    MapProgress &map = *state.mMap;
    map.mBlockState = blockState;
    map.mBlockOpenTable[2] = {Trap, map.mTotalStar + 1, 43, 3};
    map.mBlockFlag = 0;
    return map;
}

TEST(Traps, EveryWayOutActsOnce) {
    const struct {
        int blockState;
        // A way is one button, or a button and the answer to its popup, parted by a comma and a
        // space.
        const char *way;
        bool refused;
        int posted, asked;
    } cases[] = {
        {1, "close", false, Code::CompassLeft, Cmd::None},
        {1, "back", false, Code::CompassLeft, Cmd::None},
        {1, "馬上脫困, ok", false, Code::Escaped, Cmd::BuyEscape},
        {1, "馬上脫困, close", false, Code::QuickEscapeClosed, Cmd::None},
        {1, "馬上脫困, ok", true, 0, Cmd::BuyEscape},
        {2, "成功脫困", false, Code::MissionEscaped, Cmd::BlockMission},
        {2, "close", false, Code::MissionEscaped, Cmd::BlockMission},
        {2, "back", false, Code::MissionEscaped, Cmd::BlockMission},
        {2, "back", true, 0, Cmd::BlockMission},
        {3, "ok", false, Code::CompassClosed, Cmd::None},
    };
    for (const auto &c : cases) {
        Game game;
        trapped(c.blockState);
        if (c.refused)
            game.refuse(c.asked);
        game.open(create<HelpCompassLayer>()).seconds(0.5f);
        // Without a space rfind gives npos, and adding 1 wraps to 0, so "close" is its own last
        // step. "馬上脫困, ok" splits into "ok" and, less the two separator characters, "馬上脫困".
        const std::string_view way = c.way, last = way.substr(way.rfind(' ') + 1);
        if (last.size() < way.size())
            game.press(way.substr(0, way.size() - last.size() - 2)).seconds(0.5f);
        // The last step is done twice in a row, as an impatient player would; the outcome must be
        // that of a single one.
        last == "back" ? game.back().back() : pressTwice(game, last);
        game.seconds(2);
        EXPECT_EQ(game.lastPosted(), c.posted) << c.way;
        if (c.asked != Cmd::None)
            EXPECT_EQ(game.lastRequest(), c.asked) << c.way;
        if (c.refused) { // told, and the same way once more
            game.press("close").seconds(0.5f);
            EXPECT_TRUE(game.sees("脫困")) << game.text();
            game.press("close").seconds(1); // or not
            EXPECT_EQ(game.lastPosted(), Code::CompassLeft);
        }
    }
}

TEST(Traps, LeadToWhatIsMissing) {
    Game game;
    MapProgress &map = trapped(1);
    for (int stage = 0; stage < Trap; ++stage)
        map.mStageStar[stage] = 3;
    // Two stages now lack stars, and the wish must name 40, not the trap at 35.
    map.mStageStar[40] = 2;
    map.mStageStar[35] = 0; // a trap: nothing can be won there
    game.open(create<HelpCompassLayer>()).seconds(0.5f).press(Tag::MissionToStage).seconds(1);
    EXPECT_EQ(game.lastPosted(), Code::CompassToStage);
    EXPECT_EQ(map.mWish, (MapWish{.to = Code::ToStage, .stage = 40}));

    map.mStageStar[40] = 3;
    map.mStageStar[7] = 1; // in an earlier sea
    game.open(create<HelpCompassLayer>()).seconds(0.5f).press(Tag::MissionToStage).seconds(1);
    EXPECT_EQ(map.mWish.stage, 7);

    game.open(create<HelpCompassLayer>()).seconds(0.5f).press(Tag::MissionToGallery).seconds(1);
    EXPECT_EQ(game.lastPosted(), Code::CompassToGallery);

    int shop = 0;
    showShop = [&shop](int tab) { shop = tab; };
    // One ruby below the price, so the escape button has to lead to the ruby tab of the shop
    // instead.
    ClsPublic::get().mRubyCount -= 1;
    game.open(create<HelpCompassLayer>()).seconds(0.5f).press("馬上脫困").seconds(1);
    EXPECT_EQ(shop, ShopTab::Rubies);
}

} // namespace
