#include "tests/Playing.h"

#include "core/ClsProfile.h"
#include "core/ClsPublic.h"
#include "core/States.h"
#include "core/Steps.h"
#include "core/state/Gallery.h"
#include "core/state/Ships.h"
#include "core/ui/List.h"
#include "core/ui/Photo.h"
#include "core/ui/Popup.h"
#include "engine/Notifications.h"
#include "host/Friends.h"
#include "lab/Showcase.h"

namespace {

class NameRow : public ListRow {
public:
    void setCell(int index, const FriendRow &row) override {
        const std::string words = row ? row->getNickname() : "第" + std::to_string(index + 1);
        if (mWords)
            mWords->setText(words);
        else
            mWords = addText(words, {60, 40}, {110, 40}, 15);
    }

private:
    Ptr<Label> mWords;
};

TEST(List, ShowsWhatItsKindSays) {
    const struct {
        int kind;
        const char *seen, *out; // of view
        const char *tapped;
        int posted;
    } cases[] = {
        {ListKind::Friends, "友1", "友6", "友1", 0},
        {ListKind::Invite, "友12", "友19", "友12", 0}, // six side by side
        {ListKind::ItemGift, "友10", "友11", "友10", 0},
        {ListKind::Ships, "第3", "第6", "第3", Code::ShipTouched},
        {ListKind::Premium, "第1", "第4", "第1", Code::PremiumChosen},
        {ListKind::Premium, "第1", "第4", "第2", 0}, // the player has that ship
        {ListKind::Collection, "第1", "第3", "第1", 0},
    };
    for (const auto &c : cases) {
        Game game;
        listRows<NameRow>(c.kind);
        FriendRows friends;
        for (int i = 1; i <= 40; ++i)
            friends.push_back(new ClsList("", "友" + std::to_string(i), "", false, true, ""));
        TableShip ship;
        ship.ship_id = 31;
        ship.is_have = 1;
        ClsPublic::get().mShips->mShipList.assign(10, ship);
        ClsPublic::get().setState(State::Shop);
        ClsPublic::get().mFuncCase = Step::Wait;
        const NodePtr scene = create<Layer>();
        scene->add(create<ListTableView>(c.kind, friends));
        game.open(scene).settle();
        EXPECT_TRUE(game.sees(c.seen)) << c.kind << game.text();
        EXPECT_FALSE(game.sees(c.out)) << c.kind << game.text();
        game.press(c.tapped).settle();
        EXPECT_EQ(game.lastPosted(), c.posted) << c.kind << c.tapped;
    }
}

TEST(Photo, FitsItsBoxBeforeAndAfterItHasCome) {
    Game game;
    const std::string address = messengerFriends().front().picture() + ".jpg";
    const Ptr<Photo> photo = create<Photo>(address, Size{60, 40});
    const NodePtr scene = create();
    scene->add(photo);
    const auto shown = [&] {
        return photo->size.width * photo->scale.x + photo->size.height * photo->scale.y;
    };
    game.open(scene);
    EXPECT_FALSE(photo->picture().empty()); // something stands in
    EXPECT_FLOAT_EQ(shown(), 100);
    game.steps(10);
    EXPECT_TRUE(photo->picture().empty());
    EXPECT_FLOAT_EQ(shown(), 100);
    photo->setAddress("");
    EXPECT_FALSE(photo->picture().empty());
}

} // namespace
