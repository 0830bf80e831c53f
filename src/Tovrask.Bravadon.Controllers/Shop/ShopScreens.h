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
    bool IsPopup = false;      // It lies over another screen, without tabs and with a close button.
    std::string SourceStateId; // of the screen that the player comes from
    std::optional<Data::ShopSectionType> ScrollTo;
};

State NewShopOffersState(Context& context, ShopStateArgs args);
State NewShopGoldGemState(Context& context, ShopStateArgs args);
State NewShopChestState(Context& context, ShopStateArgs args);
State NewShopPacksState(Context& context, ShopStateArgs args);

// For a player who cannot pay: lays the gold and gem page over this screen, to which he comes back. Where this is only
// the popup of an offer, `sourceStateId` names the screen that shows the offer.
void PushCurrencyShop(Context& context, ScreenStack::IStateBase& screen,
    Data::ShopSectionType section = Data::ShopSectionType::PremiumCurrencies, std::string sourceStateId = {});

// The same for a player who lacks cards: the packs if one of them has this champion or hero, else the chests.
void PushCardShop(Context& context, ScreenStack::IStateBase& screen, const std::string& characterId);

// Of the popups that sell a currency or cards for another currency.
struct ShopCurrencyPopupStateArgs
{
    Ref<Data::CurrencyData> OfferReward;
    Ref<Data::CurrencyData> PriceCurrency;
    std::function<bool()> CanBeHad; // None: always.
    bool PresentGridReward = false; // Only cards are ever shown there.
    std::function<void(std::shared_ptr<const Data::CurrencyPurchaseData>)> OnBuySuccess; // before the popup closes
    std::function<void()> OnLackCurrency;                                                // The popup stays.
};

State NewShopCurrencyPopupState(Context& context, ShopCurrencyPopupStateArgs args);

// Tells where the chances of a chest's cards are listed.
State NewChestInfoMessage(Context& context);
void OpenRewardChances(Context& context); // in the browser

}
