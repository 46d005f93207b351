/*
 * Books won games on the map, opens its pages and lets shells grow back. The reached stage decides
 * which pages are open, and mBlockOpenCount says how many are, counted from the first. For shells,
 * calcConch changes the number and starts or stops the timer; the two checks call it when enough
 * time has passed, one while the map is shown, the other after an absence, and then ask the server
 * to sync.
 */
#include "core/ClsGameRecord.h"
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Server.h"
#include "core/state/Gallery.h"
#include "core/state/MapProgress.h"
#include "core/state/Ships.h"
#include "core/state/SpecialWorlds.h"
#include "core/words/Map.h"

#include <algorithm>

namespace {

// A player who comes to a closed page sees it and the next one open.
void openPages(MapProgress &map, int reachedStage) {
    // Whole division gives the page, counted from 0. A page beyond the map or already open changes
    // nothing.
    const int page = reachedStage / StagesOnPage;
    if (!map.mBlockOpen.has(page) || map.mBlockOpen[page])
        return;
    // With pages 0 and 1 open, coming to page 2 raises the count to 4 and opens 2 and 3. The limit
    // keeps the count within the map.
    map.mBlockOpenCount = std::min(map.mBlockOpenCount + 2, MapPages);
    map.mBlockOpen.fillFirst(map.mBlockOpenCount, true);
    map.mBlockOpenNew = true;
}

} // namespace

void ClsPublic::initMap() {
    MapProgress &map = *mMap;
    map.mBlockOpen.clear();
    map.mBlockOpenCount = 0;
    map.mBlockOpenNew = false;
    map.mBonusBoxTaken.clear();
    map.mStageClear.clear();
    map.mStageScore.clear();
    map.mStageStar.clear();
    map.mStageType.fill(-1);

    map.mHiddenStageOpen.clear();
    map.mHiddenStagePlayed.clear();
    map.mHiddenScore.clear();
    map.mHiddenStar.clear();

    map.mWish = {};

    map.mEventClear.clear();
    map.mEventStar.clear();
    map.mEventStageNow = 0;

    mSpecial->mSpecialClear.clear();
    mSpecial->mSpecialStar.clear();

    mGallery->mGalleryOpen.clear();
    mGallery->mGalleryPiece.clear();
    mGallery->mGalleryComplete.clear();
    mGallery->mCollectionPage = mGallery->mCollectingRow = None;

    mShips->mNewShipCount = mShips->mNewShipIndex = 0;
    mActiveItemCount.clear();
}

void ClsPublic::processStageData(int stage, int gameType) {
    const ClsGameRecord &record = ClsGameRecord::get();
    // Only won games on the ordinary map are booked; other worlds leave these tables as they are.
    if (mPlayType != PlayType::Map || !record.recordCleared)
        return;
    MapProgress &map = *mMap;
    if (gameType == GameMode::Hidden) {
        map.mHiddenScore[stage] = record.recordScore;
        map.mHiddenStar[stage] = record.recordStars;
        return;
    }
    map.mStageScore[stage] = record.recordScore;
    // The score is written with each win, but stars and type only while the stage isn't marked
    // clear. calcMap sets the same mark, so whichever of the two comes first for a stage makes the
    // other stop at its test.
    if (map.mStageClear[stage])
        return;
    map.mStageClear[stage] = true;
    map.mStageStar[stage] = record.recordStars;
    map.mStageType[stage] = gameType;
    openPages(map, mReachedStage);
}

void ClsPublic::calcMap(int stage, bool advance) {
    MapProgress &map = *mMap;
    // The mark keeps the ship from sailing on twice for one stage.
    if (!advance || map.mStageClear[stage])
        return;
    mReachedStage += 1;
    map.mStageClear[stage] = true;
    mGallery->mGalleryOpen[1].fillFirst(mReachedStage / StagesInSection + 1, true);
    openPages(map, mReachedStage);
}

void ClsPublic::openReachedPages() {
    MapProgress &map = *mMap;
    // A count of 0 means that no page has been opened since initMap. Then the pages are set from
    // the reached stage, two for each section begun: four in the second section. Later calls go
    // through openPages, which also marks them as new.
    if (map.mBlockOpenCount > 0)
        return openPages(map, mReachedStage);
    map.mBlockOpenCount = std::min((mReachedStage / StagesInSection + 1) * 2, MapPages); // nothing is new yet
    map.mBlockOpen.fillFirst(map.mBlockOpenCount, true);
}

// ---- shells

void ClsPublic::setConchAutoMake() {
    // A running timer keeps its start, so spending another shell doesn't throw away what has
    // grown.
    if (mConchTimerOn)
        return;
    mConchTimerOn = true;
    mConchTimerStart = getTimeTick();
}

void ClsPublic::calcConch(int delta) {
    mConchCount += delta;
    // From five shells on the timer rests, also when a gift brings more than five.
    if (mConchCount < MostShells)
        return setConchAutoMake();
    mConchTimerOn = false;
    mConchTimerStart = 0;
}

void ClsPublic::checkConchAutoMake() {
    const int64_t period = ClsProfile::get().mConchRegenTime;
    if (!mConchTimerOn || period <= 0)
        return;
    const int64_t now = getTimeTick();
    // Without this, a start in the future would make the wait longer than one period.
    mConchTimerStart = std::min(mConchTimerStart, now); // the phone's clock may have been put back
    mConchTimeLeft = mConchTimerStart + period - now;
    if (mConchTimeLeft > 0)
        return;
    calcConch(1);
    mConchAddCount = 1;
    // calcConch leaves the start of a running timer alone, so the next period has to be begun
    // here. With the fifth shell the timer is off and both values become 0.
    mConchTimerStart = mConchTimerOn ? now : 0;
    mConchTimeLeft = mConchTimerOn ? period : 0;
    askServer(Cmd::SyncShells);
}

void ClsPublic::checkConchMake() {
    const int64_t period = ClsProfile::get().mConchRegenTime;
    if (mConchCount >= MostShells || mConchTimerStart <= 0 || period <= 0)
        return;
    mConchCheckTime = getTimeTick();
    mConchTimerOn = true;
    const int64_t away = mConchCheckTime - mConchTimerStart;
    if (away < period)
        return;
    // With a period of 10 minutes, 25 minutes away and one shell, two are added and 5 minutes
    // remain for the next. With four shells only one is added.
    mConchAddCount = static_cast<int>(std::min<int64_t>(away / period, MostShells - mConchCount));
    calcConch(mConchAddCount);
    // Still on means that the limit wasn't reached, so all full periods have been paid out and
    // only the rest counts on.
    if (mConchTimerOn)
        mConchTimerStart = mConchCheckTime - away % period; // what has grown of the next one stays
    askServer(Cmd::SyncShells);
}
