/*
 * Opens each room in a game of its own, does there what a player would do and reads the texts on
 * the screen afterwards. Every case names one text that must be there and one that mustn't: a
 * single stroke in the scratch room has to show "20%" and not "100%".
 */
#include "lab/Showcase.h"
#include "tests/Playing.h"

TEST(Showcase, EveryRoomAnswersThePlayer) {
    const struct {
        NodePtr (*room)();
        std::function<void(Game &)> walk;
        const char *seen, *gone;
    } cases[] = {
        {harbour, [](Game &game) { game.press("刮刮樂"); }, "再刮一次", "好友名單"},
        {popupRoom, [](Game &game) { game.press("公告, ok"); }, "說了：2300", "親愛的船長"},
        {popupRoom, [](Game &game) { game.press("重新連線, back"); }, "重新連線", "說了：9001"},
        {popupRoom, [](Game &game) { game.press("新手教學, 歡迎上船"); }, "找到就點下去", "歡迎上船"},
        {listRoom, [](Game &game) { game.press("送藥水", 2); }, "已送出", "五百隻"},
        {listRoom, [](Game &game) { game.press("最後面"); }, "500", "貪吃的海龜"},
        {typingRoom, [](Game &game) { game.press("打字").type("出海囉！"); }, "出海囉！", "你想說什麼呢？"},
        {scratchRoom, [](Game &game) { game.drag({100, 100}, {460, 100}); }, "20%", "100%"},
        {gaugeRoom, [](Game &game) { game.press("chest, chest"); }, "14960", "12480"},
        {textRoom, [](Game &game) { game.press("別的故事"); }, "READY GO!", "阿鷗說"},
        {phoneRoom, [](Game &game) { game.press("好友").seconds(1); }, "好友都到齊囉！", "按一按"},
    };
    for (const auto &c : cases) {
        Game game;
        game.open(c.room()).settle(1);
        c.walk(game);
        // Popups and animations started by the walk get time to finish before the texts are
        // judged.
        game.settle(3);
        EXPECT_TRUE(game.sees(c.seen)) << c.seen << " in: " << game.text();
        EXPECT_FALSE(game.sees(c.gone)) << c.gone << " in: " << game.text();
    }
}
