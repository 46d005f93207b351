#include "stage/GameStageUpLayer.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/Course.h"
#include "core/ShipLook.h"
#include "core/state/Ranking.h"
#include "core/words/Stage.h"
#include "engine/Action.h"

namespace {

constexpr float WaitSeconds = 0.5f, ComeSeconds = 0.4f, RamSeconds = 0.1f, FlySeconds = 0.5f;
constexpr int ShipTag = 1; // all else on a group is its sea and its captain

const Button boast{Tag::Boast, "sprite/%s/bt_boast.png", {318, 72}};

NodePtr put(Node &group, const NodePtr &part, Vec2 at) {
    part->position = at;
    part->anchor = {0, 1};
    group.add(part);
    return part;
}

// A ship on its waves, sailing to the left, with a photo of who sails it.
NodePtr shipOf(int ship, std::string_view photo, const char *frame, Vec2 frameAt, float photoSize,
               Vec2 photoAt) {
    const NodePtr group = create<Node>();
    group->size = {200, 122};
    const NodePtr body = put(*group, create<Sprite>(shipPicture(ship)), {0, 122});
    body->anchor = {1, 1}; // mirrored in its place
    body->scale = {-0.6f, 0.6f};
    body->tag = ShipTag;
    put(*group, create<Sprite>("rankup/rankup_sea1.webp"), {16, 32})
        ->run(forever(frames(0.3f, {"rankup/rankup_sea1.webp", "rankup/rankup_sea2.webp"})));
    put(*group, create<Sprite>(frame), frameAt);
    put(*group, create<Photo>(photo, Size{photoSize, photoSize}), photoAt);
    return group;
}

MessageWords wordsOfStage() {
    const ClsPublic &game = ClsPublic::get();
    const int number = courseOf(game.mPlayType).record(game.mStage).name;
    return {game.mPlayType == PlayType::Event2 ? formatText(localized("KAKAO_LINK_MESSAGE4"), number)
                                               : std::to_string(number)};
}

} // namespace

bool GameStageUpLayer::init() {
    if (!RankUp::init())
        return false;
    mSounds = {Sound::StageWin};
    enterState(State::StageUp);
    const Ranking &ranking = *ClsPublic::get().mRanking;
    const ClsProfile &player = ClsProfile::get();
    mPassed = findUser(player.mFriendList, ranking.mStageUpUserId);
    mKind = MessageKind::BoastStageUp;
    mWords = wordsOfStage();

    addPicture({"sprite/%s/rankup_base2.webp", {0, 480}, -1000});
    mOther = shipOf(ranking.mStageUpShipId, mPassed ? mPassed->getProfileImageUrl() : "",
                    "rankup/rankup_move_02.webp", {120, 89}, 64, {127, 82});
    mOther->position = {250, 153};
    board().add(mOther, -900);
    mOwn = shipOf(player.mCurrentShip, player.mPhotoUrl, "rankup/rankup_move_01.webp", {121, 118}, 94,
                  {128, 111});
    mOwn->anchor = {0, 1};
    mOwn->position = {436, 214};
    board().add(mOwn, -800);
    mOwn->run(sequence(delay(WaitSeconds), moveTo(ComeSeconds, {232, 214}), call([this] { overtake(); }),
                       moveTo(RamSeconds, {150, 214})));

    showBanner(
        formatText(localized("GAME_STAGEUP_CPP_TEXT1"), shownName(mPassed ? mPassed->getNickname() : "", 5)),
        340);
    addWaysOut(MenuTag::StageUp, boast);
    return true;
}

// The friend's ship is thrown over the player's and lands behind it.
void GameStageUpLayer::overtake() {
    playScene(board(), "ccbi/result_rankship.ccbi", "rankship", {232, 153}, {.z = 1000});
    const auto showCaptain = [other = mOther](bool shown) {
        for (const NodePtr &part : other->children())
            if (part->tag != ShipTag)
                part->visible = shown;
    };
    showCaptain(false);
    mOther->run(sequence(
        together(bezierTo(FlySeconds, {250, 153}, {393, 419}, {536, 153}), rotateBy(FlySeconds, 360)),
        call([showCaptain] { showCaptain(true); })));
}
