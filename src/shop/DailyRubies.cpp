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
    const Picture pictures[] = {
        {"popup/pop_small.webp", {191, 420}, -1000},
        {"sprite/%s/pop_title_dailyruby.webp", {327, 397}, -900},
        {mCount == ADay ? "sprite/%s/shop4_01_a.webp" : "sprite/%s/shop4_01_b.webp",
         {221, 334},
         -900,
         {0, 1},
         0.96f},
    };
    addPictures(pictures);
    addNumber(mCount, {462, 196},
              {.digits = "numimg/num_b_on_%d.webp",
               .pitch = 14,
               .before = "numimg/num_b_on_x.webp",
               .signPitch = 16},
              -700);
    constexpr Color Blue{0, 133, 192};
    const int days = ClsProfile::get().mDailyRubyDays;
    addText(formatText(localized("MAIN_MENU_CPP_TEXT55"), days), {427, 277}, {.color = Blue}, -700);
    addText(std::to_string(days * ADay), {517, 277}, {.color = Blue}, -700);
    addButtons(MenuTag::DailyRubies, buttons);
    return true;
}
