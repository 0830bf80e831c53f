#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassStateController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.Config/BattlePass/BattlePassStateConfigs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr double ScrollSeconds = 0.5;
constexpr double ScrollAfterPurchaseSeconds = 3;
constexpr float PopupAfterPurchaseSeconds = 3.4f;

// Returns the claim with the reward that was really granted. Cards that the player does not need are granted as gold.
Data::ClaimRewardData WithWhatWasGiven(Data::ClaimRewardData claim, const Presents& presents)
{
    if (presents.empty())
        return claim;
    if (const auto* goods = dynamic_cast<const Data::GridRewardCurrencyPresent*>(presents.front().get()))
    {
        const auto given = New<Data::CurrencyBattlePassRewardData>();
        given->Currency = goods->Rewards[0];
        claim.RewardData = given;
    }
    return claim;
}

}

BattlePassStateController::BattlePassStateController(
    Controllers::Context& context, Data::BattlePassEnterState enterState)
    : StateController(context, "BattlePassState", ScreenType::Opaque), EnterState(enterState)
{
}

std::optional<Data::CurrencyStatusSettings> BattlePassStateController::CurrencyStatusSettings()
{
    return {{.AllowCurrencyRedirects = true, .StatusBackgroundImageVisible = true}};
}

void BattlePassStateController::OnCreate()
{
    StateController::OnCreate();
    model.emplace(Context().User, Context().Application, GetStateAsset<Config::BattlePassStateConfig>());

    Views::BattlePassStateUiView& view = UiView();
    catchUpBanner.emplace(view.BattlePassCatchUpBannerUiView(), *this, Context(),
        StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Pause));
    Listen(catchUpBanner->OnBattlePassPurchased, &BattlePassStateController::AfterPremiumPurchase);
    Listen(view.OnBuyBattlePassButtonClicked(), &BattlePassStateController::OfferPremium);
    Listen(view.OnShowBattlePassBoughtButtonClicked(), &BattlePassStateController::OfferPremium);
    Listen(view.OnBuyNextTierButtonClicked(),
        [this] { PushState(std::make_shared<BattlePassUnlockTierPopupStateController>(Context(), OfferNextTier())); });
    Listen(view.OnBackButtonClicked(), &BattlePassStateController::OnBackButtonPressed);
    Listen(view.OnClaimReward, &BattlePassStateController::TryClaimReward);

    Listen(Context().InAppPurchaseHandlerFactory.OnBuySuccess,
        [this](const auto& purchase)
        {
            const bool isPass = purchase->IapPack->handlerType == Config::InAppPurchaseHandlerType::BattlePass;
            if (isPass && IsInFront()) // If this screen is in front, no popup is waiting for the payment.
                AfterPremiumPurchase();
        });
    Refresh();
    view.ScrollToMilestone(model->GetEarliestUnclaimedMilestoneIndex(), /*seconds=*/0);
}

// A pending purchase may have been completed while another screen was in front.
void BattlePassStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    Refresh();
}

// Updates the whole screen, because even the season may have changed: a payment that arrives after the end of the shown
// season also starts the next season.
void BattlePassStateController::Refresh(bool playsUnlockAnimation)
{
    BindCountdown(UiView().TopExpirationTimer(), model->BattlePass().EndTime);
    UiView().SetNextTierButtonPrice(WritePrice(model->GetUnlockPriceCurrencyData()));
    if (model->ShouldShowBattlePassCatchUpBanner())
        catchUpBanner->Show(GetStateAsset<Config::BattlePassStateConfig>().catchUpBannerLocalizationKey);
    else
        catchUpBanner->Hide();

    std::vector<Data::BattlePassMilestoneCellData> milestones;
    for (int milestone = 0; milestone < model->GetTotalRanksAmount(); ++milestone)
    {
        milestones.push_back({
            .FreeCellData = GetCellData(milestone, /*isPremium=*/false),
            .PremiumCellData = GetCellData(milestone, /*isPremium=*/true),
            .MilestoneIndex = milestone,
            .Progress = model->GetProgressByMilestone(milestone),
            .Reached = model->HasMilestoneBeenReached(milestone),
            .IsCurrent = model->IsNextImmediateTier(milestone),
            .IsLast = model->IsLastMilestone(milestone),
            .PlayUnlockAnimation = playsUnlockAnimation,
        });
    }
    UiView().UpdateUiView(model->Progress());
    UiView().SetMilestoneData(std::move(milestones));
}

std::optional<Data::BattlePassCellData> BattlePassStateController::GetCellData(int milestone, bool isPremium)
{
    const Ref<Data::BattlePassRewardData> reward = model->GetReward(milestone, isPremium);
    if (!reward)
        return {};

    return Data::BattlePassCellData{
        .Reward = DescribeBattlePassReward(*reward, RewardPictures(Context(), AssetFactory()), isPremium),
        .IsClaimed = reward->Claimed,
        .IsClaimable = model->CanClaim(milestone, isPremium),
        .IsLocked = isPremium && !model->HasPremium(),
    };
}

void BattlePassStateController::TryClaimReward(int milestone, bool isPremium)
{
    const Data::ClaimRewardData claim{milestone, isPremium, model->GetReward(milestone, isPremium)};
    if (claim.RewardData->Claimed)
        return;
    if (!model->CanClaim(milestone, isPremium))
        return ExplainRefusal(claim);

    const Presents presents = model->Claim(claim);
    // Reports the contents of chests to the analytics. OnRewardClaimed reports the other rewards.
    if (dynamic_cast<const Data::ChestBattlePassRewardData*>(claim.RewardData.Get()))
        Context().Application.Banker.OnPresentsGranted.Raise(
            presents, {Data::RewardSource::BattlePass, Data::BattlePassRewardAnalyticsCustomData{model->HasPremium()}});
    OnRewardClaimed.Raise(WithWhatWasGiven(claim, presents));
    Refresh();
    if (const Data::CurrencyData* goods = Logic::TryGetPlainCurrency(*claim.RewardData))
        return FlyToCurrencyBar(claim, *goods);

    PresentRewards(presents);
}

void BattlePassStateController::ExplainRefusal(const Data::ClaimRewardData& claim)
{
    if (const auto* chests = dynamic_cast<const Data::ChestBattlePassRewardData*>(claim.RewardData.Get()))
    {
        return PushState(std::make_shared<BattlePassChestPopupStateController>(Context(),
            BattlePassChestPopupStateArgs{
                .ChestCatalogEntry = chests->Chest,
                .InfoText = model->GetInfoText(claim),
                .ClickedTier = claim.MilestoneIndex + 1,
                .IsPremiumReward = claim.IsRewardPremium,
                .NextTier = OfferNextTier(),
                .BuyPremium = [this] { OfferPremium(); },
            }));
    }

    Views::BattlePassStateUiView& view = UiView();
    view.PlayFlyingText(model->GetInfoText(claim));
    if (claim.IsRewardPremium && !model->HasPremium())
        view.PlayPurchaseWobbleTimeline();
    if (model->IsNextImmediateTier(claim.MilestoneIndex))
    {
        // The progress bar and its button only concern the next tier.
        view.PlayWobbleProgressBarTimeline();
        view.PlayUnlockTierWobbleTimeline();
    }
}

// Placement::Present closes this screen, so the battle pass is opened again after the rewards.
void BattlePassStateController::PresentRewards(const Presents& presents)
{
    RewardSequence::Start(Context(), Machine(), presents,
        {
            .placement = RewardSequence::Placement::Present,
            .backKey = RewardSequence::BackKey::IsIgnored,
            .enqueuesHubRewards = true,
            .source = Data::RewardSource::BattlePass,
        },
        [&context = Context(), &machine = Machine(), enterState = EnterState]
        { machine.PresentState(NewBattlePassState(context, enterState)); });
}

// Shows how the claimed currency flies to the currency bar. If the bar does not show this currency, nothing flies.
void BattlePassStateController::FlyToCurrencyBar(const Data::ClaimRewardData& claim, const Data::CurrencyData& goods)
{
    Controllers::CurrencyStatusController& bar = *Context().CurrencyStatusController;
    bar.UpdateCurrencyStatus();
    Views::BattlePassCellUiView* cell = UiView().FindCell(claim.MilestoneIndex, claim.IsRewardPremium);
    if (!cell)
        return;

    cell->PlayClaimTimeline();
    // The last tier repeats. When it starts again, its free and its premium reward are both unclaimed again. Both are
    // in the same row, so the other cell is in view, too.
    const bool hasBegunAnew = !claim.RewardData->Claimed;
    if (hasBegunAnew && model->HasPremium() && model->GetReward(claim.MilestoneIndex, !claim.IsRewardPremium))
        UiView().FindCell(claim.MilestoneIndex, !claim.IsRewardPremium)->PlayUnlockTimeline();
    if (Views::CurrencyHolderUiView* holder = bar.UiView().GetCurrencyHolderById(goods.Id()))
        holder->PlayCollectAnimation(Host::Stage::Current().Screen().CenterOf(*cell));
}

BattlePassUnlockTierPopupStateArgs BattlePassStateController::OfferNextTier()
{
    return {.Price = model->GetUnlockPriceCurrencyData(),
        .Tier = model->GetCurrentBattlePassRank() + 1,
        .BuyNextTier = [this] { TryBuyNextTier(); }};
}

void BattlePassStateController::TryBuyNextTier()
{
    if (Logic::HasExpired(&model->BattlePass()))
        return PushState(MessageBoxFactory::CreatePurchaseMessage(Context(), Data::PurchaseNotice::OfferHasEnded));
    if (!model->TryBuyNextTier())
        return PushCurrencyShop(Context(), *this);

    Refresh();
    const int nextMilestone = model->GetCurrentBattlePassRank(); // Milestones start at 0, and ranks at 1.
    const int boughtMilestone = nextMilestone - 1;
    UiView().ScrollToMilestone(nextMilestone, ScrollSeconds,
        [&view = UiView(), boughtMilestone]
        {
            if (Views::BattlePassCellUiView* const cell = view.FindCell(boughtMilestone, /*isPremium=*/false))
                cell->PlayUnlockTimeline();
        });
    Context().CurrencyStatusController->UpdateCurrencyStatus();
    OnNextTierBought.Raise();
}

// If the player has the pass already, the popup only shows its benefits.
void BattlePassStateController::OfferPremium()
{
    const std::function<void()> celebrate = [this] { AfterPremiumPurchase(); };
    PushState(NewBattlePassPurchasePopupState(Context(), model->HasPremium() ? nullptr : celebrate));
}

// Scrolls past all tiers while their locks open. The popup with the rewards has its own timer, because the player may
// stop the scrolling.
void BattlePassStateController::AfterPremiumPurchase()
{
    Context().InAppPurchaseHandlerFactory.HasUnseenPass = false; // The player sees the new pass now.
    UiView().ScrollToMilestone(model->GetTotalRanksAmount(), /*seconds=*/0);
    Refresh(/*playsUnlockAnimation=*/true);
    UiView().ScrollToMilestone(/*milestone=*/0, ScrollAfterPurchaseSeconds);

    StateTimerFactory().After(
        PopupAfterPurchaseSeconds, TimerBehaviourOnBackground::Pause, [this] { PushUnclaimedRewardsPopup(); });
}

void BattlePassStateController::PushUnclaimedRewardsPopup()
{
    const std::vector<Ref<Data::BattlePassRewardData>> rewards = model->GetAllUnclaimedRewards();
    if (rewards.empty())
        return;

    PushState(std::make_shared<BattlePassUnclaimedRewardsPopupStateController>(Context(),
        BattlePassUnclaimedRewardsPopupStateArgs{
            .UnclaimedRewards = rewards,
            // When this screen is in front again, OnBringToFront refreshes the cells. Only the scrolling is left to do.
            .RefreshCellsData = [this]
            { UiView().ScrollToMilestone(model->GetCurrentBattlePassRank(), /*seconds=*/0); },
        }));
}

void BattlePassStateController::OnBackButtonPressed()
{
    switch (EnterState)
    {
    case Data::BattlePassEnterState::Hub:
        return Context().NavigationController->OpenHomeStateOrTournament();
    case Data::BattlePassEnterState::Quest:
        return Machine().PresentState(NewQuestState(Context()));
    case Data::BattlePassEnterState::Shop:
        return Machine().PresentState(NewShopOffersState(Context(), {}));
    }
}

State NewBattlePassState(Context& context, Data::BattlePassEnterState enterState)
{
    return std::make_shared<BattlePassStateController>(context, enterState);
}

}
