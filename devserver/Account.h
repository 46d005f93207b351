#pragma once

#include "devserver/Keep.h"

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

// A player, with all he has.
namespace devserver {

enum Goods { Coins = 1, Rubies, Shells, Keys };

// A place to keep a result: how many stars, how many points.
struct Result {
    int stars = 0, score = 0;
};

struct Letter {
    int idx = 0;
    std::string from; // a user id; empty: the game itself
    int goods = -999, item = -999, count = 0;
    int64_t date = 0; // seconds
    int isGift = 0;   // else a friend's potion
    std::string text;
};

// The game that is being played, or was last.
struct OpenGame {
    int64_t idx = 0;
    int kind = 0, stage = 0, group = 0, chapter = 0;
    int week = -1; // mode of the weekly ranking
    int card = -1; // the compass card in it
    int open = 0;
    int continues = 0;
    std::string answer; // to its result, should that be sent again
};

// A world that is open for some time, with ten stars to a treasure.
struct Theme {
    int stars = 0;
    int day = 0;    // last played
    int again = 0;  // games that are paid for or given
    int pieces = 0; // won
};

struct Chapter {
    std::map<int, Result> stages;
    int rewarded = 0;
    std::set<int> chests; // opened
};

struct Week {
    std::map<int, int> best; // by mode
    int number = -1;         // which week
    int rewarded = 0;
};

struct Account {
    std::string id;
    std::string line, advertising;                // how the player logs in: messenger or guest
    bool isGuest() const { return line.empty(); } // who has no friends
    std::string stamp; // of the login; an older one has been replaced on another device
    std::string nickname, photo, comment;
    std::string blocked; // a reason not to let him in

    int ruby = 0, coin = 0, shells = 0, keys = 0;
    int64_t shellsSince = 0; // the next one grows from here, milliseconds; 0: none does
    std::map<int, int> items;

    // The map. Progress is the stage that the ship stands at.
    int stage = 0, hidden = -1;
    std::map<int, Result> stages, hiddens;
    std::set<int> escaped;      // areas whose trap lies behind
    std::set<int> missionsPaid; // areas whose rainbow mission is rewarded
    std::map<int, Result> candy, pumpkin;
    int island = 0;                  // 0 candy, 1 pumpkin: the one of this login
    std::map<int, Chapter> chapters; // 101 and up, 201 and up
    std::set<int> chaptersOpen;
    std::set<int> storiesPaid; // rewards of the collection
    Theme kelpi, zambrel, tarisa;
    std::set<std::string> worlds; // whose packs he is offered

    // Pieces and finished pictures of the gallery, by the numbers that the game gives them
    std::map<int, std::set<int>> pieces;
    std::set<int> picturesPaid;

    std::map<int, int> ships; // their levels
    std::set<int> shipsOpen, shipsAnnounced;
    int ship = 0;

    std::vector<Letter> letters;
    std::vector<Letter> rubyGifts; // bought by friends, not yet shown; `item` is what the shop calls them
    int lastLetter = 0;
    std::map<std::string, int> sentDay;  // potions, by friend, the day
    std::map<std::string, int> thanks;   // potions that may be returned besides, for letters taken
    std::map<std::string, int> giftWeek; // the week's presents, by friend
    std::map<std::string, int> askedDay; // and the other way
    std::map<std::string, int> invitedDay;
    int friendsDay = 0; // up to which friends have written

    std::map<std::string, int> counts; // what quests and offers go by
    std::map<int, int> questLevels;    // that are paid

    int tutorial = 0;
    std::vector<int> lessons; // 30: 1 is learnt
    std::map<std::string, int> settings;
    int messages = 1; // takes some from friends

    int64_t born = 0;                // seconds
    int day = 0;                     // of the last login
    int days = 0;                    // logins on different days
    int room = 0;                    // popups that may still greet him: see Calendar.h
    std::map<std::string, int> came; // what comes now and then: on which of his days it came last
    int dailyUntil = 0;              // the daily rubies' last day
    int dailyPaid = 0;
    int wheelDay = 0;                // the free turn's
    std::map<std::string, int> once; // coupons, reviews: what is given only once
    std::set<int> firstRubies;       // packs that have been bought
    std::map<int, int> offersTaken;  // offers, by the day on which they were bought last

    Week week, lastWeek;
    int weekLevel = 1, weekExp = 0;
    std::map<int, int> medals; // won, by kind

    int64_t lastGame = 0;
    OpenGame game;
    int card = -1; // a compass card drawn for the next game
};

template <class Each>
void fields(Result &it, Each each) {
    each("stars", it.stars), each("score", it.score);
}
template <class Each>
void fields(Letter &it, Each each) {
    each("idx", it.idx), each("from", it.from), each("goods", it.goods), each("item", it.item);
    each("count", it.count), each("date", it.date), each("isGift", it.isGift), each("text", it.text);
}
template <class Each>
void fields(OpenGame &it, Each each) {
    each("idx", it.idx), each("kind", it.kind), each("stage", it.stage), each("group", it.group);
    each("chapter", it.chapter), each("week", it.week), each("card", it.card), each("open", it.open);
    each("continues", it.continues), each("answer", it.answer);
}
template <class Each>
void fields(Theme &it, Each each) {
    each("stars", it.stars), each("day", it.day), each("again", it.again), each("pieces", it.pieces);
}
template <class Each>
void fields(Chapter &it, Each each) {
    each("stages", it.stages), each("rewarded", it.rewarded), each("chests", it.chests);
}
template <class Each>
void fields(Week &it, Each each) {
    each("best", it.best), each("number", it.number), each("rewarded", it.rewarded);
}
template <class Each>
void fields(Account &it, Each each) {
    each("id", it.id), each("line", it.line), each("advertising", it.advertising), each("stamp", it.stamp);
    each("nickname", it.nickname), each("photo", it.photo), each("comment", it.comment);
    each("blocked", it.blocked);
    each("ruby", it.ruby), each("coin", it.coin), each("shells", it.shells), each("keys", it.keys);
    each("shellsSince", it.shellsSince), each("items", it.items);
    each("stage", it.stage), each("hidden", it.hidden), each("stages", it.stages),
        each("hiddens", it.hiddens);
    each("escaped", it.escaped), each("missionsPaid", it.missionsPaid);
    each("candy", it.candy), each("pumpkin", it.pumpkin), each("island", it.island);
    each("chapters", it.chapters), each("chaptersOpen", it.chaptersOpen), each("storiesPaid", it.storiesPaid);
    each("kelpi", it.kelpi), each("zambrel", it.zambrel), each("tarisa", it.tarisa);
    each("worlds", it.worlds);
    each("pieces", it.pieces), each("picturesPaid", it.picturesPaid);
    each("ships", it.ships), each("shipsOpen", it.shipsOpen), each("shipsAnnounced", it.shipsAnnounced);
    each("ship", it.ship);
    each("letters", it.letters), each("rubyGifts", it.rubyGifts);
    each("lastLetter", it.lastLetter), each("sentDay", it.sentDay);
    each("thanks", it.thanks), each("giftWeek", it.giftWeek);
    each("askedDay", it.askedDay), each("invitedDay", it.invitedDay), each("friendsDay", it.friendsDay);
    each("counts", it.counts), each("questLevels", it.questLevels);
    each("tutorial", it.tutorial), each("lessons", it.lessons), each("settings", it.settings);
    each("messages", it.messages);
    each("born", it.born), each("day", it.day), each("days", it.days);
    each("room", it.room), each("came", it.came);
    each("dailyUntil", it.dailyUntil), each("dailyPaid", it.dailyPaid), each("wheelDay", it.wheelDay);
    each("once", it.once), each("firstRubies", it.firstRubies);
    each("offersTaken", it.offersTaken);
    each("week", it.week), each("lastWeek", it.lastWeek), each("weekLevel", it.weekLevel);
    each("weekExp", it.weekExp), each("medals", it.medals);
    each("lastGame", it.lastGame), each("game", it.game), each("card", it.card);
}

} // namespace devserver
