// The compass card: one more help for one game, which chance decides.

#include "core/ClsPublic.h"
#include "core/ClsSharedPreferences.h"
#include "core/ClsSound.h"
#include "core/Sounds.h"
#include "core/Tables.h"
#include "core/state/Play.h"
#include "core/ui/Tutorial.h"
#include "core/words/Everywhere.h"
#include "core/words/Stage.h"
#include "engine/Action.h"
#include "stage/SelItemLayer.h"
#include "stage/rules/StartItems.h"

#include <algorithm>
#include <utility>

namespace {

constexpr Vec2 Place{652, 220.5f}, Centre{0.5f, 0.5f}, ButtonPlace{583, 174};
constexpr int Numbers = 1000; // that a draw chooses from

// By kind. The save file and the login may name a card of none of them: that is no card.
constexpr const char *icons[] = {nullptr,
                                 nullptr,
                                 nullptr,
                                 "dailyreward/daily_item_coin2.webp",
                                 "effect/sprite/p_item3_pw2.png",
                                 "effect/sprite/p_item1_pw2.png",
                                 "compasscard/card_score.webp",
                                 "dailyreward/daily_item_key.webp",
                                 "effect/sprite/card_easycombo.png"};

const char *turningCard(int world) {
    return world == PlayType::Kelpy     ? "ccbi/card_effect_kelpi.ccbi"
           : world == PlayType::Zambrel ? "ccbi/card_effect_zambrelquin.ccbi"
           : world == PlayType::Tarisa  ? "ccbi/card_effect_tarisa.ccbi"
                                        : "ccbi/card_effect.ccbi";
}

// The first three kinds have no icon, so a row of kind 0, 1 or 2 is no card. A new kind needs its
// own entry in icons, or this reads past the end.
bool isCard(int number) {
    return icons[CompassCards[number].kind];
}

// The four fields change together, so that an id of -1 comes with kind and value -1 and no draws.
// showCard relies on this: it looks at the id alone before it uses kind and value.
void holdCard(int card, int draws) {
    Play &play = *ClsPublic::get().mPlay;
    const bool held = isCard(card);
    play.mCompassCardId = held ? card : -1;
    play.mCompassCardKind = held ? CompassCards[card].kind : -1;
    play.mCompassCardValue = held ? CompassCards[card].value : -1;
    play.mCompassCardState = held ? draws : 0;
}

} // namespace

// One that was drawn, but not played yet, is still held. The login may know of one that this phone doesn't.
void SelItemLayer::restoreCard() {
    const Play &play = *ClsPublic::get().mPlay;
    const int saved = ClsSharedPreferences::get().getCompassCardNum();
    // The card in the save file goes before the one in Play. A held card counts as drawn at least
    // once, so its next price is that of another draw; if neither is a card, holdCard sets the
    // count back to 0.
    holdCard(isCard(saved) ? saved : play.mCompassCardId, std::max(play.mCompassCardState, 1));
}

void SelItemLayer::loadCard(std::string_view base) {
    // The slot is anchored in its middle, but addSale wants an upper left corner: a picture of 140
    // by 200 at (654, 218.5) gives (584, 318.5). The index StartSlots, one past the last item
    // slot, stands for the card's sale.
    const Ptr<Sprite> slot = addPicture({base, {654, 218.5f}, -900, Centre});
    addSale(StartSlots, slot->position + Vec2{-slot->size.width / 2, slot->size.height / 2});
    showCard();
}

void SelItemLayer::hideCard() {
    // The list is emptied before its nodes go, so a second call finds nothing to remove.
    for (const NodePtr &node : std::exchange(mCard, {}))
        node->removeFromParent();
}

void SelItemLayer::showCard() {
    hideCard();
    const Play &play = *ClsPublic::get().mPlay;
    const bool held = play.mCompassCardId != -1;
    // The tag tells the first draw from a later one. The lesson about the card waits for BuyCard,
    // which is there only while no card is held.
    const Button draw[] = {{held ? Tag::DrawCardAgain : Tag::BuyCard,
                            held ? "sprite/%s/btn_card_buy2.png" : "sprite/%s/btn_card_buy.png",
                            ButtonPlace}};
    addButtons(MenuTag::Items, draw);
    // The button must exist before its price is laid on it. It is also the first entry of mCard,
    // so hideCard takes it away together with the card.
    mCard = {button(draw[0].tag)};
    addPrice(draw[0].tag, !held && giftOfStage() ? 0 : priceOfCard(play.mCompassCardState), {668, 162},
             {654, 167});
    if (!held)
        return;
    mCard.push_back(playScene(board(), "ccbi/card_effect2.ccbi", "card", Place, {.z = -850}));
    mCard.push_back(addPicture({icons[play.mCompassCardKind], {654, 258.5f}, -800, Centre}));
    mCard.push_back(addText(
        formatText(localized(PassiveCardMessageKeys[play.mCompassCardKind][0]), play.mCompassCardValue),
        {654, 194}, {146, 50}, 16, -700));
}

// The server is asked first: only its yes turns the card, and a no leaves the old one. It may have been paid
// although nobody could read the answer, so the same card is asked for until the yes comes.
void SelItemLayer::drawCard() {
    Play &play = *ClsPublic::get().mPlay;
    const bool gift = giftOfStage();
    // Too few coins lead to the shop before anything is drawn or sent.
    if (!gift && coinsToSpend() < priceOfCard(play.mCompassCardState))
        return showShop(ShopTab::Coins);

    // This is true while the saved flag is still 0, and for every further draw while a card is
    // held. cardAnswered sets the flag with the first yes.
    const bool better = !ClsSharedPreferences::get().getCompassCardUseFlag() || play.mCompassCardState > 0;
    // A number above 0 is left from a request without a yes, and then the loop is skipped and the
    // same card is sent again. Otherwise it draws until cardFor gives a number above 0.
    while (play.mCompassCardDrawn <= 0)
        play.mCompassCardDrawn = cardFor(ClsPublic::getRandValue(0, Numbers), play.mCompassCardId, better);
    // The count sent includes this draw, while the price checked above belongs to the draws before
    // it: with two draws made, the price is that of 2 and the count is 3.
    request(Cmd::DrawCard,
            {{"is_free", gift}, {"cnt", play.mCompassCardState + 1}, {"cardeff_id", play.mCompassCardDrawn}});
}

void SelItemLayer::cardAnswered(bool ok) {
    // After a no, mCompassCardDrawn keeps its number, and the next drawCard sends it again.
    if (!ok)
        return;
    Play &play = *ClsPublic::get().mPlay;
    // Setting the drawn number to -1 lets the next draw choose afresh. The card is held and saved
    // before the scene starts, so it is not lost if the player leaves while it turns.
    holdCard(std::exchange(play.mCompassCardDrawn, -1), play.mCompassCardState + 1);
    ClsSharedPreferences &saved = ClsSharedPreferences::get();
    saved.setCompassCardNum(play.mCompassCardId);
    saved.setCompassCardUseFlag(1);
    saved.saveGameData();

    // While the card turns there is neither an old card nor a draw button; showCard brings both
    // back at the end. The lesson moves on only then, because its next text is about the new card.
    hideCard();
    ClsSound::playSound(Sound::Card);
    playScene(board(), turningCard(ClsPublic::get().mPlayType), "card", Place,
              {.z = 1000, .onEnd = [this, turned = moving()] {
                   turned();
                   showCard();
                   shineOverCard();
                   if (Tutorial *lessons = tutorial())
                       lessons->next();
               }});
}

void SelItemLayer::shineOverCard() {
    const Ptr<Sprite> light = addPicture({"compasscard/stage_item_br4.webp", {651, 221.5f}, -600, Centre});
    // fadeIn(0) makes the light visible again at once; without it the frames would run unseen
    // after the fade. The light removes itself and so is not kept in mCard.
    light->run(sequence(fadeOut(0.5f), fadeIn(0),
                        frames(0.2f, {"compasscard/stage_item_br1.webp", "compasscard/stage_item_br2.webp",
                                      "compasscard/stage_item_br3.webp"}),
                        removeSelf()));
}
