// Settings, the account, first steps and what the server is told of downloads.

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/state/Packs.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Everywhere.h"
#include "core/words/Map.h"
#include "core/words/Start.h"
#include "net/Belongings.h"
#include "net/Said.h"

namespace {

// Sends the same five names that readSettings takes in at login, so a setting changed here comes
// back with the next one. A new setting has to be added on both sides.
void askSettings(Body &body) {
    const ClsSharedPreferences &saved = ClsSharedPreferences::get();
    body.secret("is_bgm", saved.getConfingSoundBGM());
    body.secret("is_sound", saved.getConingSoundEFF());
    body.secret("is_push", saved.getConfigPush());
    body.secret("is_vib", saved.getConfigVibrator());
    body.secret("is_nickname", saved.getNickNameShowFlag());
}

// Nothing in the answer is looked at; its coming is enough. The shells' timer and both lists of
// friends are emptied here, since they belong to the old account.
void readReset(const Answer &) {
    ClsPublic &state = ClsPublic::get();
    state.mConchTimerOn = false;
    state.mConchTimerStart = 0;
    ClsProfile::get().mFriendList.clear();
    ClsProfile::get().mInviteFriendList.clear();
    // The saved data is loaded before it is saved again, so the save works on what loadGameData
    // has left.
    ClsSharedPreferences::get().loadGameData();
    ClsSharedPreferences::get().saveGameData(1);
}

// The step is the one that login and game results overwrite with the server's "tuto_no".
void askTutorial(Body &body) {
    body.secret("tuto_no", ClsProfile::get().mMenuTutorialStep);
}

// ---- packs of pictures

Plain::List donePacks(const Rows<Packs::Pack> &packs, const char *id) {
    // Packs that aren't done are listed too, with their own state, so the server sees the whole
    // set. The caller names the id field, as the two commands call it differently.
    Plain::List list;
    for (const Packs::Pack &pack : packs)
        list.push_back(Plain::Members{{id, pack.id}, {"is_done", pack.done}});
    return list;
}

void askPacksDone(Body &body) {
    body.plain("download_pack_done", donePacks(ClsProfile::get().mPacks->mPatches, "block_id"));
}

void askSpecialPacksDone(Body &body) {
    body.plain("download_sppack_done", donePacks(ClsProfile::get().mPacks->mSpecialPatches, "id"));
}

void askPackVersion(Body &body) {
    const Packs &packs = *ClsProfile::get().mPacks;
    // Groups count from 1 and mSpecials from 0, so group 1 is found at 0. A group must be chosen
    // before this command is sent, and mSpecialPackIndex must point to a pack in it.
    const int group = ClsPublic::get().mSpecial->mGroupId;
    const Rows<Packs::Pack> &world = packs.mSpecials[group - 1];
    // The group goes out as it is, counted from 1; only the index above is shifted.
    body.secret("group_id", group);
    body.secret("id", world[packs.mSpecialPackIndex].id);
    body.secret("ver", world[packs.mSpecialPackIndex].ver);
}

constexpr Command commands[] = {
    {Cmd::Settings, Script::Etc, askSettings},
    {Cmd::ResetAccount, Script::Etc, nullptr, readReset},
    {Cmd::TutorialStep, Script::Etc, askTutorial},
    {Cmd::TutorialCoins, Script::Etc, addStageKind},
    {Cmd::PacksDone, Script::Etc, askPacksDone},
    {Cmd::SpecialPacksDone, Script::Etc, askSpecialPacksDone},
    {Cmd::SpecialPackVersion, Script::Etc, askPackVersion},
};

} // namespace

// The table has static storage, so the span stays good as long as the program runs.
const std::span<const Command> settingsCommands = commands;
