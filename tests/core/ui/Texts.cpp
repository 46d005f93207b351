#include "tests/Playing.h"

#include "core/DataFiles.h"
#include "core/Localized.h"
#include "engine/Label.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace {

// With a long name and a large number in it.
Ptr<Label> written(const std::string &text, Size box, float size) {
    const std::string full = text.find("%s") < text.find("%d") ? formatText(text, "愛吃冰的企鵝", 1210, 1210)
                                                               : formatText(text, 1210, "愛吃冰的企鵝", 1210);
    return create<Label>(full, TextStyle{.size = size, .box = box});
}

bool fits(const Label &label) {
    return label.textSize().width <= label.style().box.width &&
           label.textSize().height <= label.style().box.height;
}

// What the message popups show, and who asks before something is sent.
TEST(Texts, OfMessagesKeepTheirLines) {
    const struct {
        const char *keys; // begin like this
        Size box;
    } cases[] = {
        {"NETWORK_ERR_MSG", {200, 190}},
        {"KAKAO_INVITE_ERR", {210, 190}},
        {"SEND_MESSAGE_ERR", {210, 190}},
        {"PURCHARGE_", {210, 190}},
        {"DOWNLOAD_SHORTAGE", {210, 190}},
        {"GAME_END", {210, 190}},
        {"CONFIG_CPP_TEXT5", {210, 190}},
        {"NOTICE_CPP_TEXT8", {210, 190}},
        {"NOTICE_CPP_TEXT9", {210, 190}},
        {"MAIN_MENU_CPP_TEXT20", {210, 190}},
        {"MAIN_MENU_CPP_TEXT21", {210, 190}},
        {"MAIN_MENU_CPP_TEXT22", {210, 190}},
        {"FRIEDN_INFO", {200, 104}},
        {"SEND_MESSAGE1", {200, 104}},
        {"SEND_MESSAGE2", {200, 104}},
        {"SEND_MESSAGE4", {200, 104}},
        {"ASK_HELP", {200, 104}},
        {"MAILBOX_CPP", {210, 190}},
    };
    std::ifstream table(GAME_ASSETS_FOLDER "/texts.tsv");
    int seen = 0;
    for (std::string line; std::getline(table, line);) {
        const std::string key = line.substr(0, line.find('\t'));
        for (const auto &c : cases)
            if (key.starts_with(c.keys)) {
                const std::string text = localized(key);
                const Ptr<Label> label = written(text, c.box, 17);
                const Ptr<Label> free = written(text, {}, 17);
                EXPECT_TRUE(fits(*label)) << key << ' ' << text;
                EXPECT_EQ(label->textSize().height, free->textSize().height) << key << ' ' << label->text();
                ++seen;
                break;
            }
    }
    EXPECT_GT(seen, 60);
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
                    EXPECT_TRUE(fits(*written(text, {340, 80}, 16))) << file << ' ' << text;
                    seen += !text.empty();
                }
        EXPECT_GT(seen, 0) << file;
    }
}

} // namespace
