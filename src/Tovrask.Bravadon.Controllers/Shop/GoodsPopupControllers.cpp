#include "Tovrask.Bravadon.Controllers/Shop/GoodsPopupControllers.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Shop/CardOffers.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

ShopCharacterPopupStateController::ShopCharacterPopupStateController(
    ShopCurrencyPopupStateArgs args, Controllers::Context& context)
    : ShopPopupController(context,
          args.OfferReward->Entry->type == Config::CurrencyType::Hero ? "ShopHeroPopupState" : "ShopChampionPopupState",
          args),
      StateArgs(std::move(args))
{
}

void ShopCharacterPopupStateController::OnCreate()
{
    ShopPopupController::OnCreate();
    UiView().SetData(DescribeCards(*StateArgs.OfferReward, Context(), AssetFactory()));
}

bool ShopCharacterPopupStateController::TryBuy()
{
    Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    const Ref<Data::CurrencyData> goods =
        Logic::TryBuyCards(player, Context().Application, *StateArgs.OfferReward, *PriceCurrency);
    if (!goods)
        return false;

    const auto purchase = std::make_shared<Data::CurrencyPurchaseData>();
    purchase->CurrencyList = {goods};
    Logic::EnqueueRewards(player, purchase->CurrencyList); // The cards fly into the hub when it opens the next time.
    if (StateArgs.OnBuySuccess)
        StateArgs.OnBuySuccess(purchase);
    PresentPurchase(*purchase);
    return true;
}

void ShopCharacterPopupStateController::PresentPurchase(const Data::CurrencyPurchaseData& purchase)
{
    if (!StateArgs.PresentGridReward)
        return PopState();

    const auto leave = [&machine = Machine()] { machine.PopToRoot(); }; // also closes this popup
    RewardGridStateArgs args{
        .Rewards = purchase.CurrencyList,
        .HaveRewardsBeenClaimed = true,
        .EnqueueHubRewards = false, // TryBuy has already enqueued the cards.
        .OnContinueButtonClicked = leave,
        .OnBackButtonPressed = leave,
    };
    PushState(NewRewardGridState(Context(), std::move(args)));
}

ShopChestPopupStateController::ShopChestPopupStateController(
    ShopChestPopupStateArgs args, Controllers::Context& context)
    : ShopPopupController(context, "ShopChestPopupState", args), StateArgs(std::move(args))
{
}

void ShopChestPopupStateController::OnCreate()
{
    ShopPopupController::OnCreate();
    UiView().SetData(DescribeChest(Need(StateArgs.Chest), Context(), AssetFactory()));
}

bool ShopChestPopupStateController::TryBuy()
{
    const auto rewards =
        Logic::TryBuyChest(*Context().User.CurrentPlayer(), Context().Application, *StateArgs.Chest, *PriceCurrency);
    if (!rewards)
        return false;

    if (StateArgs.OnBuySuccess)
        StateArgs.OnBuySuccess(*rewards);
    ReplaceState(NewOpenedChestState(Context(), Machine(), *StateArgs.Chest, *rewards, StateArgs.RewardAnalyticsData));
    return true;
}

State NewOpenedChestState(Context& context, ScreenStack::ScreenMachine& machine, const Config::ChestCatalogEntry& chest,
    std::vector<Data::GridReward> rewards, Data::RewardAnalyticsData analytics)
{
    return NewChestState(context,
        {
            .Chest = &chest,
            .Rewards = std::move(rewards),
            .RewardAnalyticsData = std::move(analytics),
            // The player can tap the button only while the chest is the current screen.
            .OnContinueButtonClicked = [&machine] { Need(machine.CurrentState()).PopState(); },
        });
}

State NewShopCharacterPopupState(Context& context, ShopCurrencyPopupStateArgs args)
{
    return std::make_shared<ShopCharacterPopupStateController>(std::move(args), context);
}

void PushCharacterOfferPopup(Context& context, IStateBase& screen, const CharacterOffer& offer)
{
    if (offer.OnPurchaseButtonClicked)
        offer.OnPurchaseButtonClicked(); // reports the tap to analytics

    ShopCurrencyPopupStateArgs args{
        .OfferReward = offer.PurchaseRewardCurrency,
        .PriceCurrency = offer.PurchasePriceCurrency,
        .CanBeHad = offer.CanBeHad,
        .PresentGridReward = true,
        .OnBuySuccess = offer.OnPurchaseSuccess,
        .OnLackCurrency = offer.OnLackCurrency,
    };
    screen.PushState(NewShopCharacterPopupState(context, std::move(args)));
}

State NewShopChestPopupState(Context& context, ShopChestPopupStateArgs args)
{
    return std::make_shared<ShopChestPopupStateController>(std::move(args), context);
}

}
