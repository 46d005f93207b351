#include "core/Steps.h"
#include "core/ui/PopupMessageLayer.h"
#include "core/words/Events.h"
#include "core/words/Everywhere.h"
#include "core/words/Game.h"
#include "core/words/People.h"
#include "core/words/Ships.h"
#include "core/words/Shop.h"
#include "core/words/Stage.h"
#include "core/words/Start.h"

namespace {

constexpr int Any = -1;        // of the state's other steps
constexpr int Stay = -1;       // a tap beside the buttons does nothing
constexpr int Connecting = -2; // all states of connecting and downloading

struct Codes {
    int ok, close, beside;
};

constexpr Codes all(int code) {
    return {code, code, code};
}

struct Row {
    int state, step;
    Codes codes;
};

// clang-format off
constexpr Row rows[] = {
    {State::Login, Step::Message, all(Code::LoginErrorClosed)},
    {State::DailyReward, Step::Message, all(Code::DailyMessageClosed)},
    {State::Map, Step::Message, all(Code::AskToQuit)},
    {State::Map, Step::Message2, all(Code::Quit)},
    {State::Map, Step::Message3, all(Code::AskToQuit)},
    {State::Map, Step::Message4, all(Code::BackToTitle)},
    {State::Map, Step::Message5, all(Code::BackToTitle)},
    {State::Map, Step::Message6, all(Code::PatchLoaded)},
    {State::Mailbox, Step::Message, all(Code::MailMessageClosed)},
    {State::Mailbox, Step::Message2, all(Code::MailMessage2Closed)},
    {State::Mailbox, Step::Message3, all(Code::MailMessage3Closed)},
    {State::Mailbox, Step::Message4, all(Code::ThanksErrorClosed)},
    {State::Settings, Step::MessageBuy, {Code::SettingsMessageClosed, Code::SettingsMessageClosed, Stay}},
    {State::Settings, Step::Message, {Code::SettingsErrorClosed, Code::SettingsErrorClosed, Stay}},
    {State::Shop, Step::MessageShort, {Code::ShortageToRubies, Code::ShortageClosed, Stay}},
    {State::Shop, Step::MessageBuy, {Code::BuyAccepted, Code::BuyRefused, Stay}},
    {State::Shop, Step::Message, all(Code::ShopMessageClosed)},
    {State::Shop, Step::Message2, all(Code::AskMessageClosed)},
    {State::Shop, Step::Message3, all(Code::StoreMessageClosed)},
    {State::Shop, Step::Message4, {Code::PremiumAccepted, Code::PremiumRefused, Code::PremiumRefused}},
    {State::Shop, Step::Message5, all(Code::BuyRefused)},
    {State::Shop, Step::Message6, all(Code::PremiumRefused)},
    {State::Shop, Step::Message7, all(Code::BuyRefused)},
    {State::AskShells, Step::Message2, all(Code::AskMessageClosed)},
    {State::MyInfo, Step::Message, all(Code::MyMessageClosed)},
    {State::FriendInfo, Step::Message, all(Code::FriendMessageClosed)},
    {State::StageInfo, Step::MessageBuy, all(Code::StageErrorClosed)},
    {State::StageInfo, Step::Message, all(Code::StageMessageClosed)},
    {State::StageInfo, Any, all(Code::MessageClosed)},
    {State::ItemChoice, Step::MessageShort, {Code::OpenItemShop, Code::ItemShopRefused, Stay}},
    {State::ItemChoice, Step::MessageBuy, all(Code::ItemMessageClosed)},
    {State::ItemShop, Step::MessageShort, {Code::ItemShopOffered, Code::BuyItemRefused, Stay}},
    {State::ItemShop, Step::MessageBuy, all(Code::BuyItemMessageClosed)},
    {State::Compass, Step::MessageShort, {Code::EscapeShop, Code::EscapeShopRefused, Stay}},
    {State::Compass, Step::Message, all(Code::CompassErrorClosed)},
    {State::Compass, Step::Message2, all(Code::CompassMessage1Closed)},
    {State::Compass, Step::Message3, all(Code::CompassMessage2Closed)},
    {State::Compass, Step::Message4, all(Code::CompassMessage3Closed)},
    {State::Compass, Step::Message5, all(Code::CompassMessage4Closed)},
    {State::Compass, Step::Message6, all(Code::CompassMessage5Closed)},
    {State::Compass, Step::Message7, all(Code::CompassMessage6Closed)},
    {State::Compass, Step::Message8, all(Code::MissionMessageClosed)},
    {State::Compass, Step::Message9, all(Code::CompassRequestClosed)},
    {State::Compass, Step::Message10, all(Code::CompassSendingClosed)},
    {State::Compass, Step::Message11, {Code::EscapeMessageClosed, Code::EscapeMessageClosed, Stay}},
    {State::QuickEscape, Step::Message11, all(Code::EscapeMessageClosed)},
    {State::Roulette, Step::MessageShort, {Code::WheelShop, Code::WheelShopRefused, Stay}},
    {State::BuyItem, Step::Message, {Code::ItemToShop, Code::ItemShortageClosed, Stay}},
    {State::BuyItem, Step::Message2, all(Code::GameItemErrorClosed)},
    {State::Won, Step::Message, all(Code::ResultMessageClosed)},
    {State::RankUp, Step::Message, all(Code::RankUpMessageClosed)},
    {State::RankUp, Step::Message2, all(Code::RankUpMessageClosed)},
    {State::RankUp, Any, {Code::RankUpMessageClosed, Code::RankUpMessageClosed, Stay}},
    {State::StageUp, Step::Message, all(Code::StageUpMessageClosed)},
    {State::StageUp, Step::Message2, all(Code::StageUpMessageClosed)},
    {State::StageUp, Any, {Code::StageUpMessageClosed, Code::StageUpMessageClosed, Stay}},
    {State::Failed, Step::Message, all(Code::FailedMessageClosed)},
    {State::Continue, Step::MessageShort, {Code::ContinueToShop, Code::ContinueErrorClosed, Stay}},
    {State::Continue, Step::Message, {Code::ContinueErrorClosed, Code::ContinueErrorClosed, Stay}},
    {State::RecommendedItem, Step::Message, all(Code::RecommendedItemErrorClosed)},
    {State::ShipShop, Step::MessageShort, {Code::ShipsToShop, Code::BuyShipRefused, Stay}},
    {State::ShipShop, Step::MessageBuy, {Code::BuyShipAccepted, Code::BuyShipRefused, Stay}},
    {State::ShipInfo, Step::MessageShort, {Code::ShipInfoToShop, Code::ShipInfoRefused, Stay}},
    {State::ShipInfo, Step::MessageBuy, {Code::ShipInfoBuy, Code::ShipInfoRefused, Stay}},
    {State::ShipInfo, Step::MessageLevelUp, {Code::LevelUpShip, Code::ShipInfoRefused, Stay}},
    {State::PackageOffer, Step::Message3, {Code::PackageMessageClosed, Code::PackageMessageClosed, Stay}},
    {State::PackageOffer, Step::Message4, {Code::PackageAccepted, Code::PackageRefused, Stay}},
    {State::PackageOffer, Step::Message5, {Code::PackageRefused, Code::PackageRefused, Stay}},
    {State::RubyGift, Step::Message, {Code::RubyGiftAccepted, Code::RubyGiftRefused, Code::RubyGiftAccepted}},
    {State::RubyGift, Step::Message2, all(Code::RubyGiftRefused)},
    {State::RubyGift, Step::Message3, all(Code::RubyGiftRefused)},
    {State::ItemGift, Step::Message, all(Code::ItemGiftMessageClosed)},
    {State::ItemGift, Step::Message2, all(Code::ItemGiftErrorClosed)},
    {State::ItemGift, Step::Message3, {Code::LeaveGifts, Code::StayWithGifts, Code::StayWithGifts}},
    {State::InvitePopup, Step::Message, all(Code::InviteMessageClosed)},
    {State::GachaBox, Step::Message, {Code::PopupToShop, Code::PopupShopRefused, Code::PopupShopRefused}},
    {State::LoginChoice, Any, {Code::LoginMessageClosed, Code::LoginMessageClosed, Stay}},
    {Connecting, Step::Message, all(Code::AskToQuit)},
    {Connecting, Step::Message2, all(Code::Quit)},
    {Connecting, Step::Message3, all(Code::BackToTitle)},
    {Connecting, Step::Message4, all(Code::AskToQuit)},
    {Connecting, Step::MessageVersion, all(Code::LogOut)},
};
// clang-format on

int group(int state) {
    switch (state) {
    case State::Connect:
    case State::DownloadStages:
    case State::DownloadPatch:
    case State::DownloadEvent:
    case State::DownloadWeek:
    case State::DownloadHollo:
    case State::DownloadMervala:
    case State::DownloadSpecialPatch:
    case State::DownloadKelpy:
    case State::DownloadZambrel:
    case State::DownloadTarisa:
        return Connecting;
    default:
        return state;
    }
}

} // namespace

std::optional<int> messageCode(int state, int step, PopupMessageLayer::Way way) {
    for (const Row &row : rows) {
        if (row.state != group(state) || (row.step != step && row.step != Any))
            continue;
        const int code = way == PopupMessageLayer::OkPressed      ? row.codes.ok
                         : way == PopupMessageLayer::ClosePressed ? row.codes.close
                                                                  : row.codes.beside;
        return code == Stay ? std::nullopt : std::optional(code);
    }
    return way == PopupMessageLayer::TappedBeside ? std::nullopt : std::optional(0);
}
