#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Shop/ShopData.h"

#include <functional>

namespace Tovrask::Bravadon::Data
{
struct CurrencyPurchaseData;
}

namespace Tovrask::Bravadon::Controllers
{

struct ShopStateArgs
{
    bool IsPopup = false;      // If true, the shop lies over another screen. It has a close button, but no tabs.
    std::string SourceStateId; // the id of the screen that the player comes from
    std::optional<Data::ShopSectionType> ScrollTo;
};

State NewShopOffersState(Context& context, ShopStateArgs args);
State NewShopGoldGemState(Context& context, ShopStateArgs args);
State NewShopChestState(Context& context, ShopStateArgs args);
State NewShopPacksState(Context& context, ShopStateArgs args);

// For a player who cannot pay. Opens the page with gold and gems over `screen`, to which the player returns later. If
// `screen` is only the popup of an offer, `sourceStateId` is the id of the screen that shows the offer.
void PushCurrencyShop(Context& context, ScreenStack::IStateBase& screen,
    Data::ShopSectionType section = Data::ShopSectionType::PremiumCurrencies, std::string sourceStateId = {});

// For a player who lacks cards. Opens the packs if one of them contains this champion or hero, or else the chests.
void PushCardShop(Context& context, ScreenStack::IStateBase& screen, const std::string& characterId);

// The arguments of popups that sell a currency or cards for another currency.
struct ShopCurrencyPopupStateArgs
{
    Ref<Data::CurrencyData> OfferReward;
    Ref<Data::CurrencyData> PriceCurrency;
    std::function<bool()> CanBeHad; // null if the offer is always available
    bool PresentGridReward = false; // If true, bought cards are shown in a reward grid. Ignored for currencies.
    std::function<void(std::shared_ptr<const Data::CurrencyPurchaseData>)> OnBuySuccess; // called before closing
    std::function<void()> OnLackCurrency;                                                // The popup is still open.
};

State NewShopCurrencyPopupState(Context& context, ShopCurrencyPopupStateArgs args);

// A message that says where the chances of a chest's cards are listed.
State NewChestInfoMessage(Context& context);
void OpenRewardChances(Context& context); // opens a web page in the browser

}
