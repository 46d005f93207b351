/*
 * Shows two ranking rows changing places under a banner, and carries the boast from its button to
 * the reward. `showPassing` builds both rows from the same code with different measures and starts
 * both movements after the same delay. The boast is a chain: a question, the message, a request
 * for the coins, and then the close. A link that fails stops the chain and leaves the popup open.
 */
#include "core/ui/RankUp.h"

#include "core/ClsPublic.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "engine/Action.h"

#include <algorithm>

namespace {

constexpr float WaitSeconds = 1, PassSeconds = 0.2f; // before the rows change places, and while they do
constexpr float BannerSeconds = 0.5f;

// What stands where on a row, and the row's left edge.
struct RowLook {
    float left;
    Size size, photo;
    Vec2 medal, photoAt, name, level, score;
    float rankTop;
    const char *digits;
    float pitch;
};
constexpr float AboveTop = 341, BelowTop = 170; // the places that they change
constexpr RowLook ownLook{.left = 252,
                          .size = {294, 62},
                          .photo = {48, 48},
                          .medal = {16, 46},
                          .photoAt = {64, 55},
                          .name = {180, 44},
                          .level = {156, 44},
                          .score = {266, 31},
                          .rankTop = 45,
                          .digits = "numimg/num_b_on_%d.webp",
                          .pitch = 16};
constexpr RowLook friendLook{.left = 264,
                             .size = {270, 58},
                             .photo = {40, 40},
                             .medal = {16, 42},
                             .photoAt = {64, 49},
                             .name = {170, 40},
                             .level = {147, 40},
                             .score = {233, 29},
                             .rankTop = 43,
                             .digits = "numimg/num_main_money%d.webp",
                             .pitch = 13};
constexpr int FriendLetters = 5;

// Moves by `way` and back in 0.4 seconds, for ever; a negative `way` starts downwards. Both ends
// are fixed from the position at the call, so the arrow must stand in its place before.
void hop(Node &arrow, float way) {
    const Vec2 at = arrow.position;
    arrow.run(forever(sequence(moveTo(0.2f, at + Vec2{0, way}), moveTo(0.2f, at))));
}

// Makes Panel's building methods public, so that `addRow` can fill a row from outside.
class Row : public Panel {
public:
    using Panel::addNumber;
    using Panel::addPhoto;
    using Panel::addPicture;
    using Panel::addText;

    // Long numbers are smaller.
    void addRank(int rank, float top) {
        constexpr float lefts[] = {19, 14, 10, 6}; // by the number of digits
        // Five digits or more use the last entry, as four do. With `top` at 45, rank 7 stands at
        // (19, 45) with the large digits, rank 10 at (14, 41) with the small ones 15 apart, and
        // rank 100 at (10, 41) with them 11 apart.
        const size_t digits = std::min(std::to_string(rank).size(), std::size(lefts));
        const Vec2 at{lefts[digits - 1], digits == 1 ? top : top - 4};
        addNumber(rank, at,
                  {.digits = digits == 1 ? "numimg/mssn_b_%d.webp" : "numimg/mssn_%d.webp",
                   .pitch = digits == 2 ? 15.f : 11.f});
    }
};

} // namespace

// Positions within a row count from its lower left corner, so the background hangs from the row's
// height. `top` is the row's upper edge on the board.
Ptr<Panel> RankUp::addRow(const Look &look, const Place &place, bool own, float top) {
    const RowLook &at = own ? ownLook : friendLook;
    const Ptr<Row> row = create<Row>();
    row->addPicture({own ? look.ownRow : look.friendRow, {0, at.size.height}});
    if (look.medals && place.rank <= 3)
        row->addPicture({formatText("ready/ranking_friend_%d.webp", place.rank), at.medal});
    else
        row->addRank(place.rank, at.rankTop);
    row->addPhoto(place.photo, at.photoAt, at.photo);
    row->addText(shownName(place.name, own ? look.ownLetters : FriendLetters), at.name,
                 {.size = 15, .color = Brown, .box = at.size, .align = Align::Left}, 0, {0, 0.5f});
    // Only rankings that have levels fill this in; `None` leaves the place empty.
    if (place.level != None)
        row->addText(std::to_string(place.level), at.level, {60, 20}, 15);
    row->addNumber(place.score, at.score,
                   {.digits = at.digits,
                    .pitch = at.pitch,
                    .align = Align::Right,
                    .comma = "numimg/num_main_money_r.webp"});
    // The player's row begins with its top at 170 and is 62 high, so it is put at y 108.
    row->position = {at.left, top - at.size.height};
    board().add(row, -900);
    return row;
}

// The player's row starts at `BelowTop`, whatever the ranking; only the friend's start comes from
// `look`. Delay and duration are the same for both, so they pass one another.
void RankUp::showPassing(const Look &look, const Place &own, const Place &other) {
    addPicture({"sprite/%s/rankup_base.webp", {0, 480}, -1000});
    hop(*addPicture({"rankup/rankup_move_up.webp", {128, 371}, -900}), 9);
    hop(*addPicture({"rankup/rankup_move_down.webp", {542, 169}, -900}), -9);

    const Ptr<Panel> passed = addRow(look, other, false, look.friendTop),
                     player = addRow(look, own, true, BelowTop);
    // Turns points meant for the upper corner into node positions. The friend's row ends at (264,
    // 170 - 58 = 112). The player's row rises by 341 - 170 = 171, from 108 to 279, which brings
    // its top to 341.
    const Vec2 below{0, -friendLook.size.height}; // from a row's upper to its lower corner
    player->run(sequence(delay(WaitSeconds), moveBy(PassSeconds, {0, AboveTop - BelowTop})));
    passed->run(sequence(delay(WaitSeconds), bezierTo(PassSeconds, Vec2{73, 250} + below, below,
                                                      Vec2{friendLook.left, BelowTop} + below)));
    showBanner("比" + shownName(other.name, FriendLetters) + localized("GAME_RANKUP_CPP_TEXT1"), 225);
}

// The default name is put in before shortening, so it obeys the same limit as a real one.
std::string RankUp::shownName(std::string_view name, int letters) {
    return ClsPublic::shortName(name.empty() ? localized("GAME_DEFAULT_NICKNAME") : name, letters);
}

// Both parts start invisible and fade in together. They lie above the rows, which are at -900, and
// the words lie above their picture.
void RankUp::showBanner(std::string_view text, float height) {
    const Vec2 at{400, height};
    for (const NodePtr &part : std::initializer_list<NodePtr>{
             addPicture({"rankup/rankup_base_pop.webp", at, -800, {0.5f, 0.5f}}),
             addText(text, at, {.size = 22, .color = {}, .box = {800, 60}}, -700)}) {
        part->opacity = 0;
        part->run(fadeIn(BannerSeconds));
    }
}

// ---- the boast

void RankUp::addWaysOut(int menuTag, const Button &boast) {
    // `mPassed` must be set before this is called. `menuClicked` reads it for every tag but Close,
    // so the boast button may not stand there without a friend.
    if (mPassed)
        addButtons(menuTag, std::span(&boast, 1));
    const Button closeButton[] = {{Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close}};
    addButtons(menuTag, closeButton);
}

void RankUp::menuClicked(int tag) {
    if (tag == Tag::Close)
        return close();
    // The message goes out only on OK, and after the question has left, because the box calls back
    // from its `moveScene`.
    askToSend(formatText(localized("SEND_MESSAGE1"), mPassed->getNickname()),
              [this] { sendMessage(mPassed, mKind, mWords); });
}

// The coins are asked for only when the message has arrived. Otherwise nothing more happens here
// and the player can try again or close.
void RankUp::messageAnswered(int, bool arrived) {
    if (arrived)
        request(Cmd::MessageCoins);
}

void RankUp::answered(int, bool ok) {
    if (ok)
        close();
}
