/*
 * Runs a wheel whose slots hold pieces of one picture, and settles what a turn brings.
 * choosePieces deals the slots and may fix a target, begin turns the wheel, stopped notes the
 * piece and asks the server, and answered keeps the tally of fruitless turns and opens one of two
 * popups. mTarget links these steps; at -1 it leaves the slot to chance. The popups report back
 * through callbacks: one leads to the gallery page, the other there too or to a further, paid
 * turn.
 */
#include "shop/RouletteScene.h"

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/Prices.h"
#include "core/state/Gallery.h"
#include "core/ui/Popup.h"
#include "core/ui/Shortage.h"
#include "core/words/Everywhere.h"
#include "core/words/Gallery.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "engine/Files.h"

#include <algorithm>
#include <cmath>
#include <span>

namespace {

constexpr int Sure = 100, OldPieceAdds = 50; // per cent

// The tally lies in the saved data, so it carries over from one visit to the next. Each old piece
// adds 50: 0, 50, 100, and at 100 a new piece is due.
bool newPieceIsDue() {
    return ClsSharedPreferences::get().getRouletteNewPercent() >= Sure;
}

// On white paper, cut out a little wider: what lies turned needs a soft edge.
Image sticker(const Image &picture, int rim) {
    Image paper{picture.width + 2 * rim, picture.height + 2 * rim, {}};
    // Opaque white to begin with, so beyond the picture's edge the colour is right already and
    // only the alpha has to be written.
    paper.pixels.resize(size_t(paper.width) * paper.height * 4, 255);
    const auto inkAt = [&](int x, int y) {
        const bool inside = x >= 0 && y >= 0 && x < picture.width && y < picture.height;
        return inside ? &picture.pixels[(size_t(y) * picture.width + x) * 4] : nullptr;
    };
    uint8_t *pixel = paper.pixels.data();
    for (int y = -rim; y < picture.height + rim; ++y)
        for (int x = -rim; x < picture.width + rim; ++x, pixel += 4) {
            // The strongest alpha that ink within reach lends: full up to rim - 1 pixels away,
            // then falling to nothing at rim. With rim 5, opaque ink 2 aside and 4 down is about
            // 4.47 away and gives 134.
            float cover = 0;
            for (int down = -rim; down <= rim; ++down)
                for (int aside = -rim; aside <= rim; ++aside)
                    if (const uint8_t *near = inkAt(x + aside, y + down))
                        cover =
                            std::max(cover, float(near[3]) *
                                                std::clamp(float(rim) - std::hypot(float(aside), float(down)),
                                                           0.0f, 1.0f));
            const uint8_t *ink = inkAt(x, y);
            // Half clear ink is mixed with the white beneath: a channel of 55 at alpha 128 becomes
            // 255 - 200 * 128 / 255 = 155.
            for (int i = 0; ink && i < 3; ++i)
                pixel[i] = uint8_t(255 - (255 - ink[i]) * ink[3] / 255);
            pixel[3] = uint8_t(cover);
        }
    return paper;
}

Ptr<Sprite> pieceSprite(const GalleryPicture &picture, int piece, float side) {
    const auto fit = [side](const Ptr<Sprite> &sprite) {
        const float scale = side / std::max(sprite->size.width, sprite->size.height);
        sprite->scale = {scale, scale};
        return sprite;
    };
    // They come in packs, which may still be on their way.
    const std::string file = files::find(picture.file(piece));
    if (file.empty())
        return fit(create<Sprite>("effect/sprite/result_puzzle.png"));
    // Two pixels a point, as all that is painted.
    const Rect place = picture.place(piece);
    // Shrinks but never enlarges. A piece of 320 by 200 for a side of 80 is halved to 160 by 100,
    // and with the rim round it the frame is 170 by 110.
    const float shrinks = std::min(1.0f, 2 * side / std::max(place.width, place.height));
    const int width = int(place.width * shrinks), height = int(place.height * shrinks), rim = 5;
    const float wide = float(width + 2 * rim), high = float(height + 2 * rim);
    // Holds its numbers by value, so it doesn't lean on this call's locals. The size given below
    // must be that of what sticker makes, rim included.
    const auto change = [=](const Image &all) { return sticker(shrink(all, width, height), rim); };
    return fit(create<Sprite>(
        Frame{Texture::changedFile(file, change, {int(wide), int(high)}), {0, 0, wide, high}, {wide, high}}));
}

// ---- what the wheel has brought

class NewPiecePopup : public Popup {
public:
    NewPiecePopup(Ptr<Sprite> piece, std::function<void()> closed)
        : mPiece(std::move(piece))
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        mCover = "timebouns/timebonus_bg.webp";
        if (!Popup::init())
            return false;
        playScene(board(), "ccbi/puzzle_get_effect.ccbi", "puzzle_effect", {400, 240}, {.z = -900});
        playScene(board(), inLanguage("ccbi/%s/puzzle_get_new.ccbi"), "puzzle_notice", {400, 383.5f},
                  {.z = -800, .stays = true});
        mPiece->position = {400, 240};
        board().add(mPiece, -700);
        const Button buttons[] = {{Tag::Close2, "effect/sprite/bt_x.png", {745, 478}, Press::Close},
                                  {Tag::Ok2, "sprite/%s/bt_ok.png", {321, 115}}};
        addButtons(MenuTag::WheelMessage, buttons);
        mSounds = {Sound::PieceWon, Sound::Success};
        return true;
    }
    // Both buttons mean the same here, so the tag is dropped.
    void menuClicked(int) override { close(); }
    void moveScene(int) override { mClosed(); }

    const Ptr<Sprite> mPiece;
    const std::function<void()> mClosed;
};

// Hands the tag that it was closed with to the scene, which decides what follows. A further turn
// is requested from here, while the popup is still open.
class OldPiecePopup : public Popup {
public:
    OldPiecePopup(Ptr<Sprite> piece, std::function<void(int)> closed)
        : mPiece(std::move(piece))
        , mClosed(std::move(closed)) {}

private:
    bool init() override {
        if (!Popup::init())
            return false;
        letBeRead();
        const Picture pictures[] = {
            {"popup/pop_small.webp", {191, 421}, -1000},
            {"sprite/%s/pop_title_notice.webp", {366, 402}, -900},
            {"roulette/puzzle_pop_2.webp", {325, 325}, -800},
            {"sprite/%s/puzzle_pop_bonus.png", {431, 64}, 1},
        };
        addPictures(pictures);
        mPiece->position = {401, 252};
        board().add(mPiece, -700);
        addText(localized("ROULETTE_CPP_TEXT1"), {400, 153}, {360, 50}, 16, -700);
        const Button buttons[] = {{Tag::MessageOk, "sprite/%s/bt_ok.png", {213, 126}, Press::Close},
                                  {Tag::MessageClose, "effect/sprite/bt_x.png", {558, 417}, Press::Close},
                                  {Tag::SpinAgain, "sprite/%s/bt_puzzle_again.png", {389, 126}}};
        addButtons(MenuTag::WheelMessage, buttons);
        layOn(Tag::SpinAgain,
              *addNumber(Price::SpinAgain, {446, 106}, {.digits = "numimg/num_rank_%d.webp", .pitch = 16}));
        mSounds = {Sound::NoPiece, Sound::Fail};
        return true;
    }
    void menuClicked(int tag) override {
        if (tag != Tag::SpinAgain)
            return close(tag);
        // Counted here first, so that a turn the player can't pay for sends no request.
        if (ClsPublic::get().mRubyCount < Price::SpinAgain)
            return tellShortage(ShopTab::Rubies);
        request(Cmd::GallerySpin);
    }
    void answered(int, bool ok) override {
        // Only a granted turn closes the popup. After a refusal it stays, and the player can
        // choose again.
        if (ok)
            close(Tag::SpinAgain);
    }
    void moveScene(int tag) override { mClosed(tag); }

    const Ptr<Sprite> mPiece;
    const std::function<void(int)> mClosed;
};

} // namespace

bool RouletteScene::init() {
    if (!WheelScene::init())
        return false;
    choosePieces();
    return true;
}

// Eight pieces, none of them twice unless the picture has fewer. When the time has come for a new one, it is
// among them, and the next turn rests there.
void RouletteScene::choosePieces() {
    const int count = mPicture.pieces();
    for (int slot = 0; slot < WheelSlots; ++slot) {
        const auto dealt = std::span(mPieces).first(size_t(slot));
        int piece = ClsPublic::getRandValue(0, count);
        // Once all pieces are dealt a repeat has to be let in, or this loop would never end. With
        // six pieces, slots 0 to 5 differ and slots 6 and 7 take whatever is drawn.
        while (slot < count && std::ranges::count(dealt, piece))
            piece = ClsPublic::getRandValue(0, count);
        mPieces[size_t(slot)] = piece;
    }

    mTarget = -1;
    if (const int missing = mPicture.firstMissing(); missing != None && newPieceIsDue()) {
        const auto isMissing = [this](int piece) { return !mPicture.has(piece); };
        // Chance may have dealt no missing piece. Then the last slot gives way to one, so the
        // search below is bound to find a slot.
        if (std::ranges::none_of(mPieces, isMissing))
            mPieces.back() = missing;
        mTarget = int(std::ranges::find_if(mPieces, isMissing) - mPieces.begin());
    }
    // thing reads mPieces, so the wheel is filled only when no slot will change any more.
    fill();
}

NodePtr RouletteScene::thing(int slot) {
    constexpr float Side = 80;
    return pieceSprite(mPicture, mPieces[size_t(slot)], Side);
}

void RouletteScene::menuClicked(int tag) {
    if (tag == Tag::Close)
        return toResult();
    begin();
}

// The button goes dark before the wheel moves, so that no second turn starts while one is under
// way.
void RouletteScene::begin() {
    offerTurn(false);
    turn(spinByChance(mTarget));
}

void RouletteScene::offerTurn(bool offered) {
    MenuItem &spin = *button(Tag::Spin);
    spin.setEnabled(offered);
    spin.grey = !offered;
    lightUp(offered);
}

void RouletteScene::stopped(int slot) {
    mTarget = slot; // until the server has agreed: it may have given that piece already
    mPiece = mPieces[size_t(slot)];
    // Judged before the request goes out, so that the answer is handled by what the player had
    // when the wheel stopped.
    mIsNew = !mPicture.has(mPiece);
    // gallery_id is the index plus one, while puzzle_id goes out as it is. mIsPaid is never set
    // back, so after the first paid turn the later ones carry the coins as well.
    request(Cmd::GalleryPiece, {{"gallery_id", mPicture.index + 1},
                                {"puzzle_id", mPiece},
                                {"gain_coin", mIsPaid ? Price::SpinAgainCoins : 0}});
}

void RouletteScene::answered(int, bool ok) {
    // The button is lit again with mTarget still on the slot where the wheel stopped, so another
    // turn asks for the same piece.
    if (!ok)
        return offerTurn(true);
    mTarget = -1;
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    // A new piece starts the tally again at 0, whether it was due or came by chance.
    saved.setRouletteNewPercent(mIsNew ? 0 : saved.getRouletteNewPercent() + OldPieceAdds);
    saved.saveGameData();

    if (mIsNew)
        return showPopup(
            create<NewPiecePopup>(pieceSprite(mPicture, mPiece, 180), [this] { toPage(mPiece); }));
    showPopup(create<OldPiecePopup>(pieceSprite(mPicture, mPiece, 100), [this](int tag) {
        if (tag == Tag::MessageOk)
            return toPage(None);
        // The cross only closes the popup. The wheel's button stays dark, and Close on the wheel
        // leads to the result.
        if (tag != Tag::SpinAgain)
            return;
        mIsPaid = true;
        // Only a due piece calls for a new deal; otherwise the same pieces turn once more, with
        // the slot left to chance.
        if (newPieceIsDue())
            choosePieces();
        begin();
    }));
}

void RouletteScene::toPage(int newPiece) {
    Gallery &gallery = *ClsPublic::get().mGallery;
    // Both fields are set together, to None when nothing new was won, so that no earlier piece
    // stays marked as new.
    gallery.mNewPiecePicture = newPiece == None ? None : mPicture.index;
    gallery.mNewPieceIndex = newPiece;
    toPicture(GalleryCategory::Islands, mPicture.index, [] { toResult(); });
}
