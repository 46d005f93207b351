/*
 * Plays the scenes of the asset list side by side and compares each with its row: the sequence it
 * has, when it ends, and whether it then stays in the tree. listedScenes() turns the rows into
 * Listed. The test starts all of them under one node before the first step, then steps the
 * director in a single loop, while the callbacks note ends into a vector with the same indices.
 * Logged errors are gathered on the way and must be none.
 */
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Pictures.h"
#include "engine/SceneFile.h"
#include "tests/Folders.h"

#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <gmock/gmock.h>
#include <mutex>

using testing::ElementsAre;

namespace {

// A row of the list of assets: "ccbi/start.ccbi", "~600x160 ~2.2s ready_go:E"
struct Listed {
    std::string file, sequence;
    float length = 0;
    char mark = ' '; // E: the game waits for its end, L: it has none, or stays when it is over
};

std::vector<Listed> listedScenes() {
    std::ifstream list(assetsFolder + "/list.tsv");
    std::vector<Listed> scenes;
    for (std::string line; std::getline(list, line);) {
        char file[80], length[20], sequence[60];
        if (std::sscanf(line.c_str(), "scene\t%79s %*s %19s %59s", file, length, sequence) != 3)
            continue;
        const std::string name = sequence;
        // Without a colon, npos is cut down to the length, so the whole word is the sequence and
        // the mark stays blank. "ready_go:E" gives "ready_go" and 'E'.
        const size_t colon = std::min(name.find(':'), name.size());
        // The length skips a leading '~', and strtof stops at the unit: "~2.2s" becomes 2.2.
        scenes.push_back({file, name.substr(0, colon), std::strtof(length + (*length == '~'), nullptr),
                          colon < name.size() ? name.back() : ' '});
    }
    return scenes;
}

} // namespace

// All of them at once, as long as the longest takes.
TEST(SceneFileList, EveryScenePlaysAsListed) {
    const std::vector<Listed> scenes = listedScenes();
    ASSERT_GT(scenes.size(), 300);
    files::setPackage(packageFolder);
    std::vector<std::string> errors;
    std::mutex mutex;
    setLogListener([&](LogLevel level, const std::string &text) {
        const std::lock_guard lock(mutex);
        if (level == LogLevel::Error)
            errors.push_back(text);
    });
    const NodePtr sea = create<Node>();
    director().replaceScene(sea);
    director().step();

    struct Played {
        NodePtr scene;
        int ends = 0;
        float length = 0;
    };
    std::vector<Played> played(scenes.size());
    float longest = 0;
    int steps = 0;
    for (size_t i = 0; i < scenes.size(); ++i) {
        EXPECT_THAT(sceneSequences(scenes[i].file), ElementsAre(scenes[i].sequence)) << scenes[i].file;
        // i is captured by value because the loop moves on, steps by reference because the
        // callback needs its value at the end of the scene.
        played[i].scene = playScene(*sea, scenes[i].file, scenes[i].sequence, {400, 240}, {.onEnd = [&, i] {
            ++played[i].ends;
            played[i].length = float(steps) * StepSeconds;
        }});
        longest = std::max(longest, scenes[i].length);
    }
    // Counting from 1 makes an end in the first step last one StepSeconds. The extra second leaves
    // room for scenes that end late.
    for (steps = 1; float(steps) * StepSeconds < longest + 1; ++steps)
        director().step();

    for (size_t i = 0; i < scenes.size(); ++i) {
        const Listed &listed = scenes[i];
        const auto &[scene, ends, length] = played[i];
        SCOPED_TRACE(listed.file);
        EXPECT_EQ(scene->parent() != nullptr, listed.mark == 'L');
        EXPECT_TRUE(ends == 1 || (ends == 0 && listed.mark == 'L'));
        if (ends) {
            // A scene listed with 2.2 s may be off by 0.05 + 0.22 = 0.27 s.
            EXPECT_NEAR(length, listed.length, 0.05f + listed.length * 0.1f);
        }
    }
    EXPECT_THAT(errors, ElementsAre()); // such as a missing picture

    played.clear();
    // The listener refers to locals of this test, so it has to go before they do.
    setLogListener({});
    director().reset();
    dropUnusedTextures();
}
