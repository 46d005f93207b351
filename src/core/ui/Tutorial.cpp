#include "core/ui/Tutorial.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Localized.h"
#include "core/ui/Panel.h"
#include "engine/Action.h"
#include "engine/SceneFile.h"

Tutorial::Tutorial(std::vector<Lesson> lessons)
    : mLessons(std::move(lessons)) {
    show();
}

const Lesson *Tutorial::lesson() const {
    return mNow < mLessons.size() ? &mLessons[mNow] : nullptr;
}

bool Tutorial::isReadable() const {
    return !mGull || !mGull->runningActions();
}

void Tutorial::next() {
    ++mNow;
    show();
}

void Tutorial::show() {
    removeAllChildren();
    mGull = nullptr;
    const Lesson *lesson = this->lesson();
    if (!lesson)
        return;
    add(create<Spotlight>(lesson->holes));
    if (lesson->text.empty())
        return;

    const Ptr<Layer> gull = create<Layer>();
    playScene(*gull, "ccbi/tuto_bird.ccbi", "tuto_bird", {400, lesson->height});
    const Ptr<Label> words =
        create<Label>(lesson->text, TextStyle{.size = 16, .color = Brown, .box = {340, 80}});
    words->position = {380, lesson->height};
    gull->add(words, 1);
    gull->scale = {0, 0};
    gull->opacity = 0;
    gull->run(sequence(together(scaleTo(0.1f, 1.2f), fadeIn(0.1f)), scaleTo(0.05f, 1)));
    add(gull, 1);
    mGull = gull;
}

std::string tutorialText(int step) {
    const ClsProfile &player = ClsProfile::get();
    return formatText(player.mTutorialText[step], ClsPublic::shortName(player.mNickname));
}
