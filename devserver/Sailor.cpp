/*
 * Plays the game's side of the exchange: builds requests with enciphered values, passes them to
 * mSend and parses what comes back. login() has to come first, as it fetches the id and stamp that
 * later requests carry. begin() then keeps the kind, stage and number of the game for end() to
 * report; another begin() replaces them.
 */
#include "devserver/Sailor.h"

#include "core/Cipher.h"

namespace devserver {

Sailor::Sailor(std::string name, std::string key, Send send)
    : mName(std::move(name))
    , mKey(std::move(key))
    , mSend(std::move(send)) {}

// Plain members go in first and stay readable. Words are enciphered one by one and win over
// anything of the same name. A login fetches the id, so it leaves user_id out.
std::string Sailor::bodyOf(int command, const Words &words, const Members &plain) const {
    constexpr int login = 1;
    Members body = plain;
    body["CMD"] = command;
    if (command != login)
        body["user_id"] = encryptValue(id, mKey);
    body["multi_checktime"] = encryptValue(stamp, mKey);
    for (const auto &[name, word] : words)
        body[name] = encryptValue(word.text, mKey);
    return Value(body).json();
}

Json Sailor::ask(int command, const Words &words, const Members &plain) {
    return Json::parse(mSend(bodyOf(command, words, plain)));
}

Json Sailor::login() {
    const Json answer =
        ask(1, {{"line_id", mName}, {"is_guest", 0}, {"nickname", mName}, {"photo", ""}, {"play_idx", game}});
    id = answer["line_user_id"].text();
    stamp = answer["multi_checktime"].text();
    return answer;
}

Json Sailor::begin(int kind, int stage, const Words &place) {
    Words words{{"stage_type", kind}, {"play_stage", stage}, {"useitem1", 0}, {"useitem2", 0},
                {"useitem3", 0},      {"useitem4", 0},       {"use_hkey", 0}, {"sora_time", 0},
                {"free_item_id", 0},  {"free_item_cnt", 0},  {"Goal_type", 0}};
    // A word in place replaces the default of its name or is added. mKind and mStage still come
    // from the parameters, and end() reports those.
    for (const auto &[name, word] : place)
        words.insert_or_assign(name, word);
    mKind = kind;
    mStage = stage;
    const Json answer = ask(7, words);
    game = answer["play_idx"].bigNumber();
    return answer;
}

// orgscore follows from finds and keys alone: 3 finds and 1 key make 2000, whatever the score is.
Sailor::Words Sailor::report(const Played &played) const {
    constexpr int pointsOfFind = 500;
    return {{"stage_type", mKind},
            {"play_stage", mStage},
            {"is_missionclear", played.won},
            {"score", played.score},
            {"starscore", 3},
            {"orgscore", (played.finds + played.keys) * pointsOfFind},
            {"bonusscore", 0},
            {"comboscore", 0},
            {"maxcombo", played.combo},
            {"feverscore", 0},
            {"myrank", 0},
            {"play_idx", game},
            {"gain_hkey", played.keys},
            {"gain_coin", played.coins},
            {"playtime", 60},
            {"remaintime", 10},
            {"whale_cnt", 0},
            {"crab_cnt", 0},
            {"tuto_no", 0}};
}

// Kinds from 6 up end with command 17, those below with 8. The friends' ids travel unenciphered,
// as plain members.
Json Sailor::end(const Played &played) {
    constexpr int firstTheme = 6;
    const List named = listOf(friends, [](const std::string &one) { return Members{{"user_id", one}}; });
    return ask(mKind >= firstTheme ? 17 : 8, report(played), {{"DETAIL", named}});
}

} // namespace devserver
