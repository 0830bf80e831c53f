#include "Tovrask.Bravadon.Controllers/Quests/QuestStateController.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/Quests/QuestStateConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/TabNavigationController.h"
#include "Tovrask.Bravadon.Controllers/Quests/QuestScreens.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassGenerator.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr const char* ClaimStateName = "QuestRewardsClaimState";
constexpr float ResetWatchSeconds = 0.5f;

std::string GetTabId(Logic::QuestsState list) { return list == Logic::QuestsState::Weekly ? "Weekly" : "Daily"; }

}

QuestStateController::QuestStateController(Controllers::Context& context, Logic::QuestsState list)
    : StateController(context, "QuestState", ScreenType::Opaque),
      QuestsStateToOpen(list),
      Model(context.User, context.Application, list)
{
}

std::string QuestStateController::CustomNavigationId() const { return GetTabId(QuestsStateToOpen); }

std::optional<Data::NavigationalSettings> QuestStateController::NavigationalSettings()
{
    return {{.SelectedNavigation = Data::NavigationButtonType::Quest}};
}

void QuestStateController::OnCreate()
{
    StateController::OnCreate();
    Views::QuestStateUiView& view = UiView();
    catchUpBanner.emplace(
        view.CatchUpBanner(), *this, Context(), StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Pause));
    // When the season has ended, the schedule offers its last rewards.
    Listen(catchUpBanner->OnSeasonEnded, [this] { Context().AutoOpenSolver->Solve(*this); });
    Listen(view.OnClaimButtonClicked, &QuestStateController::HandleQuestClaimed);
    Listen(view.OnInfoButtonClicked, &QuestStateController::HandleInfoButtonClicked);
    Listen(view.OnProgressBarAnimationFinished, &QuestStateController::RefreshBattlePass);
    Listen(view.BattlePassButton().OnClicked(),
        [this] { Machine().PresentState(NewBattlePassState(Context(), Data::BattlePassEnterState::Quest)); });
    ShowQuests();
    Every(ResetWatchSeconds, [this] { UpdateAfterReset(); });
    schedule = MakeSchedule();
    Context().MusicController.PlayMainThemeMusic(Context().User, Context().Application.Catalogs);
}

QuestStateController::Entries QuestStateController::MakeSchedule()
{
    return {
        NewExpiredBattlePassRewardsAutoOpen(Context(), *this),
        std::make_shared<AutoOpen>(
            ClaimStateName, [this] { return !wereLeftoversOffered && Model.HasPlayerUnclaimedRewards(); },
            [this] { OfferLeftoverRewards(); }),
        NewFriendlyChallengeRequestAutoOpen(Context(), Machine()),
    };
}

void QuestStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    RefreshBattlePass();
    RefreshQuests();
}

void QuestStateController::OnIdle()
{
    Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    const Ref<Data::BattlePassData> previousSeason = player.BattlePass;
    Logic::UpdateBattlePassStatus(player, Context().Application, Context().Application.Banker);
    const bool hasNewSeason = player.BattlePass.Get() != previousSeason.Get();
    if (hasNewSeason)
    {
        RefreshBattlePass();
        RefreshQuests();
    }
}

void QuestStateController::ShowQuests()
{
    Model.GenerateQuestData();
    Model.MarkQuestsAsSeen();
    std::vector<Views::QuestCellViewData> cells;
    for (const Ref<Data::GameTaskData>& quest : Model.Quests())
        cells.push_back(GetViewData(quest));
    UiView().FillInQuests(cells);

    shownResetTime = Model.ResetTime();
    BindCountdown(UiView().CountdownTimerUiView(), shownResetTime);
}

Views::QuestCellViewData QuestStateController::GetViewData(const Ref<Data::GameTaskData>& quest)
{
    return {Model.GetCellData(quest), GetIcon(*quest)};
}

// Returns the icon of the rank, character, origin or class that the quest asks for, or else the icon for this kind of
// quest.
AssetReference QuestStateController::GetIcon(const Data::GameTaskData& quest)
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    if (const auto* rankQuest = dynamic_cast<const Data::ReachNextRankGameTaskData*>(&quest))
    {
        if (const auto* rank = catalogs.RanksCatalog->GetEntry(rankQuest->RankToReach))
            return AssetFactory().Load<Config::RankViewConfig>(rank->viewConfig).iconRankWithOutline;
    }
    if (const auto* armyQuest = dynamic_cast<const Data::FormationConditionGameTaskData*>(&quest))
    {
        // GetEntry returns null for the conditions that the quest does not have.
        if (const auto* hero = catalogs.HeroesCatalog->GetEntry(armyQuest->HeroCondition))
            return RewardPictures(Context(), AssetFactory()).GetIcon(*hero);
        if (const auto* champion = catalogs.ChampionsCatalog->GetEntry(armyQuest->ChampionCondition))
            return champion->iconChampion;
        if (const auto* origin = catalogs.OriginsCatalog->GetEntry(armyQuest->OriginCondition))
            return origin->icon;
        if (const auto* championClass = catalogs.ClassesCatalog->GetEntry(armyQuest->ClassCondition))
            return championClass->icon;
    }
    return Need(catalogs.GameTasksCatalog->GetEntry(quest.Id)).questIconPrefab;
}

void QuestStateController::RefreshBattlePass()
{
    const auto& config = GetStateAsset<Config::QuestStateConfig>();
    UiView().BattlePassButton().Show(
        Logic::GetBattlePassProgress(*Context().User.CurrentPlayer(), Context().Application));
    catchUpBanner->ShowWhileActive(config.catchUpBannerLocalizationKey, config.catchUpBannerLocalizationKeyPremium);
}

// Purchases and claims can change the progress of quests. The premium pass and a catch-up bonus can change the rewards.
void QuestStateController::RefreshQuests()
{
    for (size_t i = 0; i < Model.Quests().size(); ++i)
        UiView().Cells()[i]->Init(GetViewData(Model.Quests()[i]));
}

void QuestStateController::UpdateAfterReset()
{
    const bool hasNewQuests = Model.IsOutdated();
    const bool hasNewResetTime = Model.ResetTime() != shownResetTime;
    if (!hasNewQuests && !hasNewResetTime)
        return;

    ShowQuests();
    wereLeftoversOffered = false; // The old quests may have left rewards that were not claimed.
    Context().AutoOpenSolver->Solve(*this);
}

void QuestStateController::OfferLeftoverRewards()
{
    wereLeftoversOffered = true;
    const Data::BattlePassProgressViewData oldProgress =
        Logic::GetBattlePassProgress(*Context().User.CurrentPlayer(), Context().Application);
    PushState(std::make_shared<QuestRewardsClaimStateController>(Context(),
        [this, oldProgress](int points)
        {
            UiView().BattlePassButton().Show(oldProgress); // The animation begins with the progress before the claim.
            UiView().PlayCollectLeftoverRewards(points);
        }));
}

void QuestStateController::HandleQuestClaimed(int index)
{
    // If the season has ended, the schedule closes it first. Otherwise, the quest's points would be lost with it.
    if (Logic::HasExpired(Context().User.CurrentPlayer()->BattlePass.Get()))
        Context().AutoOpenSolver->Solve(*this);

    const Ref<Data::GameTaskData> quest = At(Model.Quests(), index);
    const std::optional<int> points = Model.TryClaimQuest(quest);
    if (!points)
        return;

    Views::QuestCellUiView& cell = *At(UiView().Cells(), index);
    UiView().PlayCollectAnimation(cell.RewardHolder(), *points);
    RefreshQuests(); // The animation of the cell depends on the new state of the quest.
    cell.PlayCollectAnimation();
    Context().NavigationController->UpdateNotifications();
    Context().TabNavigationController->UpdateNotifications();
}

void QuestStateController::HandleInfoButtonClicked(int index)
{
    Tooltip().PresentDescriptionTooltip({&At(UiView().Cells(), index)->InfoButton()},
        Model.GetCellData(At(Model.Quests(), index)).LocalizedInfoTooltipDescription);
}

QuestRewardsClaimStateController::QuestRewardsClaimStateController(
    Controllers::Context& context, std::function<void(int)> onRewardsCollected)
    : StateController(context, ClaimStateName, ScreenType::Transparent),
      Model(context.User, context.Application),
      onRewardsCollected(std::move(onRewardsCollected))
{
}

void QuestRewardsClaimStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().SetUp(Model.HasPlayerUnclaimedWeeklyRewards(), Model.PlayerUnclaimedRewardsAmount());
    Listen(UiView().OnClaimButtonPressed(), &QuestRewardsClaimStateController::HandleClaimButtonClicked);
}

void QuestRewardsClaimStateController::HandleClaimButtonClicked()
{
    const int points = Model.PlayerUnclaimedRewardsAmount();
    Model.ClaimUnclaimedRewards();
    PopStateThen([onRewardsCollected = onRewardsCollected, points] { onRewardsCollected(points); });
}

State NewQuestState(Context& context, std::optional<Logic::QuestsState> list)
{
    return std::make_shared<QuestStateController>(
        context, list.value_or(Logic::GetOpeningQuestState(*context.User.CurrentPlayer()->Quests, false)));
}

void AddQuestTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine)
{
    const auto hasDailyReward = [&context]
    { return std::ranges::any_of(context.User.CurrentPlayer()->Quests->DailyQuests, Logic::IsQuestClaimable); };
    const auto hasWeeklyReward = [&context]
    { return std::ranges::any_of(context.User.CurrentPlayer()->Quests->WeeklyQuests, Logic::IsQuestClaimable); };

    auto& quests = tabs.AddTab("Quests", "quest.quests", /*onClick=*/{}); // A tap opens the first sub-tab.
    quests.IsLocked = [&context] { return !context.Application.OnboardingContext.WasQuestsIntroduced(); };
    quests.NotificationCondition = [hasDailyReward, hasWeeklyReward] { return hasDailyReward() || hasWeeklyReward(); };

    const auto addSubTab = [&](Logic::QuestsState list, std::string key, std::function<bool()> hasReward)
    {
        const auto open = [&context, &machine, list] { machine.PresentState(NewQuestState(context, list)); };
        tabs.AddTab(GetTabId(list), std::move(key), open, &quests).NotificationCondition = std::move(hasReward);
    };
    addSubTab(Logic::QuestsState::Daily, "quest.daily", hasDailyReward);
    addSubTab(Logic::QuestsState::Weekly, "quest.weekly", hasWeeklyReward);

    tabs.AddTab("RewardTrackState", "navigation.reward_track",
        [&context, &machine] { machine.PresentState(NewRewardTrackState(context)); });
}

}
