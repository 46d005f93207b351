/*
 * Tells how many rubies the daily package has brought now, and how many days and rubies are still
 * to come.
 */
#include "shop/DailyRubies.h"

#include "core/ClsProfile.h"
#include "core/words/Everywhere.h"
#include "core/words/Shop.h"

namespace {

constexpr int ADay = 12;

const Button buttons[] = {
    {Tag::Close, "effect/sprite/bt_x.png", {558, 416}, Press::Close},
    {Tag::Ok, "sprite/%s/bt_ok.png", {319, 123}},
};

} // namespace

bool DailyRubies::init() {
    if (!Popup::init())
        return false;
    // Only a count of exactly 12 gets the first picture; any other gets the second.
    const Picture pictures[] = {
        {"popup/pop_small.webp", {191, 420}, -1000},
        {"sprite/%s/pop_title_dailyruby.webp", {327, 397}, -900},
        {mCount == ADay ? "sprite/%s/shop4_01_a.webp" : "sprite/%s/shop4_01_b.webp", {211, 337}, -900},
    };
    addPictures(pictures);
    addNumber(mCount, {449, 193}, {.digits = "numimg/num_b_on_%d.webp", .pitch = 14}, -700);
    constexpr TextStyle blue{.size = 18, .color = {0, 133, 192}};
    // The rubies to come are reckoned at 12 a day, whatever mCount is: 5 days left show 60.
    const int days = ClsProfile::get().mDailyRubyDays;
    addText(formatText(localized("MAIN_MENU_CPP_TEXT55"), days), {438, 278}, blue, -800);
    addText(std::to_string(days * ADay), {543, 278}, blue, -800);
    addButtons(MenuTag::DailyRubies, buttons);
    return true;
}
