#pragma once

#include "core/Slots.h"
#include "engine/Ref.h"

#include <string>

// One player as a row of a list: friends, rankings, mail. Lists share their rows.
class ClsList : public Ref {
public:
    ClsList() = default;
    ClsList(std::string userId, std::string nickname, std::string profileImageUrl, bool messageBlocked,
            bool deviceBlocked, std::string lineId);

    std::string getLineId() const { return lineId; } // the messenger's; empty without one
    void setLineId(std::string id) { lineId = std::move(id); }
    std::string getUserId() const { return userId; } // the server's
    void setUserId(std::string id) { userId = std::move(id); }
    std::string getNickname() const { return nickname; }
    std::string getProfileImageUrl() const { return profileImageUrl; }
    bool getMessageBlocked() const { return messageBlocked; }
    void setMessageBlocked(bool blocked) { messageBlocked = blocked; }
    bool getDeviceBlocked() const { return deviceBlocked; } // true for friends from the messenger's lists

    int getStageNow() const { return stageNow; } // -1000: not known
    void setStageNow(int stage) { stageNow = stage; }
    int getEventStageNow() const { return eventStageNow; } // -1000: not known
    void setEventStageNow(int stage) { eventStageNow = stage; }
    int getTotalStar() const { return totalStar; }
    void setTotalStar(int stars) { totalStar = stars; }
    int getShipId() const { return shipId; }
    void setShipId(int id) { shipId = id; }
    int getShipLevel() const { return shipLevel; }
    void setShipLevel(int level) { shipLevel = level; }
    std::string getTodayText() const { return todayText; } // the player's comment
    void setTodayText(std::string text) { todayText = std::move(text); }

    int getStageRank() const { return stageRank; } // -999: the row that invites
    void setStageRank(int rank) { stageRank = rank; }
    int getStageScore() const { return stageScore; }
    void setStageScore(int score) { stageScore = score; }

    int getIsMsg() const { return isMsg; } // 0 gets no message, 1 may, 2 has got one
    void setIsMsg(int state) { isMsg = state; }
    int getMailState() const { return mailState; } // what may be sent now; 2 has been sent, 3 wants waking
    void setMailState(int state) { mailState = state; }
    int getInviteState() const { return inviteState; } // 0 may not be invited, 1 may, 2 has been
    void setInviteState(int state) { inviteState = state; }

    // In the weekly ranking and its hall of fame.
    struct Week {
        int rank = 0, score = 0, lv = 0;
        int medal = 0;
        Slots<int, 9> medals; // how many of each
    } week;

    // As a letter or gift of the mailbox.
    struct Mail {
        int idx = 0; // the server's number of it
        int goods_id = 0, item_id = 0, cnt = 0;
        int send_date = 0;
        std::string e_msg1, e_msg2;
    } mail;

    // For sorting: whether a comes before b.
    static bool sortByStageDesc(const Ptr<ClsList> &a, const Ptr<ClsList> &b);
    static bool sortByShipIdDesc(const Ptr<ClsList> &a, const Ptr<ClsList> &b);
    static bool sortByRankAsc(const Ptr<ClsList> &a, const Ptr<ClsList> &b);
    static bool sortByNameAsc(const Ptr<ClsList> &a, const Ptr<ClsList> &b);

private:
    std::string lineId, userId, nickname, profileImageUrl, todayText;
    bool messageBlocked = false, deviceBlocked = false;
    int stageNow = 0, eventStageNow = 0, totalStar = 0, shipId = 0, shipLevel = 0;
    int stageRank = 0, stageScore = 0;
    int isMsg = 0, mailState = 0, inviteState = 0;
};

using FriendRow = Ptr<ClsList>;
using FriendRows = Rows<FriendRow>;

// The first row of that player, or nothing.
FriendRow findUser(const FriendRows &rows, std::string_view userId);
