/*
 * Plays the package's sounds from two lists, effects on the left and music on the right. init()
 * sorts the files into the two with isMusic(), and each list gives the tapped name, which is the
 * full path, straight to the player.
 */
#include "engine/Sound.h"
#include "lab/Board.h"
#include "lab/NameList.h"
#include "lab/Showcase.h"

#include <algorithm>

namespace {

// One piece of music doesn't have the usual beginning of its name and is therefore listed by
// itself.
bool isMusic(const std::string &file) {
    return file.starts_with("sound/bg") || file == "sound/v113_spotlight_01.mp3";
}

class SoundRoom : public RoomPage {
public:
    SoundRoom()
        : RoomPage("聲音") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        std::vector<std::string> effects = packageFiles("sound", ".mp3");
        // Effects move to the front and music to the back, both in their old order; the result
        // marks where the music begins.
        const auto music = std::stable_partition(effects.begin(), effects.end(), std::not_fn(isMusic));
        // The tunes are copied out before the erase, which removes them and makes the mark
        // invalid.
        const std::vector<std::string> tunes(music, effects.end());
        effects.erase(music, effects.end());

        const Ptr<TableView> left =
            nameList(effects, {330, 290}, [](const std::string &file) { playSound(file); });
        left->position = {50, 75};
        add(left);
        const Ptr<TableView> right =
            nameList(tunes, {330, 190}, [](const std::string &file) { playMusic(file); });
        right->position = {420, 175};
        add(right);
        write("音效", {215, 385}, {.size = 20, .color = Ink});
        write("音樂", {585, 385}, {.size = 20, .color = Ink});
        button("coral", "安靜", {500, 110}, [] {
            stopSounds();
            stopMusic();
        });
        button("sea", "暫停", {665, 110}, [this] {
            // The room remembers for itself whether it has paused, so the first press pauses and
            // the next one resumes.
            mPaused = !mPaused;
            mPaused ? pauseMusic() : resumeMusic();
        });
        return true;
    }

    bool mPaused = false;
};

} // namespace

NodePtr soundRoom() {
    return create<SoundRoom>();
}
