/*
 * Shows the popups of the weekly ranking: last week's result, what it brought, the start of a new
 * week, the list of prizes and the player's own scores. The first three form a chain. The result
 * adds up the prizes while it draws its cells, requests the reward and passes the sums on, and the
 * start of the new week comes after that, or straight after repeated refusals. Each popup fills
 * itself in init(), and the value given to close() tells moveScene() where to go next.
 */
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/GoodsArt.h"
#include "core/state/Week.h"
#include "core/ui/Popup.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Week.h"
#include "map/MapPopups.h"
#include "map/MenuScene.h"
#include "map/Race.h"

#include <algorithm>
#include <cmath>
#include <map>

namespace {

constexpr int WeekGames = 8;

constexpr Color Grey{108, 108, 108};

const char *const Medal = "weekreward/ranking_result_%d.webp"; // 1 is the best
const char *const SmallReward = "weekreward/ranking_result_rw%d.webp";

// What a reward is, as one number: goods come before items.
int kindOf(const Week::Reward &reward) {
    // The item counts whenever there is one, and the goods are read only without it. With neither
    // the result is None, which addCell() uses to keep empty rewards out of the sums.
    return reward.reward1_item != None ? reward.reward1_item : reward.reward1_goods;
}

// A popup whose buttons only close it, or that follows another.
class WeekPopup : public Popup {
public:
    explicit WeekPopup(MenuScene &map)
        : mMap(map) {}

protected:
    void menuClicked(int) override { close(); }
    Ptr<Sprite> addReward(const char *pictures, const Week::Reward &reward, Vec2 at) {
        // The goods are blanked as soon as there is an item, so goodsArt() is given the same
        // choice that kindOf() makes.
        const int goods = reward.reward1_item == None ? reward.reward1_goods : None;
        const int art = goodsArt(goods, reward.reward1_item);
        // Without art the pointer comes back empty, so a caller that wants the picture's size has
        // to test it first.
        return art ? addPicture({formatText(pictures, art), at}) : Ptr<Sprite>(); // some have no picture
    }
    // Shared by the cells of the result and of the scores, so that both keep the same look.
    void addCellText(std::string_view text, Vec2 at) {
        addText(text, at, {.size = 10, .most = 14, .color = Grey, .box = {58, 24}});
    }

    MenuScene &mMap;
};

// ---- last week: what has been won

using Sums = std::map<int, Week::Reward>; // by kind

const Button gotButtons[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 94}, Press::Close}};

// Shows the sums in a single row, one picture and amount for each kind, in the order of the map's
// keys.
class WeekRewardGot : public WeekPopup {
public:
    WeekRewardGot(MenuScene &map, Sums sums)
        : WeekPopup(map)
        , mSums(std::move(sums)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::LastWeek);
        playScene(board(), "ccbi/ranking_reward.ccbi", "ranking_reward", {400, 240}, {.z = -1100});
        addPicture({"sprite/%s/ranking_result_title.webp", {146, 440}, -1000});
        // Where the first picture stands with 0 to 4 kinds; from five on the place is calculated.
        constexpr float firstAt[] = {354, 354, 296, 247, 189}, width = 100;
        const size_t count = mSums.size();
        // Up to six kinds stand 107 apart, and from seven on they move closer: ten get 70 each.
        // The row then measures 800 - 700 / count, so it stays narrower than 800 however many
        // there are.
        const float pitch = count < 7 ? 107 : 700 / float(count);
        // Five kinds make 4 * 107 + 100 = 528, so the first one starts at 400 - 264 = 136.
        const float row = pitch * (float(count) - 1) + width; // more than four stand in the middle
        Vec2 at{count < std::size(firstAt) ? firstAt[count] : 400 - row / 2, 281};
        for (const auto &[kind, reward] : mSums) {
            const Ptr<Sprite> picture = addReward("weekreward/ranking_result_h%d.webp", reward, at);
            // The amount is centred under the picture, or under a place of the usual width if the
            // reward has none. Coins go without the x in front.
            addNumber(reward.reward1_value, at + Vec2{(picture ? picture->size.width : width) / 2, -71},
                      {.digits = "numimg/num_b_on_%d.webp",
                       .pitch = 16,
                       .align = Align::Centre,
                       .before = kind == Goods::Coins ? nullptr : "numimg/num_b_on_x.webp",
                       .signPitch = 22});
            at.x += pitch;
        }
        addButtons(MenuTag::WeekRewardGot, gotButtons);
        return true;
    }
    void moveScene(int) override { loadWeekRankStartPop(mMap); }

    // Held by value, so this popup doesn't depend on the one that gathered the sums.
    const Sums mSums;
};

// ---- last week: the result

const Button resultButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {649, 441}, Press::Close},
    {Tag::TakeWeekReward, "sprite/%s/bt_ship_info_reward.png", {309, 124}},
};

// Eight cells, one for each game, with medal, rank and prize. The sums are ready once init() is
// through, but are shown only after the request for the reward has succeeded.
class WeekReward : public WeekPopup {
    using WeekPopup::WeekPopup;

    // By WeekGame: where the medal lies in its cell. All else there is counted from it.
    static constexpr Vec2 medals[WeekGames] = {{166, 309}, {437, 200}, {573, 309}, {301, 309},
                                               {573, 200}, {301, 200}, {166, 200}, {437, 309}};

    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::LastWeek);
        addPicture({"sprite/%s/ranking_result.webp", {101, 445}, -1000});
        // The mode is the index into mLastWeek as well as into medals, so both must keep the same
        // order of games.
        for (int mode = 0; mode < WeekGames; ++mode)
            addCell(mode, ClsPublic::get().mWeek->mLastWeek[mode]);
        addButtons(MenuTag::WeekReward, resultButtons);
        return true;
    }

    void addCell(int mode, const Week::LastWeek &result) {
        const Vec2 at = medals[mode];
        // Medals count from 0 and their pictures from 1: medal 0 is ranking_result_1.webp.
        if (result.medal != None)
            addPicture({formatText(Medal, result.medal + 1), at});
        // Without a rank both lines of the cell are dashes, and the return keeps the game out of
        // the sums.
        if (result.rank == float(None)) {
            addCellText("-", at + Vec2{44, -16});
            addCellText("-", at + Vec2{44, -43});
            return;
        }
        const bool place = result.rank_type == 0;
        // A place is taken as it is; the other type of rank is rounded up, so 4.2 is shown as 5.
        const int rank = int(place ? result.rank : std::ceil(result.rank));
        addCellText(formatText(localized(place ? "MAIN_MENU_CPP_TEXT50" : "MAIN_MENU_CPP_TEXT51"), rank),
                    at + Vec2{54, -16});

        const auto &rewards = ClsPublic::get().mWeek->mRewardLast;
        // The tier is an index into the very table it was looked up in. Both have to be last
        // week's, since mReward holds the prizes of the list for this week.
        const Week::Reward &reward = rewards[tierOf(result, rewards)];
        addReward(SmallReward, reward, at + Vec2{0, -28});
        addCellText(std::to_string(reward.reward1_value), at + Vec2{54, -43});
        // The cell is finished by now; this only keeps rewards without a kind or an amount from
        // getting a place in the sums.
        if (kindOf(reward) == None || reward.reward1_value <= 0)
            return;
        // The first reward of a kind is stored whole, and later ones only add their amount: 100
        // coins from one game and 50 from another become one entry of 150.
        const auto [sum, isNew] = mSums.try_emplace(kindOf(reward), reward);
        if (!isNew)
            sum->second.reward1_value += reward.reward1_value;
    }

    // Both buttons take it. Whoever is refused twice isn't kept here: it may have been paid, and the answer
    // lost.
    void menuClicked(int) override { request(Cmd::WeekReward); }
    // Success closes the popup at once, while a refusal is just counted and leaves the closing to
    // uncovered().
    void answered(int, bool ok) override {
        if (ok)
            close(Paid);
        else
            ++mRefusals;
    }
    void uncovered() override {
        // After the first refusal the popup stays for another try; from the second on it closes.
        if (mRefusals > 1)
            close(Refused);
    }
    // Both ways end at the start of the new week, as WeekRewardGot goes on to it by itself.
    void moveScene(int end) override {
        if (end == Paid)
            showPopup(create<WeekRewardGot>(mMap, mSums));
        else
            loadWeekRankStartPop(mMap);
    }

    // Given to close() and read again in moveScene().
    enum End { Paid, Refused };
    Sums mSums;
    int mRefusals = 0;
};

// ---- a new week

const Button startButtons[] = {{Tag::Ok, "sprite/%s/bt_ok.png", {320, 109}, Press::Close}};

// Announces the new week. A flag of 1 means that it has a new theme, which gets its own title
// picture and its companions.
class WeekStart : public WeekPopup {
    using WeekPopup::WeekPopup;

    bool init() override {
        if (!Popup::init())
            return false;
        enterState(State::NewWeek);
        const Week &week = *ClsPublic::get().mWeek;
        const bool newTheme = week.mNewWeekFlag == 1;
        addPicture({newTheme ? "sprite/%s/ranking_start_ev1.webp" : "sprite/%s/ranking_start.webp",
                    {173, 446},
                    -1000});
        if (newTheme)
            addCompanions(week.mWeekThemeId);
        addButtons(MenuTag::WeekStart, startButtons);
        return true;
    }

    // Each theme has brought somebody; the newest one shines. The first stands on the board itself.
    void addCompanions(int theme) {
        // The ids don't follow the number of companions: 11 has one, 10 has two. A theme that
        // isn't listed adds nothing to the board.
        constexpr struct {
            int theme, companions;
        } themes[] = {{11, 1}, {10, 2}, {12, 3}, {13, 4}};
        for (const auto &it : themes) {
            if (it.theme != theme)
                continue;
            // Counting starts at 2 because the first is part of the board. Theme 12 puts the
            // second at x 303 and the third at 404; theme 11 puts none.
            for (int who = 2; who <= it.companions; ++who)
                addPicture({formatText(inLanguage("sprite/%s/ranking_start_ev%d.webp"), who),
                            {303 + 101 * float(who - 2), 327},
                            -900});
            // The shine goes to the last companion: with three it is at 248 + 202 = 450, and with
            // one at 248, over the figure on the board.
            playScene(board(), "ccbi/ranking_start_ef1.ccbi", "ef1",
                      {248 + 101 * float(it.companions - 1), 255.5f}, {.z = -700});
        }
    }
};

// ---- this week

const Button listButtons[] = {{Tag::Close, "effect/sprite/bt_x.png", {580, 427}, Press::Close}};

// Lists this week's prizes by rank; it is for reading only and leads nowhere when closed.
class WeekRewardList : public WeekPopup {
    using WeekPopup::WeekPopup;

    bool init() override {
        if (!Popup::init())
            return false;
        addPicture({"sprite/%s/pop_reward_list.webp", {173, 431}, -1000});
        for (const Week::Reward &reward : ClsPublic::get().mWeek->mReward)
            if (reward.reward1_value > 0 && reward.rank_id >= 0)
                addPrize(reward);
        addButtons(MenuTag::WeekRewardList, listButtons);
        return true;
    }

    // The first stands alone on top, the others in two columns.
    void addPrize(const Week::Reward &reward) {
        const int rank = reward.rank_id;
        // Two ranks share a line: 1 and 2 stand at 277, 3 and 4 at 229. Odd ranks go to the left
        // column, even ones to the right, and rank 0 doesn't use the line.
        const float line = 48 * float((rank - 1) / 2);
        const Vec2 at = rank == 0 ? Vec2{422, 328} : Vec2{rank % 2 ? 332.0f : 534.0f, 277 - line};
        addReward(SmallReward, reward, at);
        // Coins are a bare number; other kinds are counted as pieces, such as "X 3".
        addText(formatText(kindOf(reward) == Goods::Coins ? "%d" : "X %d", reward.reward1_value),
                at + (rank == 0 ? Vec2{36, -13} : Vec2{31, -15}),
                {.size = 12, .most = 15, .color = Brown, .box = {46, 24}, .align = Align::Left}, 0,
                {0, 0.5f});
    }
};

const Button scoreButtons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {649, 441}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {319, 101}},
};

// Shows the player's standing in each game. A cell that is unlocked is also a button: its tag goes
// through close() to moveScene(), which enters the game.
class WeekScores : public WeekPopup {
    using WeekPopup::WeekPopup;

    // By WeekGame: the cell's upper left corner, and its medal's.
    static constexpr struct {
        Vec2 corner, medal;
    } cells[WeekGames] = {{{131, 354}, {165, 309}}, {{403, 245}, {438, 200}}, {{539, 354}, {574, 309}},
                          {{267, 354}, {303, 309}}, {{539, 245}, {574, 200}}, {{267, 245}, {303, 200}},
                          {{131, 245}, {165, 200}}, {{403, 354}, {438, 309}}};
    // The size of a cell's touch area, measured from its upper left corner to the right and down.
    static constexpr Size Cell{128, 100};

    bool init() override {
        if (!Popup::init())
            return false;
        addPicture({"sprite/%s/ranking_pop_myscore.webp", {101, 445}, -1000});
        for (const ClsProfile::TableMyWeekRankScore &rank : ClsProfile::get().mWeekModeRanks)
            if (rank.mode >= 0 && rank.mode < WeekGames)
                addCell(rank);
        addButtons(MenuTag::WeekScores, scoreButtons);
        return true;
    }

    void addCell(const ClsProfile::TableMyWeekRankScore &rank) {
        const auto [corner, medal] = cells[rank.mode];
        // A game not met yet shows a lock and gets no touch area, so it can't be entered from
        // here.
        if (!isMet(rank.mode)) {
            addPicture({"popup/ranking_pop_myscore_lock.webp", corner});
            return;
        }
        if (rank.is_join)
            addPicture({formatText(Medal, rank.medal + 1), medal});
        // Without having joined, the rank and the score are dashes and there is no medal, but the
        // cell can still be pressed.
        addCellText(rank.is_join ? formatText(localized("MAIN_MENU_CPP_TEXT50"), rank.rank) : "-",
                    medal + Vec2{rank.is_join ? 52.0f : 44.0f, -16});
        addCellText(rank.is_join ? std::to_string(rank.score) : "-", medal + Vec2{44, -42});
        // The area starts at the lower corner: the cell at {131, 354} covers y from 254 to 354.
        // The mode is added to the tag so that moveScene() can get it back by subtracting.
        const Area area[] = {{Tag::WeekCell + rank.mode,
                              {corner.x, corner.y - Cell.height, Cell.width, Cell.height},
                              Press::Ok}};
        addAreas(MenuTag::WeekScores, area);
    }

    void menuClicked(int tag) override { close(tag); }
    void moveScene(int tag) override {
        // Tags outside the range of the cells just close the popup. The range test also keeps the
        // index into raceGames within the eight games.
        if (tag >= Tag::WeekCell && tag < Tag::WeekCell + WeekGames)
            mMap.enterStage(tag - Tag::WeekCell, raceGames[tag - Tag::WeekCell].main_Type);
    }
};

} // namespace

void loadWeekRankReward(MenuScene &map) {
    showPopup(create<WeekReward>(map));
}

void loadWeekRankStartPop(MenuScene &map) {
    ClsSharedPreferences &kept = ClsSharedPreferences::get();
    // The flag is set and saved before the popup comes up, so it stands even if the game ends
    // while the popup is open.
    kept.setWeekRankStartPopFlag(1);
    kept.saveGameData();
    showPopup(create<WeekStart>(map));
}

void loadWeekRankRewardInfo(MenuScene &map) {
    showPopup(create<WeekRewardList>(map));
}

void loadWeekRankMyScore(MenuScene &map) {
    showPopup(create<WeekScores>(map));
}
