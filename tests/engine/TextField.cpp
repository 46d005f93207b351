/*
 * Drives a TextField through the global input functions, as a keyboard and a finger would, and
 * compares its text and the order of its callbacks with a table. Each case gets a new scene with
 * an open field and ends with a reset of the director, because the scene and the field being typed
 * into are shared state. The callbacks append their names to one string, so a missing, doubled or
 * misplaced one shows.
 */
#include "engine/TextField.h"

#include "engine/Files.h"
#include "engine/Input.h"
#include "tests/Folders.h"

#include <gtest/gtest.h>

TEST(TextField, WritesWhatIsTypedAndTellsOfIt) {
    files::setPackage(packageFolder);
    const struct {
        const char *what;
        void (*play)(TextField &);
        // The text at the end, and the names of the callbacks in the order they came, parted by
        // spaces.
        const char *text, *told;
    } cases[] = {
        {"counts characters, not bytes",
         [](TextField &) {
             // The field takes five characters: two here and four in the next call make six, so
             // the "a" is dropped, though the five kept are already 15 bytes.
             textTyped("大海");
             textTyped("找找看a");
         },
         "大海找找看", "began changed changed"},
        {"erases whole characters",
         [](TextField &) {
             // One change for typing and two for erasing. The third erasure finds no text and
             // tells nothing.
             textTyped("a海");
             textErased();
             textErased();
             textErased();
         },
         "", "began changed changed changed"},
        {"what is being composed is no text yet",
         [](TextField &) {
             // Only textTyped() counts as a change; composing, or giving it up with an empty
             // string, tells nothing.
             textComposed("ㄏㄞ");
             textComposed("海");
             textTyped("海");
             textComposed("ㄒ");
             textComposed("");
         },
         "海", "began changed"},
        {"but stays when the keyboard goes",
         [](TextField &field) {
             // Closing takes over what was being composed, so "changed" comes before "ended".
             textComposed("海");
             field.closeKeyboard();
             textTyped("nobody listens");
         },
         "海", "began changed ended"},
        {"the return key", [](TextField &) { textFinished(); }, "", "began ended returned"},
        {"also one that comes as text", [](TextField &) { textTyped("ok\n"); }, "ok",
         "began changed ended returned"},
        {"the back key closes the keyboard only",
         [](TextField &) {
             // The second press finds the keyboard closed and must not tell of another end.
             backKey();
             backKey();
         },
         "", "began ended"},
        {"a tap puts the cursor between two characters",
         [](TextField &) {
             // The tap lands behind the first character: "大的海看" after typing, then the two
             // erasures take "的" and "大" and leave "海看".
             textTyped("大海看");
             touchDown(0, {11, 20});
             touchUp(0, {20, 20});
             textTyped("的");
             textErased();
             textErased();
         },
         "海看", "began changed changed changed changed"},
        {"a tap beside it closes the keyboard, one into it opens it",
         [](TextField &) {
             // The field covers 200 by 40 from the corner of the scene, so the first tap misses it
             // and the second hits.
             touchDown(0, {700, 400});
             touchUp(0, {700, 400});
             touchDown(0, {50, 20});
             touchUp(0, {50, 20});
         },
         "", "began ended began"},
        {"so does a popup over it",
         [](TextField &field) {
             const Ptr<Layer> popup = create<Layer>();
             popup->covering = true;
             field.parent()->add(popup);
             // The popup takes effect with a step, which is why one is needed before typing.
             director().step();
             textTyped("secret");
         },
         "", "began ended"},
        {"and leaving the screen", [](TextField &field) { field.removeFromParent(); }, "", "began ended"},
    };
    for (const auto &c : cases) {
        const NodePtr scene = create();
        // Aligned left, so that the place of a tap tells which characters it falls between.
        const Ptr<TextField> field = create<TextField>(Size{200, 40}, TextStyle{.align = Align::Left}, 5);
        scene->add(field);
        director().replaceScene(scene);
        director().step();

        std::string told;
        const auto tell = [&](const char *what) {
            return [&told, what] { told += (told.empty() ? "" : " ") + std::string(what); };
        };
        // Changes the field from within its own callback; if that opened the keyboard a second
        // time, "began" would be told twice.
        field->began = [&, began = tell("began")] {
            began();
            field->setText(""); // must not begin anew
            field->openKeyboard();
        };
        field->changed = tell("changed");
        field->ended = tell("ended");
        field->returned = tell("returned");
        field->openKeyboard();
        c.play(*field);
        EXPECT_EQ(field->text(), c.text) << c.what;
        EXPECT_EQ(told, c.told) << c.what;
        director().reset();
    }
}

TEST(TextField, LeavesTheKeyboardWhenItWasNeverShown) {
    files::setPackage(packageFolder);
    // The field is held by a temporary and is in no scene, so the step must leave no field being
    // typed into.
    create<TextField>(Size{200, 40}, TextStyle{}, 5)->openKeyboard();
    director().step();
    textTyped("nobody listens");
    EXPECT_FALSE(typingField());
    director().reset();
}
