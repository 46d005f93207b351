/*
 * Turns small books of scenes into the text the game gets and compares it, or the complaints, with
 * what is expected. Text goes in through add, written() gives the finished scenes by name, and
 * faults is looked at after that call, when both steps have had their chance to complain. The last
 * test leaves the book aside and asks Worked directly for the value of bracketed sums.
 */
#include "painter/Scenes.h"

#include "painter/ScenesMath.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::HasSubstr;

// Templates and repeats must be gone from the result, with one space of indent for each level.
// Defaults may build on one another: a length of 1 makes deep 0.25 and far 0.5, and far=3 from the
// caller leaves deep alone. A group stays only where it has something to say, such as turn 5.
// Angles are in degrees, so i*90 gives 10, 0 and -10, and brackets inside quoted words stay as
// they are.
TEST(Scenes, AreWrittenOutForTheGame) {
    const struct {
        const char *book, *scene;
    } cases[] = {
        // The first part may stand on the scene's own line; tracks may stand on lines of their own.
        {"a touch .2 ends picture x.png light\n  picture y.png\n    scale 2\n    fade 0\n    picture z.png",
         "sequence touch .2 ends\npicture x.png light\npicture y.png scale 2 fade 0\n picture z.png\n"},
        {"template dip picture\n  picture (picture) scale .9\na s 1 ends dip x.png",
         "sequence s 1 ends\npicture x.png scale .9\n"},
        {"template dip picture deep=(length/4) far=(deep*2)\n  picture (picture) at (far),(deep)\n"
         "a s 1 ends\n  dip x.png\n  dip y.png far=3 turn 5",
         "sequence s 1 ends\npicture x.png at 0.5,0.25\ngroup turn 5\n picture y.png at 3,0.25\n"},
        {"a s 1 loops\n  repeat i 3\n    picture x(i).png at (10*cos(i*90)),0",
         "sequence s 1 loops\npicture x0.png at 10,0\npicture x1.png at 0,0\npicture x2.png at -10,0\n"},
        // What stands under a template comes where it has room for it, also through several of them.
        {"template bob\n  group at 0,5\n    inside\ntemplate swim\n  bob\n    inside\n"
         "a s 1 loops\n  swim\n    picture x.png",
         "sequence s 1 loops\ngroup at 0,5\n picture x.png\n"},
        {"a s 1 ends picture x.png tint 0:#102030 .5:leaf 1:sun.light",
         "sequence s 1 ends\npicture x.png tint 0:#102030 .5:#5CBF2F 1:#FFE873\n"},
        {"a s 1 ends words 「(2+2) 好」 size 0,20", "sequence s 1 ends\nwords 「(2+2) 好」 size 0,20\n"},
    };
    for (const auto &c : cases) {
        // Each case needs a book of its own, as nearly all of them call their scene a, and a name
        // that comes twice is a fault.
        painter::SceneBook book;
        book.add(c.book, "x.txt");
        EXPECT_EQ(book.written()["a"], c.scene);
        EXPECT_THAT(book.faults, ElementsAre()) << c.book;
    }
}

// The name makes two scenes; {} repeats the scene's own value, and {1..2} is paired with them by
// position. So bt_buy, the second, gets buy_2.png and no other picture.
TEST(Scenes, OneLineStandsForMany) {
    painter::SceneBook book;
    book.add("bt_{ok,buy} touch .2 ends picture {}_{1..2}.png", "x.txt");
    EXPECT_EQ(book.written()["bt_buy"], "sequence touch .2 ends\npicture buy_2.png\n");
}

// Comment lines and empty lines count, so the number is the one seen in an editor. A fault inside
// a template names the template's line with the scene in brackets, but a missing or needless
// argument names the line of the call. Exactly one fault is expected each time, even where a
// repeat passes the same bad line twice.
TEST(Scenes, FaultsNameTheirLine) {
    const struct {
        const char *book, *fault;
    } cases[] = {
        {"a s 1 ends\n  picture x.png loud", "x.txt:2: what is \"loud\"?"},
        {"a s 1 ends\n  # tracks\n  picture x.png\n    fade 0\n    scale big", "x.txt:5: a track is empty"},
        {"a s 1 ends\n  repeat i 2\n    picture x.png\n    picture y.png",
         "x.txt:4: there is no picture y.png"},
        {"template dip\n  group size 5\na s 1 ends\n  dip", "x.txt:2: two numbers are missing at \"5\" (a)"},
        {"a s 1 ends\n  sound 0 x.mp3\n    picture x.png", "x.txt:2: it stands too deep"},
        {"a s 1 end", "x.txt:1: a sequence ends, loops or stays"},
        {"\ntemplate dip picture\n  picture (picture)\na s 1 ends\n  dip", "x.txt:5: dip needs its picture"},
        {"template dip\n  group\na s 1 ends\n  dip x.png", "x.txt:4: dip has no place for \"x.png\""},
        {"a s 1 ends\n  picture x.png at (wide),0", "x.txt:2: can't work out \"wide\""},
        {"a s 1 ends\n  picture x.png tint grass", "x.txt:2: "},
        {"template me\n  me\na s 1 ends\n  me", "templates call one another without end"},
        {"a s 1 ends\na s 1 ends", "x.txt:2: a stands there twice"},
    };
    for (const auto &c : cases) {
        painter::SceneBook book;
        // With this list given, a picture that isn't in it is a fault, as y.png is.
        book.pictures = {"x.png"};
        book.add(c.book, "x.txt");
        book.written();
        EXPECT_THAT(book.faults, ElementsAre(HasSubstr(c.fault))) << c.book;
    }
}

// Names are filled in before the sum is done: with size 40, ((size+2)*-.5) is 42 * -0.5 = -21.
// Minus works from the left, 10-2-3 being 5, and results are cut to three decimals.
TEST(Scenes, WorksOutWhatStandsInBrackets) {
    painter::Worked worked(7);
    const painter::Worked::Names names{{"size", "40"}, {"name", "x.png"}};
    const struct {
        const char *line, *result;
    } cases[] = {
        {"(size/2),(-size)", "20,-40"},
        {"(2+3*4) (10-2-3) (7%4)", "14 5 3"},
        {"((size+2)*-.5)", "-21"},
        {"fx/(name)", "fx/x.png"},
        {"(floor(sin(90)*2.7))", "2"},
        {"(1/3)", "0.333"},
        {"(any(5,5))", "5"},
    };
    for (const auto &c : cases)
        EXPECT_EQ(worked.outAll(c.line, names), c.result) << c.line;
}
