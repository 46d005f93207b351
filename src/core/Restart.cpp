/*
 * Resets the shared state by assigning a newly made object over each one in the order of the list,
 * then purges the cached localized texts.
 */
#include "core/Restart.h"

#include "core/ClsGameRecord.h"
#include "core/ClsKakao.h"
#include "core/ClsKakaoPicture.h"
#include "core/ClsMsg.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Localized.h"

template <class... States>
static void forget() {
    ((States::get() = States()), ...);
}

void forgetSharedState() {
    forget<ClsPublic, ClsProfile, ClsGameRecord, ClsMsg, ClsKakao, ClsKakaoPicture, ClsSharedPreferences,
           ClsSound>();
    PurgeLocalizedStringCached();
}
