/*
 * Checks that localized texts fit the labels that show them, for the boxes and font sizes of many
 * panels and for the gull's speech bubble. Placeholders get a long name and a large number, the
 * result becomes a Label, and its measured size is compared with the box in its style. The first
 * test takes keys from texts.tsv and looks the texts up through localized, while the second reads
 * them straight from the tutorial tables. Both count what they checked, so a table that yields
 * nothing fails.
 */
#include "tests/Playing.h"

#include "core/DataFiles.h"
#include "core/Localized.h"
#include "engine/Label.h"
#include "tests/Folders.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace {

// With a long name and a large number in it.
Ptr<Label> written(const std::string &text, Size box, float size) {
    // The placeholder that comes first decides the order of the arguments: "%s has %d" takes the
    // name first, "%d for %s" the number. find gives npos, the largest value, for one that isn't
    // there, so a text with only %s still gets the name first, and one with only %d the number.
    const std::string full = text.find("%s") < text.find("%d") ? formatText(text, "愛吃冰的企鵝", 1210, 1210)
                                                               : formatText(text, 1210, "愛吃冰的企鵝", 1210);
    return create<Label>(full, TextStyle{.size = size, .box = box});
}

// Compares with the label's own box, edges included. A label with a default box has nothing to fit
// into, so it isn't meant for this.
bool fits(const Label &label) {
    return label.textSize().width <= label.style().box.width &&
           label.textSize().height <= label.style().box.height;
}

// What the message popups show, who asks before something is sent, and what stands on other panels.
TEST(Texts, KeepTheirLinesInTheirBoxes) {
    // Keys are matched by their beginning and the first matching row wins, so a broader prefix
    // would have to stand below a narrower one. Keys that match no row aren't checked.
    const struct {
        const char *keys; // begin like this
        Size box;
        float size = 17;
    } cases[] = {
        {"NETWORK_ERR_MSG", {200, 124}},
        {"KAKAO_INVITE_ERR", {210, 124}},
        {"SEND_MESSAGE_ERR", {210, 124}},
        {"PURCHARGE_", {210, 124}},
        {"DOWNLOAD_SHORTAGE", {210, 124}},
        {"GAME_END", {210, 124}},
        {"NOTICE_CPP_TEXT8", {210, 124}},
        {"NOTICE_CPP_TEXT9", {210, 124}},
        {"MAIN_MENU_CPP_TEXT20", {210, 124}},
        {"MAIN_MENU_CPP_TEXT21", {210, 124}},
        {"MAIN_MENU_CPP_TEXT22", {210, 124}},
        {"FRIEDN_INFO", {200, 104}},
        {"SEND_MESSAGE1", {200, 104}},
        {"SEND_MESSAGE2", {200, 104}},
        {"SEND_MESSAGE4", {200, 104}},
        {"ASK_HELP", {200, 104}},
        {"MAILBOX_CPP", {200, 180}, 18},
        {"QUICK_ESCAPE", {210, 80}, 18},
        {"COUPON_CPP", {200, 66}, 18},
        {"BONUS_MISSION_COMMENT", {320, 80}},
        {"BONUS_MISSION_SECTION", {320, 30}, 15},
        {"BONUS_MISSION_NOTICE", {400, 50}, 18},
        {"SHIP_NEW_OPEN", {370, 60}, 15},
        {"SHIP_FEATURE", {370, 40}, 15},
        {"SHIP_MAXFEATURE", {370, 40}, 15},
        {"GALLERY_CPP", {370, 34}},
        {"INVITE_CPP", {370, 80}},
        {"ROULETTE_CPP", {400, 80}, 16},
        {"NEW_SPECIAL_NOTICE", {300, 80}, 15},
        {"NOTICE_CPP_TEXT4", {350, 180}, 18},
        {"GAME_PUZZLE_COMP", {370, 100}, 18},
        {"GAME_RANKUP", {600, 40}, 22},
        {"GAME_STAGEUP", {600, 40}, 22},
        {"WEEKRANK_RESULT", {200, 30}, 15},
        {"MAIN_MENU_CPP_TEXT10", {200, 180}, 18}, // gifts for a friend
        {"MAIN_MENU_CPP_TEXT11", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT12", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT13", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT14", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT15", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT16", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT17", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT18", {200, 180}, 18},
        {"MAIN_MENU_CPP_TEXT23", {370, 80}, 15},
        {"MAIN_MENU_CPP_TEXT24", {370, 80}, 15},
        {"MAIN_MENU_CPP_TEXT25", {200, 124}, 18}, // asks to rate the game
        {"MAIN_MENU_CPP_TEXT37", {210, 124}, 18}, // how to get there
        {"MAIN_MENU_CPP_TEXT38", {210, 124}, 15}, // the weekly ranking
        {"MAIN_MENU_CPP_TEXT39", {210, 124}, 15},
        {"MAIN_MENU_CPP_TEXT40", {210, 124}, 15},
        {"MAIN_MENU_CPP_TEXT41", {210, 124}, 15},
        {"MAIN_MENU_CPP_TEXT45", {350, 47}, 18}, // boxes
        {"MAIN_MENU_CPP_TEXT48", {200, 105}, 18},
        {"MAIN_MENU_CPP_TEXT49", {300, 28}, 15},
        {"MAIN_MENU_CPP_TEXT53", {210, 124}, 18}, // a chapter is done
        {"MAIN_MENU_CPP_TEXT54", {370, 80}},
    };
    std::ifstream table(assetsFolder + "/texts.tsv");
    int seen = 0;
    for (std::string line; std::getline(table, line);) {
        const std::string key = line.substr(0, line.find('\t'));
        for (const auto &c : cases)
            if (key.starts_with(c.keys)) {
                const std::string text = localized(key);
                const Ptr<Label> label = written(text, c.box, c.size);
                // The same text without a box is the yardstick: a greater height in the box means
                // that its width broke a line.
                const Ptr<Label> free = written(text, {}, c.size);
                EXPECT_TRUE(fits(*label)) << key << ' ' << text;
                EXPECT_EQ(label->textSize().height, free->textSize().height) << key << ' ' << label->text();
                ++seen;
                break;
            }
    }
    // A table that can't be opened gives no lines and leaves seen at 0, which would otherwise
    // pass.
    EXPECT_GT(seen, 150);
}

TEST(Texts, OfTheGullFitHerBubble) {
    for (const char *file :
         {"tutorial_ui_text_table.json", "tutorial_game_text_table.json", "tutorial_game_text_table2.json"}) {
        const Json table = readTable("jsondata/%s/" + std::string(file));
        int seen = 0;
        for (const char *list : {"tutorial_text_table", "tutorial_game_text_table"})
            for (const Json &row : table[list].list())
                for (int step = 1; step <= 20; ++step) {
                    const std::string text = row["step" + std::to_string(step)].text();
                    // There is no unboxed label to compare with here, so extra lines are fine
                    // while they stay within a height of 80.
                    EXPECT_TRUE(fits(*written(text, {340, 80}, 16))) << file << ' ' << text;
                    seen += !text.empty();
                }
        EXPECT_GT(seen, 0) << file;
    }
}

} // namespace
