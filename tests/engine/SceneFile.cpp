/*
 * Plays scenes written as small text scripts and checks when they sound and when they report their
 * end. One half writes scripts into a temporary package folder, plays them under the running scene
 * and steps the director, counting ends, logged errors and sounds; the other reads a script
 * straight from a string and asks its tracks for values. A sequence that ends takes its scene
 * away, one that stays leaves it standing, and one that loops goes on without reporting an end.
 */
#include "engine/SceneFile.h"

#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/SceneScript.h"
#include "engine/Sound.h"

#include <cmath>
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <unistd.h>

using testing::ElementsAre;
using testing::FloatNear;
using testing::Pair;

namespace {

// Each sequence lasts 0.1 s, six steps, so the 30 steps that a case runs are ample. The turn in
// restless takes a whole second, which shows that the end follows the sequence's length and not
// the motion still going on.
const char *const oneOfEach = R"(
sequence short 0.1 ends
group scale 0:1 0.1:2
sequence round 0.1 loops
group scale 0:1 0.1:2
sequence final 0.1 stays
group scale 0:1 0.1:2
sequence restless 0.1 stays
group every 1 turn 0:0 even 1:360
)";

// A running scene to play in, and the errors that are logged meanwhile.
class SceneFile : public testing::Test {
protected:
    void SetUp() override {
        std::string name = (std::filesystem::temp_directory_path() / "scenes-XXXXXX").string();
        // mkdtemp writes the folder's real name over the X's in place, so it needs the string's
        // own writable buffer.
        folder = mkdtemp(name.data());
        std::ofstream(folder / "each.ccbi") << oneOfEach;
        files::setPackage(folder);
        setLogListener([this](LogLevel level, const std::string &) { errors += level == LogLevel::Error; });
        sea = create<Node>();
        director().replaceScene(sea);
        director().step();
    }
    void TearDown() override {
        sea = nullptr;
        director().reset();
        setLogListener({});
        std::filesystem::remove_all(folder);
    }
    static void steps(int count) {
        while (count--)
            director().step();
    }

    std::filesystem::path folder;
    NodePtr sea;
    int errors = 0;
};

TEST_F(SceneFile, EndsOnceAndOnlyWhenItIsSeenToEnd) {
    enum What { Nothing, Leaves, ParentLeaves, StartsAnew, StartsAnewUnheard, IsHeld, Waits };
    const struct {
        const char *file, *sequence;
        bool stays;
        What happens; // two steps after the beginning
        int ends, errors;
        bool remains;
    } cases[] = {
        {"each.ccbi", "short", false, Nothing, 1, 0, false},
        {"each.ccbi", "", false, Nothing, 1, 0, false},
        {"each.ccbi", "short", true, Nothing, 1, 0, true},
        {"each.ccbi", "final", false, Nothing, 1, 0, true},
        {"each.ccbi", "restless", false, Nothing, 1, 0, true},
        {"each.ccbi", "round", false, Nothing, 0, 0, true},
        {"each.ccbi", "short", false, Leaves, 0, 0, false},
        {"each.ccbi", "short", false, ParentLeaves, 0, 0, true},
        {"each.ccbi", "short", false, StartsAnew, 1, 0, false},
        {"each.ccbi", "short", false, StartsAnewUnheard, 0, 0, false},
        {"each.ccbi", "short", false, IsHeld, 0, 0, true},
        {"each.ccbi", "unknown", false, Waits, 1, 1, false},
        {"each.ccbi", "unknown", false, Waits, 1, 0, false}, // said once for each file
        {"nowhere.ccbi", "short", false, Waits, 1, 1, false},
        {"nowhere.ccbi", "short", true, Waits, 1, 0, true},
    };
    // The order of the cases matters: an error is logged only the first time that a file is
    // missing or lacks a sequence, so the later rows for the same fault expect 0.
    for (const auto &c : cases) {
        SCOPED_TRACE(std::string(c.file) + " " + c.sequence + ", case " + std::to_string(&c - cases));
        errors = 0;
        int ends = 0, unheard = 0;
        const NodePtr place = create<Node>();
        sea->add(place);
        const NodePtr scene = playScene(*place, c.file, c.sequence, {10, 20},
                                        {.tag = 7, .onEnd = [&] { ++ends; }, .stays = c.stays});
        const NodePtr other = create<Node>(); // under the same tag: it must not go instead
        place->add(other, 0, 7);
        EXPECT_EQ(ends, 0);
        if (c.happens != Waits)
            steps(2);
        if (c.happens == Leaves)
            scene->removeFromParent();
        if (c.happens == ParentLeaves)
            place->removeFromParent();
        if (c.happens == StartsAnew || c.happens == StartsAnewUnheard) {
            EXPECT_EQ(ends, 0);
            std::swap(ends, unheard);
            // The new call takes the place of the one given to playScene. With an empty one nobody
            // is told, which gives 0 ends, yet the scene still goes away when the sequence is
            // over.
            replay(*scene, "short", c.happens == StartsAnew ? [&] { ++ends; } : std::function<void()>());
        }
        if (c.happens == IsHeld)
            sea->hold();
        steps(30);
        sea->release();
        EXPECT_EQ(ends, c.ends);
        EXPECT_EQ(unheard, 0);
        EXPECT_EQ(errors, c.errors);
        EXPECT_EQ(scene->parent() != nullptr, c.remains);
        EXPECT_EQ(other->parent(), place);
        // ends is local to this round, so a scene that is still playing, as after a hold or in a
        // loop, must not go on and call into it later.
        place->removeFromParent();
    }
}

TEST_F(SceneFile, TheEndMayStartWhatItLikes) {
    // Each end plays the same scene again under the same tag, the last one drops everything.
    int ends = 0;
    const std::function<void()> again = [&] {
        // The scene is already out of its parent when the end is told, so its tag is free for the
        // next one.
        EXPECT_EQ(sea->child(7), nullptr);
        if (++ends < 3)
            playScene(*sea, "each.ccbi", "short", {}, {.tag = 7, .onEnd = again});
        else
            director().replaceScene(create<Node>());
    };
    again();
    steps(60);
    EXPECT_EQ(ends, 3);

    // A missing one does not end in the frame in which it was asked for, even from within a step.
    uint64_t asked = 0, ended = 0;
    director().runningScene()->after("ask", 0, [&] {
        asked = director().steps();
        playScene(*director().runningScene(), "gone.ccbi", "", {},
                  {.onEnd = [&] { ended = director().steps(); }});
    });
    steps(5);
    EXPECT_EQ(ended, asked + 1);
}

TEST_F(SceneFile, WhatTheGameSetsOnASceneSurvives) {
    const NodePtr scene = playScene(*sea, "each.ccbi", "round", {10, 20});
    scene->scale = {3, 3};
    scene->opacity = 0.5f;
    scene->rotation = 90;
    scene->tag = 12;
    // Twenty steps hold more than three rounds, in each of which the group's scale runs from 1 to
    // 2, and none of that may reach the values set here.
    steps(20);
    EXPECT_EQ(scene->position, (Vec2{10, 20}));
    EXPECT_EQ(scene->scale, (Vec2{3, 3}));
    EXPECT_EQ(scene->opacity, 0.5f);
    EXPECT_EQ(scene->rotation, 90);
    EXPECT_EQ(scene->tag, 12);
}

TEST_F(SceneFile, SoundsComeAtTheirMomentInEveryRound) {
    // Static, because the listener is a lambda without captures, and cleared since it outlives the
    // test.
    static std::vector<std::pair<uint64_t, std::string>> heard;
    heard.clear();
    std::ofstream(folder / "sounds.ccbi") << "sequence s 0.11 loops\nsound 0 a.mp3\nsound 0.06 b.mp3\n"
                                             "sequence once 0.1 ends\nsound 0.1 c.mp3\n";
    setSoundListener([](std::string_view file) { heard.emplace_back(director().steps(), file); });
    const uint64_t start = director().steps();
    const NodePtr scene = playScene(*sea, "sounds.ccbi", "s", {});
    steps(13);
    scene->removeFromParent();
    playScene(*sea, "sounds.ccbi", "once", {});
    steps(13);
    setSoundListener(nullptr);
    // With steps of 1/60 s, 0.06 s is passed at the 4th and the round's 0.11 s at the 7th; the
    // second b is due at 0.17 s, between the 10th and the 11th. The other scene starts after 13
    // steps, and its sound at 0.1 s comes six steps later, at 19, although the sequence ends at
    // that very moment.
    EXPECT_THAT(heard,
                ElementsAre(Pair(start + 1, "a.mp3"), Pair(start + 4, "b.mp3"), Pair(start + 7, "a.mp3"),
                            Pair(start + 11, "b.mp3"), Pair(start + 19, "c.mp3")));
}

TEST(SceneScript, GivesEachMomentItsValue) {
    const struct {
        const char *track;
        float time;
        float x, y;
    } cases[] = {
        {"scale 2", 5, 2, 2},
        {"at 1,2", 0, 1, 2},
        {"at 0.5:1,2 even 1.5:3,6", 0, 1, 2},
        {"at 0.5:1,2 even 1.5:3,6", 1, 2, 4},
        {"at 0.5:1,2 even 1.5:3,6", 9, 3, 6},
        {"scale 0:1,2 jump 1:3,4", 0.99f, 1, 2},
        {"scale 0:1,2 jump 1:3,4", 1, 3, 4},
        {"scale 0:0 soft 1:1 even 2:-1", 0.5f, 0.5f, 0.5f},
        {"scale 0:0 soft 1:1 even 2:-1", 1.5f, 0, 0},
        {"tint #000000 even 1:#FF8000", 0.5f, 127.5f, 64},
        {"tint #ff8000", 3, 255, 128},
    };
    for (const auto &c : cases) {
        std::vector<std::string> faults;
        const auto sequences =
            readSceneScript(std::string("sequence s 1 ends\npicture a.png ") + c.track, faults);
        ASSERT_THAT(faults, ElementsAre()) << c.track;
        float value[3];
        // The word between two moments tells how the second is reached. In 0.5:1,2 even 1.5:3,6
        // the time 1 is halfway, hence 2,4; before the first moment and after the last the nearest
        // value holds. A tint gives its colour parts from 0 to 255, so halfway to FF is 127.5.
        sequences.at(0).parts.at(0).tracks.at(0).at(c.time, value);
        EXPECT_THAT(value[0], FloatNear(c.x, 1e-4f)) << c.track << " at " << c.time;
        EXPECT_THAT(value[1], FloatNear(c.y, 1e-4f)) << c.track << " at " << c.time;
    }

    // Whatever the way, it begins where it was and arrives where it should.
    for (const char *ease : {"even", "soft", "in", "out", "back", "wind", "bounce", "spring"}) {
        std::vector<std::string> faults;
        const auto sequences =
            readSceneScript(std::string("sequence s 1 ends\ngroup turn 0:10 ") + ease + " 1:30", faults);
        const SceneTrack &track = sequences.at(0).parts.at(0).tracks.at(0);
        for (float time = 0, last = 10; time <= 1; time += 0.01f) {
            float value[3];
            track.at(time, value);
            // The whole way is 20, so an even hundredth moves 0.2; a limit of 4 leaves room for
            // the livelier ways but still shows a jump.
            EXPECT_LT(std::abs(value[0] - last), 4) << ease << " leaps at " << time;
            last = value[0];
            if (time == 0) {
                EXPECT_THAT(value[0], FloatNear(10, 0.01f)) << ease;
            }
        }
        float value[3];
        // Just short of the last moment, so that the way itself has to arrive; at 1 the final
        // value might hide a leap.
        track.at(0.9999f, value);
        EXPECT_THAT(value[0], FloatNear(30, 0.1f)) << ease;
    }
}

TEST(SceneScript, TellsWhatItCannotRead) {
    const struct {
        const char *text, *fault;
    } cases[] = {
        {"picture a.png", "line 1: no sequence yet"},
        {"sequence s 1", "line 1: a sequence ends, loops or stays"},
        {"sequence s soon ends", "line 1: a number is missing at \"soon\""},
        {"sequence s 1 ends\n\npictures a.png", "line 3: what is \"pictures\"?"},
        {"sequence s 1 ends\npicture a.png loud", "line 2: what is \"loud\"?"},
        {"sequence s 1 ends\n  group", "line 2: it stands too deep"},
        {"sequence s 1 ends\ngroup scale", "line 2: a track is empty"},
        {"sequence s 1 ends\ngroup at 5", "line 2: \"5\" is no value here"},
        {"sequence s 1 ends\ngroup turn 1:5 0:6", "line 2: moments go backwards"},
        {"sequence s 1 ends\ngroup tint #12345", "line 2: a colour is written #FFB020, not \"#12345\""},
    };
    for (const auto &c : cases) {
        std::vector<std::string> faults;
        readSceneScript(c.text, faults);
        EXPECT_THAT(faults, ElementsAre(c.fault)) << c.text;
    }
}

} // namespace
