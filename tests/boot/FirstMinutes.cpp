// From the icon to the third stage, as somebody plays who has never seen the game.
#include "tests/Playing.h"

#include "core/ClsPublic.h"
#include "core/Settings.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "devserver/DevServer.h"
#include "engine/Clock.h"
#include "engine/Director.h"
#include "puzzle/PuzzleScene.h"

#include <filesystem>
#include <set>

namespace {

// Tapped where no particular place is asked for.
constexpr Vec2 Middle{400, 240};

// Searches depth first and tests a child before what lies below it. The node passed in isn't
// tested itself. Null if there is no Tutorial.
Tutorial *gullOn(const Node &node) {
    for (const NodePtr &child : node.children()) {
        if (auto *tutorial = dynamic_cast<Tutorial *>(child.get()))
            return tutorial;
        if (Tutorial *found = gullOn(*child))
            return found;
    }
    return nullptr;
}

class Newcomer {
public:
    Newcomer() {
        std::string name = (std::filesystem::temp_directory_path() / "dahai-first-XXXXXX").string();
        mFolder = mkdtemp(name.data());
        mServer = startDevServer({.data = mFolder / "server",
                                  .key = gameSettings().RequestCipherKey,
                                  .sketches = true,
                                  .clock = wallClock});
        // The address has to be in the settings before the Game is built in the next line.
        gameSettings().server = mServer->address();
        mGame = std::make_unique<Game>(GameOptions{.newPhone = true, .wholeGame = true});
        mGame->settle();
    }
    // The game goes while its server still runs, and the folder goes last because the server's
    // data is in it.
    ~Newcomer() {
        mGame.reset();
        mServer.reset();
        std::filesystem::remove_all(mFolder);
    }

    // Counts what goes through press() and tap() here. winStage() taps its hints on mGame
    // directly, so they stay out.
    int taps = 0;
    std::set<std::string> bubbles; // that the gull has said

    template <class Name>
    void press(Name name) {
        mGame->press(name);
        tapped();
    }
    void tap(Vec2 point) {
        mGame->tap(point);
        tapped();
    }

    // Does what the gull asks for. False: she says nothing.
    bool followGull() {
        const Tutorial *gull = gullOn(director().root());
        const Lesson *lesson = gull ? gull->lesson() : nullptr;
        if (!lesson)
            return false;
        // A set, so a text that stays through several taps counts once.
        if (!lesson->text.empty())
            bubbles.insert(lesson->text);
        // A named button comes first. Without one, a lesson that has no text and isn't for looking
        // only is tapped at its first hole, so it needs at least one. Other lessons take a tap in
        // the middle.
        if (lesson->button)
            press(lesson->button);
        else
            tap(lesson->text.empty() && !lesson->looksOnly ? lesson->holes.front().at : Middle);
        return true;
    }
    void followGullTo(const std::function<bool()> &there) {
        // Each of the 60 rounds obeys one lesson or lets half a second pass, so a tour that is
        // stuck fails with the screen's text and doesn't hang.
        for (int patience = 60; !there() && patience > 0; --patience)
            if (!followGull())
                mGame->seconds(0.5f);
        EXPECT_TRUE(there()) << mGame->text();
        mGame->settle();
    }

    void enterStage() {
        press("準備出發");
        press("開始");
        followGullTo([this] { return puzzle(); });
    }
    void winStage() {
        // The gull goes before the hints, and the loop ends when the running scene is no longer a
        // puzzle.
        for (int patience = 100; puzzle() && patience > 0; --patience) {
            if (followGull())
                continue;
            if (const std::vector<Vec2> places = puzzle()->hintPoints(); !places.empty())
                mGame->tap(places.front());
            mGame->seconds(0.5f);
        }
        mGame->settle();
        if (sees("排名上升"))
            press("close"); // a friend has been passed
    }

    // Null while another scene runs, so it also tells whether a puzzle is on.
    PuzzleScene *puzzle() const { return dynamic_cast<PuzzleScene *>(director().runningScene()); }
    bool sees(std::string_view name) const { return mGame->sees(name); }

private:
    void tapped() {
        ++taps;
        mGame->seconds(0.6f).settle();
    }

    std::filesystem::path mFolder;
    std::unique_ptr<DevServer> mServer;
    std::unique_ptr<Game> mGame;
};

} // namespace

TEST(FirstMinutes, NeedFewTapsAndFewWords) {
    Newcomer player;
    player.press("通訊軟體登入");
    for (const int box : {1, 2})
        player.press(box);
    player.press(int(Tag::Ok));
    player.tap(Middle); // the story
    player.press("出發冒險");
    player.tap(Middle); // the title
    // puzzle() is tested first because it is null until that scene runs.
    player.followGullTo([&] { return player.puzzle() && player.puzzle()->values.mPictureFound > 0; });
    // Seven of these taps are made above, from the login to the title, which leaves 11 for the
    // gull.
    EXPECT_EQ(player.taps, 18);
    EXPECT_EQ(player.bubbles.size(), 3);

    // And on to the end of the third stage, finds not counted.
    player.taps = 0;
    player.winStage();
    player.press("下一關");
    player.followGullTo([&] { return player.sees("新手教學完成獎勵"); });
    player.press("確認");
    EXPECT_TRUE(player.sees("挑戰關卡")) << "the tour hasn't forgotten what was pressed before it";
    player.enterStage();
    player.winStage();
    player.followGullTo([&] { return player.sees("集滿17片"); });
    player.followGull();
    player.press("close");
    player.press("下一關");
    player.enterStage();
    player.winStage();
    EXPECT_EQ(ClsPublic::get().mReachedStage, 3);
    // A limit, not an exact number: winStage() adds a tap when it has to close the popup about a
    // friend.
    EXPECT_LE(player.taps, 26);
}
