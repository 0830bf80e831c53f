#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"
#include "Tovrask.Bravadon.Data/Rewards/RewardAnalyticsData.h"

namespace Tovrask::Bravadon::Controllers
{

struct CharacterOffer;

// Sells the cards of a champion or of a hero.
State NewShopCharacterPopupState(Context& context, ShopCurrencyPopupStateArgs args);
void PushCharacterOfferPopup(Context& context, ScreenStack::IStateBase& screen, const CharacterOffer& offer);

struct ShopChestPopupStateArgs
{
    const Config::ChestCatalogEntry* Chest = nullptr;
    Ref<Data::CurrencyData> PriceCurrency;
    std::function<bool()> CanBeHad; // null if the chest is always available
    Data::RewardAnalyticsData RewardAnalyticsData{};
    std::function<void(const std::vector<Data::GridReward>&)> OnBuySuccess; // The player already has these rewards.
    std::function<void()> OnLackCurrency;
};

// After the purchase, the opened chest replaces the popup.
State NewShopChestPopupState(Context& context, ShopChestPopupStateArgs args);

}
