#include "core/ui/Congratulation.h"

#include "core/Modes.h"
#include "core/ui/Celebration.h"
#include "engine/SceneFile.h"

#include <algorithm>
#include <iterator>

namespace {

const Picture pictures[] = {
    {"popup/pop_small.webp", {191, 420}, -1000},
    {"sprite/%s/pop_title_notice.webp", {366, 401}, -900},
};

const Button buttons[] = {
    {Tag::Close2, "effect/sprite/bt_x.png", {558, 415}, Press::Close},
    {Tag::Ok2, "sprite/%s/bt_ok.png", {317, 123}},
};

constexpr struct {
    int goods;
    std::string_view picture;
} arts[] = {
    {Goods::Coins, "gallery/gallary_reward4.webp"},
    {Goods::Rubies, "quest/gallary_reward5.webp"},
    {Goods::Shells, "roulette/pop_item_potion.png"},
    {Goods::Keys, "roulette/pop_item_key.png"},
};

constexpr std::string_view Times = "quest/gallary_reward5x.webp";

class Congratulation : public Celebration {
public:
    Congratulation(Prize prize, std::function<void()> closed)
        : mPrize(std::move(prize))
        , mClosed(std::move(closed)) {
        mFanfare = {Sound::Success};
    }

private:
    bool init() override {
        if (!Celebration::init())
            return false;
        addPictures(pictures);
        playScene(board(), "ccbi/congratulation.ccbi", "congratulation", {398, 236}, {.z = -800});
        addPicture({mPrize.heading, {400, 303}, -700, {0.5f, 0.5f}});
        if (!mPrize.title.empty())
            addText(mPrize.title, {400, 304}, {180, 26}, 15, -600);
        showThings();
        addText(mPrize.text, {400, 160}, {370, 60}, 17, -600);
        addButtons(MenuTag::Message, buttons);
        return true;
    }

    // Side by side around the middle, each as wide as its number needs.
    void showThings() {
        const auto count = float(mPrize.things.size());
        const float scale = count > 1 ? 0.8f : 1, pitch = 150;
        float x = 400 - pitch * (count - 1) / 2;
        for (const Prize::Thing &thing : mPrize.things) {
            const auto *const art =
                std::ranges::find(arts, thing.goods, &std::decay_t<decltype(*arts)>::goods);
            if (art != std::end(arts))
                show(art->picture, thing.count, x, scale);
            x += pitch;
        }
    }

    void show(std::string_view picture, int count, float middle, float scale) {
        constexpr float y = 240, gap = 7, digit = 15;
        const float digits = digit * float(std::to_string(count).size()) + 6;
        const Ptr<Sprite> thing = addPicture({picture, {}, -700, {0, 0.5f}, scale});
        const Ptr<Sprite> times = addPicture({Times, {}, -700, {0, 0.5f}});
        const float width = thing->size.width * scale + gap + times->size.width + gap + digits;
        thing->position = {middle - width / 2, y};
        times->position = {thing->position.x + thing->size.width * scale + gap, y - 4};
        addNumber(count, {times->position.x + times->size.width + gap, y + 9},
                  {.digits = "numimg/num_key_%d.webp", .pitch = digit}, -700);
    }

    void menuClicked(int) override { close(); }
    void moveScene(int) override {
        if (mClosed)
            mClosed();
    }

    const Prize mPrize;
    const std::function<void()> mClosed;
};

} // namespace

void congratulate(const Prize &prize, std::function<void()> closed) {
    showPopup(create<Congratulation>(prize, std::move(closed)));
}
