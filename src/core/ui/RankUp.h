#pragma once

#include "core/ui/Celebration.h"

// A friend has been passed, and the player may boast to him.
class RankUp : public Celebration {
protected:
    // The two change places before the player's eyes. `Look` is what differs from ranking to ranking.
    struct Place {
        int rank, score;
        std::string name, photo;
        int level = None; // in the race
    };
    struct Look {
        const char *ownRow, *friendRow; // pictures
        bool medals;                    // for the first three
        int ownLetters;                 // of the player's name
        float friendTop;                // where the friend's row begins
    };
    void showPassing(const Look &look, const Place &own, const Place &other);
    void showBanner(std::string_view text, float height);
    static std::string shownName(std::string_view name, int letters);

    // The ways out. `boast` asks the player whether to send mPassed a message, and sees it through.
    void addWaysOut(int menuTag, const Button &boast);
    FriendRow mPassed; // nobody: there is no boast
    int mKind = MessageKind::BoastRankUp;
    MessageWords mWords;

private:
    Ptr<Panel> addRow(const Look &look, const Place &place, bool own, float top);
    void menuClicked(int tag) override;
    void messageAnswered(int kind, bool arrived) override;
    void answered(int command, bool ok) override;
};
