/*
 * Tests what fills screens with rows and pictures: a ListTableView with three looks, and Photo.
 * listRows ties a kind of row and a look to a ListKind, and has to be called before the view of
 * that kind is created. The view then hands each row its index and friend through setCell, and a
 * tap comes back as an index through touched.
 */
#include "tests/Playing.h"

#include "core/Modes.h"
#include "core/ui/List.h"
#include "core/ui/Photo.h"
#include "core/ui/Popup.h"
#include "core/words/People.h"
#include "engine/Application.h"
#include "engine/Image.h"
#include "engine/Notifications.h"
#include "engine/PictureCosts.h"
#include "host/Friends.h"
#include "lab/Showcase.h"

namespace {

class NameRow : public ListRow {
public:
    // A row can get another friend later, so its label is made once and then only given new words;
    // another label would lie over the first. Without a friend it shows its place, counted from 1.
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

// Kept out here so that the function in across() can reach it without capturing anything.
int touchedRow = None;

ListLook down() {
    // The window is 340 high and a row 90, so not quite four rows fit: friend 1 is in view and
    // friend 6 isn't.
    return {{725, 90}, {38, 19, 725, 340}};
}
ListLook grid() {
    // 723 / 120 gives six side by side, and 378 / 159 a little over two rows. The third row is
    // partly in view and ends with friend 18, so friend 19 is out.
    return {{120, 159}, {43, 24, 723, 378}};
}
ListLook across() {
    return {.row = {202, 274},
            .window = {71, 72, 662, 274},
            .way = ScrollView::Horizontal,
            .count = [] { return 10; },
            .touched = [](int index) { touchedRow = index; }};
}

TEST(List, ShowsWhatItsKindSays) {
    const struct {
        ListLook (*look)();
        const char *seen, *out; // of view
        const char *tapped;
        int touched;
    } cases[] = {
        {down, "友1", "友6", "友1", None},
        {grid, "友12", "友19", "友12", None}, // six side by side
        {across, "第3", "第6", "第3", 2},
    };
    for (const auto &c : cases) {
        Game game;
        touchedRow = None;
        listRows<NameRow>(ListKind::Friends, c.look);
        FriendRows friends;
        for (int i = 1; i <= 40; ++i)
            friends.push_back(new ClsList("", "友" + std::to_string(i), "", false, true, ""));
        const NodePtr scene = create<Layer>();
        scene->add(create<ListTableView>(ListKind::Friends, friends));
        game.open(scene).settle();
        EXPECT_TRUE(game.sees(c.seen)) << game.text();
        EXPECT_FALSE(game.sees(c.out)) << game.text();
        game.press(c.tapped).settle();
        EXPECT_EQ(touchedRow, c.touched) << c.tapped;
    }
}

TEST(Photo, FitsItsBoxBeforeAndAfterItHasCome) {
    Game game;
    const std::string address = messengerFriends().front().picture() + ".jpg";
    const Ptr<Photo> photo = create<Photo>(address, Size{60, 40});
    const NodePtr scene = create();
    scene->add(photo);
    const auto shown = [&] {
        // What is seen is size times scale. Both sides are added up, so a box of 60 by 40 gives
        // 100.
        return photo->size.width * photo->scale.x + photo->size.height * photo->scale.y;
    };
    game.open(scene);
    EXPECT_FALSE(photo->picture().empty()); // something stands in
    EXPECT_FLOAT_EQ(shown(), 100);
    game.steps(10);
    // An empty name means that the real picture has taken the place of the one standing in.
    EXPECT_TRUE(photo->picture().empty());
    EXPECT_FLOAT_EQ(shown(), 100);
    photo->setAddress("");
    EXPECT_FALSE(photo->picture().empty());
}

TEST(Photo, KeepsNotEveryPosterInMemory) {
    Game game;
    const NodePtr scene = create();
    const Ptr<Photo> photo = create<Photo>("", Size{656, 434});
    scene->add(photo);
    game.open(scene);
    int shown = 0;
    const auto showTo = [&](int count) {
        // Goes on from the last poster shown, so showTo(20) after showTo(10) adds ten more and not
        // twenty.
        for (; shown < count; ++shown) {
            const std::string name = "poster" + std::to_string(shown) + ".png";
            savePng({656, 434, std::vector<uint8_t>(size_t{4 * 656 * 434}, 200)}, files::writable() + name);
            photo->setAddress(name);
            game.steps(2);
            app::draw();
            EXPECT_TRUE(photo->picture().empty()) << name;
        }
        return double(cardMemory());
    };
    const double early = showTo(10);
    // One poster takes 656 * 434 * 4 = 1138816 bytes, so even a single one too many would go
    // beyond the 1e6 allowed here.
    EXPECT_NEAR(showTo(20), early, 1e6); // less than one
}

} // namespace
