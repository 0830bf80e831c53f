#include "Tovrask.Bravadon.Controllers/RankedMode/PlayerProfileRanksStateController.h"

#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedTutorialStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RewardsTooltipRows.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankTexts.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardsTooltipUiView.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::PlayerProfileRanksStateConfig;

PlayerProfileRanksStateController::PlayerProfileRanksStateController(
    PlayerProfileRanksStateArgs args, Controllers::Context& context)
    : StateController(context, "PlayerProfileRanksState", ScreenType::Opaque), StateArgs(std::move(args))
{
}

void PlayerProfileRanksStateController::OnCreate()
{
    StateController::OnCreate();
    Views::PlayerProfileRanksStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { OnBackButtonPressed(); });
    Listen(view.OnSeasonRewardsTooltipClicked(), [this] { PresentSeasonRewardsTooltip(); });

    const auto& config = GetStateAsset<PlayerProfileRanksStateConfig>();
    model.emplace(Context().Application, Context().User, Need(config.rankedUnlockableCatalogEntry));
    if (const Config::RankCatalogEntry* rank = model->GetCurrentRankCatalogEntry())
        view.CreatePlayerRank(Looks().LoadRank(*rank));
    view.SetPlayRankedInfoVisibility(model->HasRankedModeUnlocked() && !model->IsRankedMode());
    SetupSeasonInfo();

    leaderboard.emplace(Context(), Machine(), *this, view.Leaderboard(), Looks());
    leaderboard->Show(/*isRevealed=*/model->ShouldShowLeaderboard());
    view.Ladder().Setup(MakeLadder());
    schedule = MakeSchedule();
}

void PlayerProfileRanksStateController::OnDestroy()
{
    StateController::OnDestroy();
    leaderboard.reset();
}

void PlayerProfileRanksStateController::OnTransitionOutStarted()
{
    StateController::OnTransitionOutStarted();
    if (leaderboard) // Empty if OnCreate has failed.
        leaderboard->SetInFront(false);
}

PlayerProfileRanksStateController::Entries PlayerProfileRanksStateController::MakeSchedule()
{
    return {
        std::make_shared<AutoOpen>(
            "RankedLeaderboardTutorialState", [this] { return leaderboard->Model.ShouldShowTutorial(); },
            [this]
            {
                leaderboard->Model.CompleteTutorial();
                PushState(std::make_shared<RankedTutorialStateController>(Context(), "RankedLeaderboardTutorialState"));
            }),
        std::make_shared<AutoOpen>(
            "TooltipState",
            [this]
            {
                return Context().User.CurrentPlayer()->RankedMode->AutoOpenRankedSeasonRewards &&
                       model->Backend.AreSeasonRewardsOffered();
            },
            [this]
            {
                Context().User.CurrentPlayer()->RankedMode->AutoOpenRankedSeasonRewards = false;
                PresentSeasonRewardsTooltip();
            }),
    };
}

void PlayerProfileRanksStateController::SetupSeasonInfo()
{
    Views::PlayerProfileRanksStateUiView& view = UiView();
    view.SetSeasonInfoVisibility(model->Backend.IsSeasonActive());
    view.SetSeasonRewardsEnabled(model->Backend.AreSeasonRewardsOffered());
    if (!model->Backend.IsSeasonActive())
        return;

    view.SetCurrentSeasonText(model->GetLocalizedSeasonText());
    BindCountdown(view.Countdown(), model->GetSeasonCountdown(), [this] { SetupSeasonInfo(); });
}

Data::RanksProgressionViewData PlayerProfileRanksStateController::MakeLadder()
{
    const Logic::RankedBackend& backend = model->Backend;
    const bool isUnlocked = model->HasRankedModeUnlocked();
    Data::RanksProgressionViewData ladder{
        .PointsNeededText = isUnlocked ? "" : model->GetPointsNeededText(),
        .ShowPlayRanksText = isUnlocked && backend.IsSeasonActive() && !model->GetCurrentRankCatalogEntry(),
        .ShowSeasonNotAvailableText = isUnlocked && !backend.IsSeasonActive(),
    };
    for (const Logic::PlayerProfileRanksStateModel::Tier& ranks : model->OrderedRankCatalogListByTier())
    {
        Data::TierDisplayCellViewData& tier = ladder.Tiers.emplace_back();
        for (const Config::RankCatalogEntry* rank : ranks)
            tier.Ranks.push_back(MakeRung(*rank));
        // If the backend has no rewards for a tier, the error is reported, and the ladder appears without these
        // rewards.
        if (backend.AreSeasonRewardsOffered())
            Logic::GuardOnce([&] { tier.RankRewards = LoadTierRewards(ranks.front()->rankGroupId); });
    }
    return ladder;
}

// Throws if the backend has no rewards for these ranks.
std::vector<Data::TooltipRewardViewData> PlayerProfileRanksStateController::LoadTierRewards(
    const std::string& rankGroupId)
{
    const auto rewards = Logic::GetRankedReward(model->Backend.SeasonRewards(), rankGroupId);
    return Looks().LoadRewards(Logic::DrawRewardUnits(rewards));
}

Data::RankDisplayCellViewData PlayerProfileRanksStateController::MakeRung(const Config::RankCatalogEntry& rank)
{
    const bool isOwn = &rank == model->GetCurrentRankCatalogEntry();
    const bool isTop = &rank == model->OrderedRankCatalogListByTier().front().front(); // The highest rank is first.
    return {
        .DisplayType = model->GetRankDisplayTypeForRank(rank),
        .RankName = Logic::GetLocalizedRankName(rank),
        .Rank = &Looks().LoadRank(rank),
        .Span = model->Backend.GetTrophySpan(rank.id),
        .CurrentTrophies = model->GetCurrentNumberOfTrophies(),
        .ShowTrophyText = model->Backend.IsSeasonActive() && model->Backend.HasRanks(),
        .ShowLockImage = !model->HasRankedModeUnlocked(),
        .ShowBasicVfxShine = isOwn && !isTop,
        .ShowMythicVfxShine = isOwn && isTop,
    };
}

void PlayerProfileRanksStateController::PresentSeasonRewardsTooltip()
{
    Views::TooltipSettingsComponent& source = UiView().SeasonRewardsTooltipSource();
    const auto data = TooltipCreator::NewData<Views::RewardsTooltipViewData>({
        .Source = &source,
        .TooltipSettings = source.GetData(),
        .PrefabReference = GetStateAsset<PlayerProfileRanksStateConfig>().seasonRewardsTooltipAssetReference,
    });
    data->RankRewards = GetStandingAndRankRows(Looks(), model->Backend.SeasonRewards());
    Tooltip().PresentTooltip({data});
}

State NewPlayerProfileRanksState(Context& context, PlayerProfileRanksStateArgs args)
{
    return std::make_shared<PlayerProfileRanksStateController>(std::move(args), context);
}

}
