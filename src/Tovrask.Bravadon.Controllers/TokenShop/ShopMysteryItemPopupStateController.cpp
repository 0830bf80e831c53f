#include "Tovrask.Bravadon.Controllers/TokenShop/ShopMysteryItemPopupStateController.h"

#include "Tovrask.Bravadon.Config/Characters/ICharacterCatalogEntry.h"
#include "Tovrask.Bravadon.Config/Shop/ShopPopupStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.Bravadon.Logic/TokenShop/MysteryItemGenerator.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

ShopMysteryItemPopupStateController::ShopMysteryItemPopupStateController(
    MysteryItemShopPopupStateArgs args, Controllers::Context& context)
    : ShopPopupController(context, "ShopMysteryItemPopupState", args), StateArgs(std::move(args))
{
}

void ShopMysteryItemPopupStateController::OnCreate()
{
    ShopPopupController::OnCreate();
    const bool isHero = StateArgs.RewardType == Data::RewardType::Hero;
    UiView().SetTitle(
        Localizer::Instance().GetText(isHero ? "token_shop.mystery_hero" : "token_shop.mystery_champion"));
    UiView().SetData(isHero, StateArgs.RewardConfig->Amount);
}

bool ShopMysteryItemPopupStateController::TryBuy()
{
    Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    const auto& pool = *StateArgs.RewardConfig;
    const auto* const character = Logic::RollForCharacter(
        pool, GetStateAsset<Config::ShopMysteryItemPopupStateConfig>(), player, Context().Application);
    if (!character)
        throw InvalidOperationException("There is no character for the mystery item " + pool.Id);

    const Ref<Data::CurrencyData> goods =
        Logic::TryBuyCards(player, Context().Application, {character->upgradeCurrency, pool.Amount}, *PriceCurrency);
    if (!goods)
        return false;

    const auto purchase = std::make_shared<Data::CurrencyPurchaseData>();
    purchase->CurrencyList = {goods};
    if (StateArgs.OnBuySuccess)
        StateArgs.OnBuySuccess(purchase);
    ReplaceWithRewards(*purchase);
    return true;
}

void ShopMysteryItemPopupStateController::ReplaceWithRewards(const Data::CurrencyPurchaseData& purchase)
{
    // Closes the screen with the rewards, which has replaced this popup.
    const auto closeRewards = [&machine = Machine()] { Need(machine.CurrentState()).PopState(); };
    RewardGridStateArgs args{
        .Rewards = purchase.CurrencyList,
        .HaveRewardsBeenClaimed = true,
        .OnContinueButtonClicked = closeRewards,
    };
    ReplaceState(NewRewardGridState(Context(), std::move(args)));
}

}
