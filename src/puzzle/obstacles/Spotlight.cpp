/*
 * Covers the right picture with darkness in which a hole of light keeps jumping, and changes the
 * music meanwhile. init flickers a plain dark sheet in; at its end finloadBlockLight swaps the
 * music and shows mLight, whose movement then restarts itself. clear puts the earlier music back.
 */
#include "core/ClsPublic.h"
#include "core/ClsSound.h"
#include "engine/Clip.h"
#include "engine/Sprite.h"
#include "puzzle/GamePublic.h"
#include "puzzle/ObstaclePlay.h"
#include "puzzle/obstacles/Flicker.h"

namespace {

constexpr Rect RightPicture{400, 80, 400, 400};
// Indexed by strength - 1, so strength must be 1 to 3.
const char *const masks[] = {"ui/ob_candle_dark4.webp", "ui/ob_candle_dark5.webp",
                             "ui/ob_candle_dark6.webp"}; // by strength

// The right picture lies in the dark. A spotlight jumps about on it.
class Spotlight : public ObstaclePlay {
public:
    explicit Spotlight(int strength)
        : mLight(create<Sprite>(masks[strength - 1])) {}

    void clear() override;

private:
    bool init() override;
    void finloadBlockLight();
    void runAnimation_BlockLight();

    Ptr<Sprite> mLight; // all dark but for its middle
    std::string mGameMusic;
};

bool Spotlight::init() {
    // Cuts off what reaches beyond the right picture. Without it the dark around the hole would
    // slide over the left picture as mLight moves.
    const Ptr<Clip> window = create<Clip>(Size{RightPicture.width, RightPicture.height});
    window->anchor = {0, 0};
    window->position = {RightPicture.x, RightPicture.y};
    add(window);
    const Ptr<Sprite> dark = create<Sprite>("ui/ob_spotlight2.webp");
    dark->anchor = {0, 0};
    dark->size = window->size;
    window->add(dark);
    mLight->position = {RightPicture.width / 2, RightPicture.height / 2};
    mLight->visible = false;
    window->add(mLight);

    // The light is made visible before the sheet goes, so the picture is never bare in between.
    dark->run(sequence(flicker(true), call([this] { finloadBlockLight(); }), removeSelf()));
    return Node::init();
}

void Spotlight::finloadBlockLight() {
    // Has to be read before the music changes, for clear to restore it.
    mGameMusic = ClsSound::get().mCurrentMusic;
    ClsSound::stopBgm();
    ClsSound::playBgm(Music::Spotlight);
    mLight->visible = true;
    runAnimation_BlockLight();
}

void Spotlight::runAnimation_BlockLight() {
    // A place inside the clip, in its own coordinates, so the middle of the light stays on the
    // picture.
    const Vec2 place{float(ClsPublic::getRandValue(0, int(RightPicture.width))),
                     float(ClsPublic::getRandValue(0, int(RightPicture.height)))};
    mLight->run(
        sequence(easeOut(moveTo(0.2f, place)), delay(0.01f), call([this] { runAnimation_BlockLight(); })));
}

void Spotlight::clear() {
    ObstaclePlay::clear();
    // mGameMusic is filled when the light comes on. If the obstacle is cleared during the flicker,
    // the music was never changed and is left as it is.
    if (mGameMusic.empty())
        return;
    ClsSound::stopBgm();
    ClsSound::playBgm(mGameMusic);
}

} // namespace

Ptr<ObstaclePlay> spotlight(GamePublic &, int strength) {
    return create<Spotlight>(strength);
}
