/*
 * Shows progress bars, straight and radial, and a number put together from pictures of digits.
 * init() lays each bar over its ground picture, and addBar collects them in mBars, through which
 * three buttons set them moving. The chest adds to mCoins and has showCoins build the number anew.
 */
#include "engine/Action.h"
#include "engine/Chance.h"
#include "engine/ProgressBar.h"
#include "lab/Board.h"
#include "lab/Showcase.h"

#include <string>
#include <vector>

namespace {

constexpr int CoinsAChest = 1240;

class GaugeRoom : public RoomPage {
public:
    GaugeRoom()
        : RoomPage("進度") {}

private:
    bool init() override {
        if (!RoomPage::init())
            return false;
        const struct {
            const char *ground, *bar;
            Vec2 place;
        } straight[] = {
            {"connect/connect_g_base.webp", "connect/connect_g.webp", {250, 360}},
            {"result/ranking_result_gb.webp", "result/ranking_result_g.webp", {160, 310}},
            {"ui/ob_guage_bg.webp", "ui/ob_guage1.webp", {330, 310}},
            {"ui/ob_guage_bg.webp", "ui/ob_guage2.webp", {430, 310}},
            {"top_level_base.png", "top_level_g.png", {140, 262}},
            {"connect/connect_g_base.webp", "connect/connect_hollo_bar.webp", {250, 214}},
        };
        for (const auto &[ground, bar, place] : straight) {
            picture(ground, place);
            addBar(bar, place, ProgressBar::Straight);
        }
        for (int i = 0; i < 4; ++i) {
            static const char *const items[] = {"btn_activeitem_1.png", "btn_activeitem_2.png",
                                                "btn_activeitem_3.png", "btn_activeitem_6.png"};
            const Vec2 place{530 + 70.0f * i, 340};
            picture(items[i], place);
            addBar("playitem_alpha.png", place, ProgressBar::Radial);
        }
        button("leaf", "裝滿", {140, 110}, [this] { fill(0, 100); });
        button("coral", "倒光", {300, 110}, [this] { fill(100, 0); });
        button("sea", "隨便", {460, 110}, [this] {
            // Each bar starts from where it stands, while fill() gives them all the same start.
            for (const auto &bar : mBars)
                bar->run(progressTo(0.4f, bar->percent, float(chance(0, 100))));
        });

        picture("top_coin.png", {640, 240});
        showCoins();
        button("effect/sprite/event_luckybox_2.png", {640, 140}, [this] {
            mCoins += CoinsAChest;
            showCoins();
        })->name = "chest";
        // Comes after the bars are made, as it reaches just those in mBars.
        fill(0, 100);
        return true;
    }

    void addBar(const char *name, Vec2 place, ProgressBar::Kind kind) {
        const Ptr<ProgressBar> bar = create<ProgressBar>(name, kind);
        bar->position = place;
        add(bar, 1);
        mBars.push_back(bar);
    }

    void fill(float from, float to) {
        // Each bar takes 0.15 seconds longer than the one before, in the order of mBars: the first
        // 0.75, the tenth 2.1.
        float seconds = 0.6f;
        for (const auto &bar : mBars)
            bar->run(progressTo(seconds += 0.15f, from, to));
    }

    // The number, picture by picture, with its thousands mark.
    void showCoins() {
        constexpr int CoinTag = 70;
        constexpr float Pitch = 12;
        // The old row goes first, or the new number would lie over it.
        removeChild(CoinTag);
        const NodePtr row = create();
        const std::string digits = std::to_string(mCoins);
        // Where the next picture goes. It runs to the left from 0, so the last digit keeps its
        // place however long the number gets.
        float right = 0;
        // Tests before it counts down, since an unsigned i cannot fall below 0 to end the loop.
        for (size_t i = digits.size(); i-- > 0;) {
            const Ptr<Sprite> digit = create<Sprite>("numimg/num_main_money" + digits.substr(i, 1) + ".webp");
            digit->position = {right, 0};
            row->add(digit);
            right -= Pitch;
            // A mark follows three digits from the right, unless no digit is left: 12480 has 0, 8
            // and 4 at 0, -12 and -24, the mark at -30, then 2 at -42 and 1 at -54.
            if (i > 0 && (digits.size() - i) % 3 == 0) {
                const Ptr<Sprite> mark = create<Sprite>("numimg/num_main_money_r.webp");
                mark->position = {right + 6, 0};
                row->add(mark);
                right -= Pitch / 2;
            }
        }
        row->position = {705, 241};
        add(row, 2, CoinTag);
    }

    std::vector<Ptr<ProgressBar>> mBars;
    // Must not be negative: showCoins makes a picture's name of each character, so a minus sign
    // would be taken for a digit.
    int mCoins = 12480;
};

} // namespace

NodePtr gaugeRoom() {
    return create<GaugeRoom>();
}
