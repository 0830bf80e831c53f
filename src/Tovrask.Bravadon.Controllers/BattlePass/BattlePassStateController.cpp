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

// Returns the claim with the reward that was really granted: cards that the player does not need are granted as gold.
Data::ClaimRewardData WithGrantedReward(Data::ClaimRewardData claim, const Presents& presents)
{
    if (presents.empty())
        return claim;
    // Chests are granted as they are. All other rewards are granted as one present with one currency.
    if (const auto* present = dynamic_cast<const Data::GridRewardCurrencyPresent*>(presents.front().get()))
    {
        const auto granted = New<Data::CurrencyBattlePassRewardData>();
        granted->Currency = present->Rewards[0];
        claim.RewardData = granted;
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
    Listen(catchUpBanner->OnBattlePassPurchased, &BattlePassStateController::PlayPremiumUnlock);
    Listen(view.OnBuyBattlePassButtonClicked(), &BattlePassStateController::OpenPremiumPopup);
    Listen(view.OnShowBattlePassBoughtButtonClicked(), &BattlePassStateController::OpenPremiumPopup);
    Listen(view.OnBuyNextTierButtonClicked(), [this]
        { PushState(std::make_shared<BattlePassUnlockTierPopupStateController>(Context(), GetNextTierOffer())); });
    Listen(view.OnBackButtonClicked(), &BattlePassStateController::OnBackButtonPressed);
    Listen(view.OnClaimReward, &BattlePassStateController::TryClaimReward);

    Listen(Context().InAppPurchaseHandlerFactory.OnBuySuccess,
        [this](const auto& purchase)
        {
            const bool isPass = purchase->IapPack->handlerType == Config::InAppPurchaseHandlerType::BattlePass;
            if (isPass && IsInFront()) // If this screen is in front, no popup is waiting for the payment.
                PlayPremiumUnlock();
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
    ReportClaim(claim, presents);
    Refresh();
    if (const Data::CurrencyData* goods = Logic::TryGetPlainCurrency(*claim.RewardData))
        PlayClaim(claim, *goods);
    else
        PresentRewards(presents); // Chests and cards have their own screens.
}

void BattlePassStateController::ReportClaim(const Data::ClaimRewardData& claim, const Presents& presents)
{
    // OnRewardClaimed reports a chest without its contents, so the contents are reported here.
    if (dynamic_cast<const Data::ChestBattlePassRewardData*>(claim.RewardData.Get()))
        Context().Application.Banker.OnPresentsGranted.Raise(
            presents, {Data::RewardSource::BattlePass, Data::BattlePassRewardAnalyticsCustomData{model->HasPremium()}});
    OnRewardClaimed.Raise(WithGrantedReward(claim, presents));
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
                .NextTier = GetNextTierOffer(),
                .BuyPremium = [this] { OpenPremiumPopup(); },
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

// Plays the claim animation of the reward's cell. Then the currency flies from the cell to the currency bar.
void BattlePassStateController::PlayClaim(const Data::ClaimRewardData& claim, const Data::CurrencyData& goods)
{
    Controllers::CurrencyStatusController& bar = *Context().CurrencyStatusController;
    bar.UpdateCurrencyStatus();
    Views::BattlePassCellUiView* cell = UiView().FindCell(claim.MilestoneIndex, claim.IsRewardPremium);
    if (!cell) // The cell is not in view.
        return;

    cell->PlayClaimTimeline();
    const bool hasTierRestarted = !claim.RewardData->Claimed; // The last tier restarts when its rewards are claimed.
    if (hasTierRestarted)
        PlayUnlockOfOtherReward(claim);
    // The bar does not show every currency.
    if (Views::CurrencyHolderUiView* holder = bar.UiView().GetCurrencyHolderById(goods.Id()))
        holder->PlayCollectAnimation(Host::Stage::Current().Screen().CenterOf(*cell));
}

// When the last tier restarts, its other reward can be claimed again, too.
void BattlePassStateController::PlayUnlockOfOtherReward(const Data::ClaimRewardData& claim)
{
    const bool isOtherPremium = !claim.IsRewardPremium;
    if (!model->HasPremium() || !model->GetReward(claim.MilestoneIndex, isOtherPremium))
        return;

    // Both rewards are in the same row, so this cell is in view like the cell of the claimed reward.
    UiView().FindCell(claim.MilestoneIndex, isOtherPremium)->PlayUnlockTimeline();
}

BattlePassUnlockTierPopupStateArgs BattlePassStateController::GetNextTierOffer()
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
void BattlePassStateController::OpenPremiumPopup()
{
    const std::function<void()> onPurchase = [this] { PlayPremiumUnlock(); };
    PushState(NewBattlePassPurchasePopupState(Context(), model->HasPremium() ? nullptr : onPurchase));
}

// Jumps to the last tier and scrolls down to the first tier, while the locks of the premium rewards open. The popup
// with the rewards has its own timer, because the player may stop the scrolling.
void BattlePassStateController::PlayPremiumUnlock()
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
