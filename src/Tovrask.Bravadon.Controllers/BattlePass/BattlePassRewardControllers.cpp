#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassRewardControllers.h"

#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOffers.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr const char* UnclaimedRewardsStateName = "BattlePassUnclaimedRewardsPopupState";

}

Data::RewardIconViewData DescribeBattlePassReward(
    const Data::BattlePassRewardData& reward, const RewardPictures& pictures, bool isPremium)
{
    if (const auto* chests = dynamic_cast<const Data::ChestBattlePassRewardData*>(&reward))
    {
        Data::RewardIconViewData icon = pictures.Describe(Need(chests->Chest), /*amount=*/1);
        if (chests->ChestAmount > 1)
            icon.AmountText = std::to_string(chests->ChestAmount) + "x";
        return icon;
    }

    const Data::CurrencyData& goods = *As<const Data::CurrencyBattlePassRewardData>(&reward)->Currency;
    Data::RewardIconViewData icon = pictures.Describe(Need(goods.Entry), goods.Amount);
    icon.IsFaceDown = icon.CardColor && !reward.Claimed;
    if (isPremium)
        icon.Icon = pictures.GetPremiumPile(*goods.Entry);
    return icon;
}

BattlePassChestPopupStateController::BattlePassChestPopupStateController(
    Controllers::Context& context, BattlePassChestPopupStateArgs args)
    : StateController(context, "BattlePassChestPopupState", ScreenType::Transparent), args(std::move(args))
{
}

void BattlePassChestPopupStateController::OnCreate()
{
    StateController::OnCreate();
    const Config::ChestCatalogEntry& chest = Need(args.ChestCatalogEntry);
    Views::BattlePassChestPopupStateUiView& view = UiView();
    view.SetData(RewardPictures(Context(), AssetFactory()).Describe(chest, /*amount=*/1),
        Logic::GetChestOfferData(*Context().User.CurrentPlayer(), chest, Context().Application), args.InfoText);
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    SetupUnlockButton();
}

void BattlePassChestPopupStateController::SetupUnlockButton()
{
    Views::BattlePassChestPopupStateUiView& view = UiView();
    const bool hasPremium = Context().User.CurrentPlayer()->BattlePass->HasPremium;
    if (!hasPremium && args.IsPremiumReward)
    {
        view.SetButtonText(Localizer::Instance().GetText("battle_pass.get_premium"));
        Listen(view.OnConfirmButtonClicked(), [this] { PopStateThen(args.BuyPremium); });
    }
    else if (hasPremium && args.ClickedTier == args.NextTier.Tier) // Only premium players can buy the next tier.
    {
        view.SetButtonText(
            Localizer::Instance().GetText("battle_pass.unlock_tier") + " " + WritePrice(args.NextTier.Price));
        Listen(view.OnConfirmButtonClicked(), [this]
            { ReplaceState(std::make_shared<BattlePassUnlockTierPopupStateController>(Context(), args.NextTier)); });
    }
    else
        view.SetButtonText({}); // No button: the player must first reach the chest's tier.
}

BattlePassUnclaimedRewardsPopupStateController::BattlePassUnclaimedRewardsPopupStateController(
    Controllers::Context& context, BattlePassUnclaimedRewardsPopupStateArgs args)
    : StateController(context, UnclaimedRewardsStateName, ScreenType::Transparent), Args(std::move(args))
{
}

void BattlePassUnclaimedRewardsPopupStateController::OnCreate()
{
    StateController::OnCreate();
    const RewardPictures pictures(Context(), AssetFactory());
    std::vector<Data::RewardIconViewData> icons;
    for (const Ref<Data::BattlePassRewardData>& reward : Args.UnclaimedRewards)
        icons.push_back(DescribeBattlePassReward(*reward, pictures));

    const bool isExpired = Args.ExpiredPresents.has_value();
    UiView().Init(isExpired,
        Localizer::Instance().GetText(isExpired ? "battle_pass.title_expired" : "battle_pass.title_activated"), icons);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().OnConfirmButtonClicked(), &BattlePassUnclaimedRewardsPopupStateController::HandleClaimRewards);
}

// The popup of an expired pass has no close button. Its rewards are already granted, and the back key shows them, as
// the confirm button does.
void BattlePassUnclaimedRewardsPopupStateController::OnBackButtonPressed()
{
    if (Args.ExpiredPresents)
        HandleClaimRewards();
    else
        StateController::OnBackButtonPressed();
}

void BattlePassUnclaimedRewardsPopupStateController::HandleClaimRewards()
{
    Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    const Presents presents =
        Args.ExpiredPresents ? *Args.ExpiredPresents
                             : Logic::ClaimUnclaimedBattlePassRewards(player, Context().Application);
    RewardSequence::Start(Context(), Machine(), presents,
        {
            .placement = RewardSequence::Placement::Replace,
            .backKey = RewardSequence::BackKey::Finishes,
            .enqueuesHubRewards = true,
            .source = Data::RewardSource::BattlePass,
        },
        [&machine = Machine(), refresh = Args.RefreshCellsData]
        {
            if (refresh)
                refresh();
            // Closes the screen of the last reward, or this popup if there was no reward.
            Need(machine.CurrentState()).PopState();
        });
}

// The rewards are granted before the popup opens, so the player gets them no matter how the popup is closed.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewExpiredBattlePassRewardsAutoOpen(Context& context, IStateBase& owner)
{
    const auto getUnclaimed = [&context]
    {
        const Data::PlayerUserData& player = *context.User.CurrentPlayer();
        return Logic::GetAllUnclaimedRewards(
            player.BattlePass.Get(), Logic::GetBattlePoints(player, context.Application));
    };
    const auto isDue = [&context, getUnclaimed]
    {
        const Data::PlayerUserData& player = *context.User.CurrentPlayer();
        return player.Onboarding->IsInitialTutorialDone() && Logic::HasExpired(player.BattlePass.Get()) &&
               !getUnclaimed().empty();
    };
    return std::make_shared<AutoOpen>(UnclaimedRewardsStateName, isDue,
        [&context, &owner, getUnclaimed]
        {
            Data::PlayerUserData& player = *context.User.CurrentPlayer();
            const auto rewards = getUnclaimed(); // The next line marks these rewards as claimed.
            const Presents presents = Logic::ClaimUnclaimedBattlePassRewards(player, context.Application);
            // Replaces the expired pass with the pass of the next season.
            Logic::UpdateBattlePassStatus(player, context.Application, context.Application.Banker);
            owner.PushState(std::make_shared<BattlePassUnclaimedRewardsPopupStateController>(context,
                BattlePassUnclaimedRewardsPopupStateArgs{.UnclaimedRewards = rewards, .ExpiredPresents = presents}));
        });
}

}
