#pragma once

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

// Events that are sent to the attribution service. They consist only of their name.
namespace Tovrask::Bravadon::Analytics::AppsflyerEvents
{

inline constexpr const char* StoreItemClicked = "af_store_item";
inline constexpr const char* StarterPackSpecialOfferPopupClicked = "af_starter_pack";
inline constexpr const char* ChestPurchase = "af_chest_purchase";
inline constexpr const char* ChestPurchaseIn60Minutes = "af_chest_purchase_60";
inline constexpr const char* SoftCurrencyBelowThreshold = "af_soft_currency_50";
inline constexpr const char* PremiumCurrencyBelowThreshold = "af_premium_currency_50";

// Each of these events is sent only once for each installation.
inline constexpr const char* DailyDeal = "af_user_dd";
inline constexpr const char* ForestUnlocked = "af_unlock_forest";
inline constexpr const char* DailyDealsWithForestUnlocked = "af_forest_dd";
inline constexpr const char* FirstTournamentAfterTutorial = "af_2nd_tournament";

void SendEvent(const Controllers::Context& context, const char* event);
// sends the event only once for each installation
void SendEventIfNeeded(const Controllers::Context& context, const char* event);
// true if SendEventIfNeeded has sent the event
bool WasEventSent(const Controllers::Context& context, const char* event);

}
