// Who stands at a stage: photos that fan out under a tap, the first one's comment, and the ships of those
// ahead.
#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Course.h"
#include "core/Localized.h"
#include "core/ShipLook.h"
#include "core/Tables.h"
#include "core/state/MapProgress.h"
#include "core/words/Map.h"
#include "core/words/People.h"
#include "engine/Action.h"
#include "engine/Notifications.h"
#include "map/MapShip.h"
#include "map/MenuScene.h"
#include "map/Sea.h"
#include "map/Things.h"

#include <algorithm>

namespace {

// The limit includes the player's own photo, so beside the player at most three friends are shown.
constexpr size_t MostPhotos = 4;
constexpr const char *GoldFrame = "map/pic_friend2.webp", *BlueFrame = "map/pic_friend3.webp";

struct Person {
    std::string photo;
    const char *frame;
    std::function<void()> card;
};

// ---- photos

// Those who stand at one stage, each a little lower and behind the one before. A tap on several fans them
// out, and folds those of any other stage.
class Photos : public Panel {
public:
    Photos(int stage, std::vector<Person> people)
        : mStage(stage)
        , mPeople(std::move(people)) {}

private:
    // Steps between neighbours: of four photos the last lies 15 from the first when folded and 105
    // when fanned out.
    static constexpr float FanSeconds = 0.2f, Folded = 5, Fanned = 35;

    bool init() override {
        // Runs from the last photo to the first, so that the first is added last and lies on top
        // of the others. The index is tested before it is lowered: three people give 2, 1, 0, and
        // none gives no round at all.
        for (size_t i = mPeople.size(); i-- > 0;) {
            // The tag carries the place in mPeople; fan() finds the button by it and menuClicked()
            // turns it back into that place.
            const Button frame{Tag::Photo + int(i), mPeople[i].frame, placeOf(i), Press::Stay};
            addButtons(MenuTag::MapPage, {&frame, 1});
            MenuItem &item = *button(frame.tag);
            const Ptr<Photo> photo = create<Photo>(mPeople[i].photo, Size{30, 30});
            photo->anchor = {0, 1};
            photo->position = {8, item.size.height - 7};
            item.add(photo);
        }
        // The panels of all stages hear this, the sender included. The one whose stage is named
        // fans out and the others fold, so no more than one is fanned at a time.
        hear(PhotosFanned, [this](const std::string &stage) { fan(stage == std::to_string(mStage)); });
        return Panel::init();
    }

    Vec2 placeOf(size_t photo) const { return {0, -(mFanned ? Fanned : Folded) * float(photo)}; }

    void fan(bool out) {
        // A repeated notice ends here, so it doesn't start the moves a second time.
        if (out == mFanned)
            return;
        // Must change before the loop, since placeOf() reads it to choose the step.
        mFanned = out;
        for (size_t i = 0; i < mPeople.size(); ++i)
            button(Tag::Photo + int(i))->run(moveTo(FanSeconds, placeOf(i)));
    }

    // One person alone opens his card at once. Of several, the first tap only fans them out and
    // the next one opens a card; once another stage has folded them, it takes two taps again.
    void menuClicked(int tag) override {
        if (mPeople.size() > 1 && !mFanned)
            notify(PhotosFanned, std::to_string(mStage));
        else
            mPeople[size_t(tag - Tag::Photo)].card();
    }

    const int mStage;
    const std::vector<Person> mPeople;
    bool mFanned = false;
};

// ---- comment and ship

NodePtr balloon(std::string text) {
    // A text of 11 letters stays whole; one of 12 is cut with a length of 10 and gets two dots.
    constexpr int Longest = 11;
    constexpr float Height = 38, Least = 36, End = 8, Tail = 20;
    if (ClsPublic::strlen(text) > Longest)
        text = ClsPublic::substr(text, Longest - 1) + "..";

    const Ptr<Label> words = create<Label>(text, TextStyle{.size = 13, .color = {255, 255, 255}});
    const float letters = words->textSize().width;
    // Letters 60 wide give a width of 76 and an inside of 60. Short texts get 36 and 20: the
    // inside is never less than the tail, so the stretches beside it shrink to nothing but never
    // below.
    const float width = letters > Least ? letters + 2 * End : Least, inside = width - 2 * End;
    const NodePtr balloon = create();
    balloon->size = {width, Height};
    balloon->anchor = {0, 0};
    // Stretches a picture to the width asked for. The pieces must meet without gaps: at a width of
    // 76 they begin at 0, 8, 28, 48 and 68.
    const auto put = [&](const char *picture, float x, float wide) {
        const Ptr<Sprite> piece = create<Sprite>(picture);
        piece->anchor = {0, 1};
        piece->position = {x, Height};
        piece->scale.x = wide / piece->size.width;
        balloon->add(piece);
        return piece;
    };
    put("comment/ment_1.webp", 0, End);
    put("comment/ment_2.webp", End, (inside - Tail) / 2);
    put("comment/ment_m.webp", (width - Tail) / 2, Tail);
    put("comment/ment_2.webp", (width + Tail) / 2, (inside - Tail) / 2);
    put("comment/ment_1.webp", width - End, End)->flipX = true;
    words->position = {width / 2, 23};
    balloon->add(words);

    // Drawn once for each balloon and used for both pauses: a rest of 3 makes a round of 10
    // seconds. Balloons with different rests don't blink together.
    const float rest = float(ClsPublic::getRandValue(1, 4));
    balloon->run(forever(sequence(fadeOut(2), delay(rest), fadeIn(2), delay(rest))));
    return balloon;
}

// Of a friend who is ahead, where no box lies in the way.
bool showsShip(const ClsList &friendRow, int stage) {
    const ClsPublic &game = ClsPublic::get();
    // The comparison is strict: a friend at the very stage the player has reached shows no ship.
    return game.mPlayType == PlayType::Map && friendRow.getShipId() > 0 && stage > game.mReachedStage &&
           stage != ClsSharedPreferences::get().getRubyBounsBoxIndex() &&
           std::ranges::count(BonusBoxStages, stage) == 0;
}

void putShip(MapPage &page, int stage, int ship) {
    const Ptr<Sprite> sprite = page.put(shipPicture(ship), stagePlace(stage) + Vec2{-10, -90});
    sprite->scale = {0.45f, 0.45f};
    putOnWater(*sprite);
    sprite->flipX = shipIsMirrored(stage);
    // The three moves add up to nothing (4 - 8 + 4), so the ship bobs for ever without drifting
    // from its place.
    sprite->run(forever(sequence(moveBy(0.5f, {0, 4}), moveBy(1, {0, -8}), moveBy(0.5f, {0, 4}))));
}

// ---- who stands where

// The card tells how far he is today.
void openCard(MenuScene &map, const std::string &user, int stage, int number) {
    // The card is loaded only after the server has agreed; when it refuses, the tap has no further
    // effect.
    const auto answered = [stage, number](bool ok) {
        if (ok)
            loadFriendInfo(stage, number);
    };
    map.ask(Cmd::FriendInfo, answered, {{"friend_id", user}});
}

// Gathers the player first and then friends in the order of the list, up to the limit, and hands
// them all to one Photos panel. Ship and comment are put down on the way, as they belong to the
// first one only.
void putPeople(MapPage &page, MenuScene &map, int stage, bool playerIsThere) {
    const ClsProfile &player = ClsProfile::get();
    const Vec2 at = stagePlace(stage);
    std::vector<Person> people;
    if (playerIsThere)
        people.push_back({player.mPhotoUrl, isIsland(ClsPublic::get().mPlayType) ? BlueFrame : GoldFrame,
                          [] { loadMyInfo(); }});
    // Goes up only for friends who are taken. With the player in front, the first friend has photo
    // 1 but number 0.
    int number = 0; // among the friends
    for (const FriendRow &row : player.mFriendList) {
        if (stageOf(*row) != stage || people.size() == MostPhotos)
            continue;
        // Where the player stands, nobody else is first, so that stage shows neither a friend's
        // ship nor a comment.
        const bool first = people.empty(), withShip = first && showsShip(*row, stage);
        people.push_back({row->getProfileImageUrl(), withShip ? GoldFrame : BlueFrame,
                          [&map, user = row->getUserId(), stage, number = number++] {
                              openCard(map, user, stage, number);
                          }});
        if (withShip)
            putShip(page, stage, row->getShipId());
        if (first && !row->getTodayText().empty()) {
            const NodePtr comment = balloon(row->getTodayText());
            // Half of what the balloon has beyond 48 is taken off its left, which keeps its middle
            // at 87 whatever its width: 48 wide starts at 63, 76 wide at 49.
            page.put(comment, at + Vec2{63 - (comment->size.width - 48) / 2, 10}, 5);
        }
    }
    if (!people.empty())
        page.put(create<Photos>(stage, std::move(people)), at + Vec2{65, 6}, 4);
}

} // namespace

void putFriends(MapPage &page, MenuScene &map) {
    const Course course = courseOf(ClsPublic::get().mPlayType);
    // The last page may have fewer stages than the others, so the course's own count ends it.
    const int first = page.number * StagesOnPage, beyond = std::min(first + StagesOnPage, course.count);
    for (int stage = first; stage < beyond; ++stage)
        if (stage != course.now || !map.chart().isBehind()) // they wait there until the player arrives
            putPeople(page, map, stage, stage == course.now);
}
