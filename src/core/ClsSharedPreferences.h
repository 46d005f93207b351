#pragma once

#include "core/Singleton.h"

#include <array>
#include <cstdint>

// What is kept on the device: settings, first times, small counters. Changes stay in memory until they are
// saved; everything else comes from the server.
class ClsSharedPreferences : public Singleton<ClsSharedPreferences> {
public:
    void loadGameData();
    void saveGameData(int reset = 0); // 1: all as on the first day

    // Settings, 1 is on
    int getConingSoundEFF() const { return slot(0); } // sound effects
    void setConingSoundEFF(int value) { setSlot(0, value); }
    int getConfingSoundBGM() const { return slot(1); } // music
    void setConfingSoundBGM(int value) { setSlot(1, value); }
    int getConfigVibrator() const { return slot(2); }
    void setConfigVibrator(int value) { setSlot(2, value); }
    int getConfigPush() const { return slot(3); }
    void setConfigPush(int value) { setSlot(3, value); }
    int getNickNameShowFlag() const { return slot(73); }
    void setNickNameShowFlag(int value) { setSlot(73, value); }
    int getMessageFlag() const { return slot(58); } // messages from friends
    void setMessageFlag(int value) { setSlot(58, value); }

    // The account
    int getGCM() const { return slot(4); } // the terms are accepted
    void setGCM(int value) { setSlot(4, value); }
    int getGuestLoginFlag() const { return slot(68); }
    void setGuestLoginFlag(int value) { setSlot(68, value); }
    int getFirstLoginFlag() const { return slot(69); } // has logged in before
    void setFirstLoginFlag(int value) { setSlot(69, value); }
    int getFirstFlag() const { return slot(47); } // the very first run
    void setFirstFlag(int value) { setSlot(47, value); }

    // First times. GameNewFlag: up to 29 is 1 until it has been shown, from 30 on 0 until then
    int getGameNewFlag(int i) const { return i < 30 ? slot(10, 30, i) : slot(145, 30, i - 30); }
    void setGameNewFlag(int i, int value) {
        i < 30 ? setSlot(10, 30, i, value) : setSlot(145, 30, i - 30, value);
    }
    int getGameNewFlag2(int i) const { return getGameNewFlag(i); }
    void setGameNewFlag2(int i, int value) { setGameNewFlag(i, value); }
    int getKeyFindFlag() const { return slot(62); }
    void setKeyFindFlag(int value) { setSlot(62, value); }
    int getFeverExplainFlag() const { return slot(63); }
    void setFeverExplainFlag(int value) { setSlot(63, value); }
    int getEventStageAniFlag() const { return slot(70); }
    void setEventStageAniFlag(int value) { setSlot(70, value); }
    int getEventStageQuelAniFlag() const { return slot(139); }
    void setEventStageQuelAniFlag(int value) { setSlot(139, value); }
    int getHolloIntroViewFlag() const { return slot(107); }
    void setHolloIntroViewFlag(int value) { setSlot(107, value); }
    int getMervIntroViewFlag() const { return slot(144); }
    void setMervIntroViewFlag(int value) { setSlot(144, value); }
    int getHolloPageTurnViewFlag(int i) const { return slot(108, 30, i); } // by page
    void setHolloPageTurnViewFlag(int i, int value) { setSlot(108, 30, i, value); }
    int getWeekRankGameNewFlag(int i) const { return slot(74, 30, i); } // by WeekGame
    void setWeekRankGameNewFlag(int i, int value) { setSlot(74, 30, i, value); }
    int getTutorialListFlag() const { return slot(138); } // the server has heard of all tutorials
    void setTutorialListFlag(int value) { setSlot(138, value); }
    int getDownloadFileFlag(int i) const { return slot(48, 6, i); }
    void setDownloadFileFlag(int i, int value) { setSlot(48, 6, i, value); }

    // Shown today
    int getAdView(int i) const { return slot(5, 5, i); } // by page: 0 when the player wants to see it no more
    void setAdView(int i, int value) { setSlot(5, 5, i, value); }
    int getWeekRankStartPopFlag() const { return slot(72); }
    void setWeekRankStartPopFlag(int value) { setSlot(72, value); }
    int getWeekRankReStartPopFlag() const { return slot(104); } // the last day, since 1970, of the race known
    void setWeekRankReStartPopFlag(int value) { setSlot(104, value); }
    int getFameNewPopFlag() const { return slot(71); }
    void setFameNewPopFlag(int value) { setSlot(71, value); }
    int getInvitePopFlag() const { return slot(105); }
    void setInvitePopFlag(int value) { setSlot(105, value); }
    int getReviewFlag() const { return slot(61); } // rated
    void setReviewFlag(int value) { setSlot(61, value); }
    int getReviewCount() const { return slot(65); }
    void setReviewCount(int value) { setSlot(65, value); }
    int getReviewStopFlag() const { return slot(66); } // never ask again
    void setReviewStopFlag(int value) { setSlot(66, value); }

    // The next game and the present one
    int getGameUsePassiveItem(int i) const { return slot(54, 4, i); } // by slot
    void setGameUsePassiveItem(int i, int value) { setSlot(54, 4, i, value); }
    // By ActiveItem: used up in the game, and the server hasn't heard of it.
    int getGameUseActiveItem(int i) const { return slot(40, 6, i); }
    void setGameUseActiveItem(int i, int value) { setSlot(40, 6, i, value); }
    void forgetItemsInUse(); // now it has
    int getCompassCardNum() const { return slot(64); }
    void setCompassCardNum(int value) { setSlot(64, value); }
    int getCompassCardUseFlag() const { return slot(67); }
    void setCompassCardUseFlag(int value) { setSlot(67, value); }
    int64_t getGamePlayIdx() const { return mSlots[46]; } // the server's number of the game
    void setGamePlayIdx(int64_t value) { mSlots[46] = value; }
    int getPlayCnt() const { return slot(175); }
    void setPlayCnt(int value) { setSlot(175, value); }
    int getPlayCntHidden() const { return slot(176); }
    void setPlayCntHidden(int value) { setSlot(176, value); }
    int getSaveBalanceSelStage() const { return slot(141); } // how it went on one stage
    void setSaveBalanceSelStage(int value) { setSlot(141, value); }
    int getSaveBalanceSuccessCount() const { return slot(142); }
    void setSaveBalanceSuccessCount(int value) { setSlot(142, value); }
    int getSaveBalanceFailedCount() const { return slot(143); }
    void setSaveBalanceFailedCount(int value) { setSlot(143, value); }

    // Gifts
    int getRubyBounsBoxIndex() const { return slot(59); } // its stage; None
    void setRubyBounsBoxIndex(int value) { setSlot(59, value); }
    int64_t getRubyBounsBoxTime() const { return mSlots[60]; } // when it came, milliseconds
    void setRubyBounsBoxTime(int64_t value) { mSlots[60] = value; }
    int64_t getVideoDisplayTime() const { return mSlots[140]; } // of the last film for a potion, milliseconds
    void setVideoDisplayTime(int64_t value) { mSlots[140] = value; }
    int getRouletteNewPercent() const { return slot(106); }
    void setRouletteNewPercent(int value) { setSlot(106, value); }

private:
    // Slot by slot as in the file, which older and newer builds read too.
    using Image = std::array<int64_t, 1024>;

    int slot(int place) const { return static_cast<int>(mSlots[place]); }
    void setSlot(int place, int value) { mSlots[place] = value; }
    int slot(int first, int count, int i) const { return i >= 0 && i < count ? slot(first + i) : 0; }
    void setSlot(int first, int count, int i, int value) {
        if (i >= 0 && i < count)
            setSlot(first + i, value);
    }

    Image mSlots{}, mWritten{};
};
