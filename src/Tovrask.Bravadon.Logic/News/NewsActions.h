#pragma once

#include "Tovrask.Bravadon.Data/Shop/ShopData.h"
#include "Tovrask.Bravadon.Logic/News/NewsMetadata.h"

#include <variant>

// The actions that a news page can request from the game.
namespace Tovrask::Bravadon::Logic
{

namespace NewsActionTypes
{

constexpr std::string_view WebAppReady = "tkReady";
constexpr std::string_view OpenUrl = "OpenUrl";
constexpr std::string_view ShowPage = "showPage";
constexpr std::string_view OpenStore = "OpenStore";
constexpr std::string_view ClaimReward = "ClaimReward";
constexpr std::string_view ShowSpecialOffer = "ShowSpecialOffer";
constexpr std::string_view OpenSpecialOffer = "OpenSpecialOffer";
constexpr std::string_view ResourceLoadError = "onError";
constexpr std::string_view SendEvent = "sendEvent";
constexpr std::string_view ShowSeasonRewards = "ShowSeasonRewards";

}

namespace NewsPayloadTypes
{

constexpr std::string_view Page = "page";

}

// clang-format off
struct NewsReadyAction {};
struct OpenUrlAction { std::string Url; bool External = false; };
struct OpenPageAction { std::string PageId; };
struct OpenStoreAction { Data::ShopSectionType ShopSection{}; };
struct ClaimRewardsAction { std::string Id; };
struct ShowSpecialOfferAction { std::string OfferId; };
struct OpenSpecialOfferAction { std::string OfferId; };
struct ResourceLoadErrorAction {};
struct SendAnalyticsEventAction { Ref<PayloadMetadata> Payload; };
struct ShowSeasonRewardsAction {};
// clang-format on

using NewsAction = std::variant<NewsReadyAction, OpenUrlAction, OpenPageAction, OpenStoreAction, ClaimRewardsAction,
    ShowSpecialOfferAction, OpenSpecialOfferAction, ResourceLoadErrorAction, SendAnalyticsEventAction,
    ShowSeasonRewardsAction>;

struct NewsPageMessage
{
    std::string pageUrl; // address of the page that sent the message
    std::string action;
    std::string payload;
};

std::optional<Data::ShopSectionType> TryGetShopSection(std::string_view nameOrNumber);

// Returns nothing for an unknown action, for a link that is neither a path nor a web address, and for a page outside of
// the news address. Throws if the payload cannot be read.
std::optional<NewsAction> TryReadNewsAction(const NewsPageMessage& message, std::string_view newsAddress);

}
