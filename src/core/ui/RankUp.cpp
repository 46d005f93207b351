#include "core/ui/RankUp.h"

#include "core/ClsPublic.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Everywhere.h"
#include "core/words/People.h"
#include "engine/Action.h"

namespace {

constexpr float WaitSeconds = 1, PassSeconds = 0.2f; // before the rows change places, and while they do
constexpr float BannerSeconds = 0.5f;

// What stands where on a row, and where the rows stand: lower left corners.
struct RowLook {
    Size size, photo;
    Vec2 below, above;
    Vec2 medal, rank, photoAt, name, level, score;
    const char *digits;
    float pitch;
    int letters;
};
constexpr RowLook ownLook{.size = {294, 62},
                          .photo = {48, 48},
                          .below = {252, 108},
                          .above = {252, 298},
                          .medal = {16, 46},
                          .rank = {31, 45},
                          .photoAt = {64, 55},
                          .name = {180, 44},
                          .level = {156, 44},
                          .score = {266, 31},
                          .digits = "numimg/num_b_on_%d.webp",
                          .pitch = 16,
                          .letters = 6};
constexpr RowLook friendLook{.size = {270, 58},
                             .photo = {40, 40},
                             .below = {264, 110},
                             .above = {264, 300},
                             .medal = {16, 42},
                             .rank = {31, 43},
                             .photoAt = {64, 49},
                             .name = {170, 40},
                             .level = {147, 40},
                             .score = {233, 29},
                             .digits = "numimg/num_main_money%d.webp",
                             .pitch = 13,
                             .letters = 5};

void hop(Node &arrow, float way) {
    const Vec2 at = arrow.position;
    arrow.run(forever(sequence(moveTo(0.2f, at + Vec2{0, way}), moveTo(0.2f, at))));
}

class Row : public Panel {
public:
    using Panel::addNumber;
    using Panel::addPhoto;
    using Panel::addPicture;
    using Panel::addText;
};

} // namespace

Ptr<Panel> RankUp::addRow(const Look &look, const Place &place, bool own) {
    const RowLook &at = own ? ownLook : friendLook;
    const Ptr<Row> row = create<Row>();
    row->addPicture({own ? look.ownRow : look.friendRow, {0, at.size.height}});
    if (look.medals && place.rank <= 3)
        row->addPicture({formatText("ready/ranking_friend_%d.webp", place.rank), at.medal});
    else
        row->addNumber(place.rank, at.rank,
                       {.digits = place.rank < 10 ? "numimg/mssn_b_%d.webp" : "numimg/mssn_%d.webp",
                        .pitch = place.rank < 100 ? 15.f : 11.f,
                        .align = Align::Centre});
    row->addPhoto(place.photo, at.photoAt, at.photo);
    row->addText(shownName(place.name, at.letters), at.name,
                 {.size = 15, .color = Brown, .box = at.size, .align = Align::Left}, 0, {0, 0.5f});
    if (place.level != None)
        row->addText(std::to_string(place.level), at.level, {60, 20}, 15);
    row->addNumber(place.score, at.score,
                   {.digits = at.digits,
                    .pitch = at.pitch,
                    .align = Align::Right,
                    .comma = "numimg/num_main_money_r.webp",
                    .commaPitch = 6});
    row->position = own ? at.below : at.above;
    row->size = at.size; // it grows around its middle
    row->scale = {1.2f, 1.2f};
    board().add(row, -900);
    return row;
}

void RankUp::showPassing(const Look &look, const Place &own, const Place &other) {
    addPicture({"sprite/%s/rankup_base.webp", {0, 480}, -1000});
    hop(*addPicture({"rankup/rankup_move_up.webp", {128, 371}, -900}), 9);
    hop(*addPicture({"rankup/rankup_move_down.webp", {542, 169}, -900}), -9);

    const Ptr<Panel> passed = addRow(look, other, false), player = addRow(look, own, true);
    player->run(sequence(delay(WaitSeconds), moveTo(PassSeconds, ownLook.above)));
    passed->run(sequence(delay(WaitSeconds), bezierTo(PassSeconds, {73, 192}, {0, -58}, friendLook.below)));
    showBanner("比" + shownName(other.name, friendLook.letters) + localized("GAME_RANKUP_CPP_TEXT1"), 225);
}

std::string RankUp::shownName(std::string_view name, int letters) {
    return ClsPublic::shortName(name.empty() ? localized("GAME_DEFAULT_NICKNAME") : name, letters);
}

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
    if (mPassed)
        addButtons(menuTag, std::span(&boast, 1));
    const float x = mPassed ? boast.at.x + button(boast.tag)->size.width + 16 : 320;
    const Button goOn[] = {{Tag::Close, "sprite/%s/bt_ok.png", {x, 72}},
                           {Tag::Close, "effect/sprite/bt_x.png", {744, 477}, Press::Close}};
    addButtons(menuTag, goOn);
}

void RankUp::menuClicked(int tag) {
    if (tag == Tag::Close)
        return close();
    askToSend(formatText(localized("SEND_MESSAGE1"), mPassed->getNickname()),
              [this] { sendMessage(mPassed, mKind, mWords); });
}

void RankUp::messageAnswered(int, bool arrived) {
    if (arrived)
        request(Cmd::MessageCoins);
}

void RankUp::answered(int, bool ok) {
    if (ok)
        close();
}
