/*
 * Plays the animated scenes and sounds of a game and loads them ahead of time. A table ties each
 * effect to one or more scene files with their sequence, tag, depth and sound; playEffect runs all
 * rows of an effect, and loadAhead loads the files of the same rows without showing them.
 * loadPlayAhead does this for effects that come up while searching, and adds large pictures and
 * the digits. A new effect needs a row in the table, or playing it does nothing.
 */
#include "puzzle/GameEffects.h"

#include "core/ClsSound.h"
#include "core/Localized.h"
#include "core/words/Game.h"
#include "engine/Pictures.h"
#include "engine/SceneFile.h"

namespace {

constexpr int Silent = -1;

// Rows that share an effect are played in the order of the table. The tag is the name by which a
// scene can be found again in its parent, so a row marked alone needs a tag of its own; companion
// scenes go without and have 0. Paths with %s must pass through inLanguage before they are used.
struct Show {
    Effect effect;
    const char *file, *sequence;
    int tag, z;
    int sound = Silent;
    bool alone = false; // takes the place of one that still runs
};

// Of several scenes for one effect the first says when it ends.
const Show shows[] = {
    {Effect::Found, "ccbi/checkpoint_1.ccbi", "check", Tag::FoundWithPoints, 290, Sound::Found},
    {Effect::Found, "ccbi/checkpoint_2.ccbi", "check2", 0, 290},
    {Effect::FoundOther, "ccbi/checkpoint_1.ccbi", "check", Tag::Found, 290},
    {Effect::FoundOther, "ccbi/checkpoint_2.ccbi", "check2", 0, 290},
    {Effect::FeverFound, "ccbi/checkpoint_fever.ccbi", "check_pink", Tag::FoundWithPoints, 290,
     Sound::FeverFound},
    {Effect::Miss, "ccbi/checkpoint_x.ccbi", "check_x", Tag::Miss, 300},
    {Effect::MissFlash, "ccbi/checkpoint_x_ef.ccbi", "x", Tag::MissFlash, 300, Silent, true},
    {Effect::Oops, "ccbi/oops.ccbi", "oops", Tag::Oops, 1000, Silent, true},
    {Effect::Shield, "ccbi/p_item4_effect.ccbi", "passive", Tag::Shield, 1000, Sound::Shield},
    {Effect::KeyFound, "ccbi/key_find.ccbi", "key_find_up", Tag::KeyFound, 300, Sound::Key},
    {Effect::AllFound, "ccbi/g_count_ef.ccbi", "count_ef", 0, 1000},
    {Effect::EasyCombo, "ccbi/p_item4_effect2.ccbi", "easycombo", 0, 300},
    {Effect::Fever, "ccbi/pop_fever.ccbi", "f_text", Tag::Fever, 50, Sound::Fever},

    {Effect::Hint, "ccbi/activeitem2_effect2.ccbi", "hintpoint2", Tag::Hint, 90},
    {Effect::Turtle, "ccbi/activeitem1_effect.ccbi", "slow", Tag::Turtle, 300},
    {Effect::Skip, "ccbi/activeitem4_effect.ccbi", "item_effect", Tag::Skip, 300},
    {Effect::NextRight, "ccbi/%s/next_ok.ccbi", "ok", Tag::NextRight, 300, Sound::AllFound},
    {Effect::NextWrong, "ccbi/%s/next_no.ccbi", "no", Tag::NextWrong, 300, Sound::NotAllFound},

    {Effect::ReadyGo, "ccbi/start.ccbi", "ready_go", Tag::ReadyGo, 200, Sound::Ready},
    {Effect::HurryUp, "ccbi/hurryup.ccbi", "hurryup", Tag::HurryUp, 1000},
    {Effect::TimeOver, "ccbi/end.ccbi", "timeover", Tag::TimeOver, 200, Sound::TimeOver},
    {Effect::WeekTimeOver, "ccbi/ranking_clear.ccbi", "clear", Tag::TimeOver, 410, Sound::Success},
    {Effect::MissionDone, "ccbi/%s/mssn_clear.ccbi", "mssn_clear", Tag::MissionDone, 410, Sound::Success},
    {Effect::MissionDone, "ccbi/mssn_ok.ccbi", "ok", 0, 405},
    {Effect::MissionFailed, "ccbi/%s/mssn_fail.ccbi", "mssn_fail", Tag::MissionFailed, 410, Sound::Fail},
    {Effect::CurtainFalls, "ccbi/pause_curtain.ccbi", "pause_curtain", Tag::CurtainFalls, 500,
     Sound::Curtain},
    {Effect::CurtainRises, "ccbi/pause_curtain2.ccbi", "pause_curtain2", Tag::CurtainRises, 500,
     Sound::Curtain},
    {Effect::ContinueCounts, "ccbi/pause_count.ccbi", "count321", Tag::ContinueCounts, 300},
    {Effect::BonusStarts, "ccbi/timebonus_1.ccbi", "tb_pop", Tag::BonusStarts, 500, Sound::TimeBonus},
};

// Large ones, for which nothing may wait in the middle of a game.
const char *const laterPictures[] = {
    "scene/light/rays.png",     "scene/play/combo.png",         "scene/play/hurry.png",
    "scene/stage/goal_met.png", "timebouns/timebonus_gua.webp", "sprite/%s/count_notice.webp",
    "ui/s_light_full_r.webp",
};

// Small ones, but every find shows others of them.
const char *const digits[] = {"num_combo_%d.png", "score_%d.png", "mssn_b_%d.png", "count_big%d.png"};

} // namespace

// Returns the scene of the first matching row, or null if the table has none. That scene also gets
// onEnd: std::exchange hands it over and leaves an empty function for the rows after it, so the
// callback runs for one scene and not once for each.
NodePtr playEffect(Node &parent, Effect effect, Vec2 at, std::function<void()> onEnd) {
    NodePtr first;
    for (const Show &show : shows) {
        if (show.effect != effect)
            continue;
        // Takes away the scene that still runs under this tag before the new one is added. Without
        // this, quick misses would pile up their flashes; effects not marked alone may overlap, as
        // two finds can.
        if (show.alone)
            parent.removeChild(show.tag);
        // The sound belongs to the row, so a companion scene without one doesn't play it a second
        // time.
        if (show.sound != Silent)
            ClsSound::playSound(show.sound);
        // The curtain hangs there until somebody draws it.
        const NodePtr scene = playScene(parent, inLanguage(show.file), show.sequence, at,
                                        {.tag = show.tag,
                                         .z = show.z,
                                         .onEnd = std::exchange(onEnd, {}),
                                         .stays = effect == Effect::CurtainFalls});
        if (!first)
            first = scene;
    }
    return first;
}

// Goes through the same rows and the same inLanguage as playEffect, so the files loaded are
// exactly those that are played later.
void loadAhead(Effect effect) {
    for (const Show &show : shows)
        if (show.effect == effect)
            loadSceneAhead(inLanguage(show.file));
}

void loadPlayAhead() {
    for (const Effect effect :
         {Effect::Found, Effect::FoundOther, Effect::Miss, Effect::MissFlash, Effect::Oops, Effect::AllFound})
        loadAhead(effect);
    // The braces hold a picture's name, which can't be an Effect, so this calls the loadAhead for
    // pictures and not the one above.
    for (const char *picture : laterPictures)
        loadAhead({inLanguage(picture)});
    // Each pattern is filled in with 0 to 9, from "score_0.png" to "score_9.png" for instance,
    // which makes 40 pictures for the four patterns.
    for (const char *picture : digits)
        for (int digit = 0; digit <= 9; ++digit)
            loadAhead({formatText(picture, digit)});
}
