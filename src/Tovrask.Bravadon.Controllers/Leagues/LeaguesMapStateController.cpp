#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesMapStateController.h"

#include "Host.Qt/Scene/Screen.h"
#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesStateConfigs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeagueMapCellLoader.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::LeaguesMapMilestoneType;
using Self = LeaguesMapStateController;

namespace
{

constexpr TimeSpan AmbienceDelay = TimeSpan::FromSeconds(2);

}

LeaguesMapStateController::LeaguesMapStateController(Controllers::Context& context, LeaguesMapStateArgs args)
    : StateController(context, "LeaguesMapState", ScreenType::Opaque),
      stateArgs(args),
      areBarsVisible(args.ProgressionAmountObtained <= 0) // The bars are hidden while new points are animated.
{
}

std::optional<Data::NavigationalSettings> LeaguesMapStateController::NavigationalSettings()
{
    return Data::NavigationalSettings{
        .SelectedNavigation = Data::NavigationButtonType::Leagues,
        .HideNavigationBar = !areBarsVisible,
    };
}

std::optional<Data::CurrencyStatusSettings> LeaguesMapStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{
        .HideCurrencyStatusPanel = !areBarsVisible,
        .SettingsButtonVisible = true,
        .AllowCurrencyRedirects = true,
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = true,
    };
}

// Loads the milestones before the map opens. When the map opens, ProgressUnlockListener gives the player the cards of
// the reached milestones. If the milestones were loaded after that, the map would not show them.
Task<> LeaguesMapStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    config = &GetStateAsset<Config::LeaguesMapStateConfig>();
    model = std::make_unique<Logic::LeaguesMapStateModel>(Context().Application, Context().User, *config);
    model->ProgressionAmountObtained = stateArgs.ProgressionAmountObtained;
    if (stateArgs.SendUserState)
        model->SendPlayerUserDataToBackend();

    const Config::HeroCatalogEntry* hero =
        Logic::GetStartingHero(*Context().User.CurrentPlayer(), *catalogs.HeroesCatalog);
    const LeagueMapCellLoader cells{*model, *config, catalogs, AssetFactory(), hero ? hero->relatedOrigin : nullptr};
    preloadedCellData = cells.LoadHighestFirst();
    co_await MakeViewsAheadAsync(&AssetFactory(), GetMapsInView());
}

// Returns the maps that may be visible when the screen opens: the map of the opening league and the two maps beside it.
std::vector<ViewOrder> LeaguesMapStateController::GetMapsInView()
{
    std::vector<ViewOrder> mapsInView;
    const int openingIndex = config->orderedLeagues->GetLeagueIndex(GetOpeningLeague().id);
    for (const int index : {openingIndex, openingIndex + 1, openingIndex - 1})
    {
        const Config::LeagueCatalogEntry* league = config->orderedLeagues->GetLeagueByIndex(index);
        if (league && league->viewConfig.RuntimeKeyIsValid())
            mapsInView.push_back({AssetFactory().Load<Config::LeagueViewConfig>(league->viewConfig).leagueMap});
    }
    return mapsInView;
}

void LeaguesMapStateController::OnCreate()
{
    StateController::OnCreate();
    Views::LeaguesMapPanelUiView& panel = UiView().Panel();
    Listen(UiView().OnGoCurrentLeagueButtonClicked(), &Self::HandleScrollToCurrentLeague);
    Listen(panel.OnScrollStart, [this] { UiView().SetGreenArrowActiveState(true); });
    Listen(panel.OnShowCollectionRequested,
        [this](const std::string& id) { PresentLeagueCollectionState(id, /*openAsLeagueUnlocked=*/false); });
    Listen(panel.OnMilestoneClicked, &Self::OnRewardClick);
    Listen(panel.OnMilestoneUnlocked, &Self::OnMilestoneUnlock);
    Listen(panel.OnProgressionAnimationFinished, &Self::OnProgressionAnimationFinished);
    Listen(panel.OnUnlockFinished, &Self::OnLeagueUnlockFinished);
    Listen(model->OnChestReward, &Self::PresentChestState);

    panel.SetCellData(std::move(preloadedCellData));
    ScrollToEntry(GetOpeningLeague(), /*animate=*/false);
    // The green arrow leads the player back to the current league.
    UiView().SetGreenArrowActiveState(&GetOpeningLeague() != &model->ActiveLeague());
    // After the prologue, the map opens by itself. From now on, the player can also open the map with the navigation
    // bar.
    Context().Application.OnboardingContext.UnlockLeaguesMapEntryPoint();
    schedule = MakeSchedule();
}

void LeaguesMapStateController::OnDestroy()
{
    StateController::OnDestroy();
    model->CheckForUnobtainedUnlockablesAndAddThem();
}

void LeaguesMapStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    const Logic::AvatarViewDataLoader avatars(Context().Application.Catalogs, AssetFactory());
    UiView().Panel().UpdateHeroIcon(
        avatars.GetCurrentPlayerViewData(*Context().User.CurrentPlayer(), /*hideRankedBadge=*/true));
    ambienceTimer = MainLoop::After(AmbienceDelay, [this] { UiView().Panel().PlayAmbientAudio(); });
}

void LeaguesMapStateController::OnSendToBack()
{
    StateController::OnSendToBack();
    // An animation may still be running. Its lock would also block touch on the screen in front.
    animationLock.Unlock();
    ambienceTimer = {};
    UiView().Panel().StopAmbientAudio();
}

void LeaguesMapStateController::OnIdle()
{
    animationLock.Unlock();
    Context().MusicController.PlayMainThemeMusic(Context().User, Context().Application.Catalogs);
    SetBarsVisible(true);
}

LeaguesMapStateController::Entries LeaguesMapStateController::MakeSchedule()
{
    return {
        std::make_shared<AutoOpen>(
            Id(), [this] { return model->ProgressionAmountObtained > 0; },
            [this] { Animate(&Self::StartProgression, &Self::OnProgressionAnimationFinished); }),
        std::make_shared<AutoOpen>(
            Id(), [this] { return model->QueuedLeagueUnlock; },
            [this] { Animate(&Self::UnlockNextLeague, &Self::OnLeagueUnlockFinished); }),
        std::make_shared<AutoOpen>(
            Id(), [this] { return model->QueuedLeagueCollectionState; },
            [this]
            {
                model->QueuedLeagueCollectionState = false;
                PresentLeagueCollectionState(model->ActiveLeague().id, /*openAsLeagueUnlocked=*/true);
            }),
        std::make_shared<AutoOpen>(
            "LeagueCardUnlock", [this] { return model->CanUnlockNextCardUnlock(); }, [this] { UnlockNextCard(); }),
        NewRecruitAutoOpen(Context(), *this),
        NewPvpUnlockedAutoOpen(Context(), *this),
        NewGuildUnlockedAutoOpen(Context(), *this),
    };
}

// Locks touch during the animation. If the animation cannot start, it counts as finished.
void LeaguesMapStateController::Animate(void (Self::*start)(), void (Self::*finish)())
{
    animationLock = Machine().TouchLocker.Lock();
    try
    {
        SetBarsVisible(false);
        (this->*start)();
    }
    catch (...)
    {
        Report(std::current_exception());
        (this->*finish)();
    }
}

void LeaguesMapStateController::SetBarsVisible(bool areVisible)
{
    if (areBarsVisible == areVisible)
        return;

    areBarsVisible = areVisible;
    Context().NavigationController->UpdateState(*NavigationalSettings());
    Context().CurrencyStatusController->UpdateState(*CurrencyStatusSettings());
}

const Config::LeagueCatalogEntry& LeaguesMapStateController::GetOpeningLeague() const
{
    return stateArgs.LeagueId.empty() ? model->ActiveLeague()
                                      : config->orderedLeagues->GetLeagueById(stateArgs.LeagueId);
}

void LeaguesMapStateController::ScrollToEntry(
    const Config::LeagueCatalogEntry& league, bool animate, std::function<void()> onArrived)
{
    OnScrollToEntryStart.Raise(config->orderedLeagues->GetInvertedLeagueIndex(league.id));
    UiView().SetGreenArrowActiveState(false);
    UiView().Panel().Scroll(league.id, animate, std::move(onArrived));
}

void LeaguesMapStateController::HandleScrollToCurrentLeague()
{
    Views::LeaguesMapPanelUiView& panel = UiView().Panel();
    const Config::LeagueCatalogEntry& league = model->ActiveLeague();
    ScrollToEntry(league, /*animate=*/true,
        [&panel, &league]
        {
            panel.GetMap(league.id).PlayerIconUiView().ShowPrestigePoints();
            panel.PlayAmbientAudio();
        });
}

void LeaguesMapStateController::StartProgression()
{
    const Config::LeagueCatalogEntry& league = model->ActiveLeague();
    const int before = model->PreviousProgressionAmount();
    const int after = model->ProgressionAmount();
    const float end = model->GetNormalizedProgressionByLeague(league, after);
    const float start =
        model->EnsureMinimalTravelDistanceForAnimation(model->GetNormalizedProgressionByLeague(league, before), end);

    Context().MusicController.Play(config->loopProgressionAudio, MusicPlayMode::Override);
    UiView().Panel().Scroll(league.id, /*animate=*/false);
    UiView().Panel().GetMap(league.id).UpdateProgression(
        {.from = start, .to = end, .amountBefore = before, .amountAfter = after});
}

void LeaguesMapStateController::OnMilestoneUnlock(const Reward& reward)
{
    if (reward.RewardType == LeaguesMapMilestoneType::CardUnlock)
        model->QueueRewardToUnlock(reward);
    else if (reward.RewardType == LeaguesMapMilestoneType::Unlockable)
        model->SetUnlockableAsObtained(reward);
    // The player gets chests and currencies by tapping them.
}

void LeaguesMapStateController::OnProgressionAnimationFinished()
{
    Context().MusicController.PlayMainThemeMusic(Context().User, Context().Application.Catalogs);
    model->ProgressionAmountObtained = 0;
    model->QueuedLeagueUnlock = model->CanUnlockNextLeague();
    animationLock.Unlock();
    Context().AutoOpenSolver->Solve(*this);
}

void LeaguesMapStateController::UnlockNextLeague()
{
    model->QueuedLeagueUnlock = false;
    UiView().Panel().GetMap(model->ActiveLeague().id).PlayerIconUiView().SetActive(false);
    const Config::LeagueCatalogEntry& league = Need(model->NextLeague(model->ActiveLeague()));
    ScrollToEntry(league, /*animate=*/true);
    model->SwitchActiveLeagueToNext();
    model->QueuedLeagueCollectionState = true;

    const int points = model->ProgressionAmount();
    UiView().Panel().UnlockLeague(league.id, model->GetNormalizedProgressionByLeague(league, points), points);
    Need(Context().NewsBackgroundLoader).LoadNext(); // There may be news about the new league.
    // The tutorial ends when the first league is unlocked, or earlier on the home screen.
    Context().Application.OnboardingContext.Progress.FinishTutorial();
    OnLeagueUnlock.Raise();
}

void LeaguesMapStateController::OnLeagueUnlockFinished()
{
    animationLock.Unlock();
    // If another screen is in front, the schedule continues when the player returns to the map.
    if (Machine().CurrentState() == this && !TryPushHeroDetails())
        Context().AutoOpenSolver->Solve(*this);
}

// Shows the first hero whose card the league unlocks. The starting hero is skipped, because the player already has
// this hero.
bool LeaguesMapStateController::TryPushHeroDetails()
{
    const Config::HeroesCatalog& heroes = *Context().Application.Catalogs.HeroesCatalog;
    const auto* startingHero = Logic::GetStartingHero(*Context().User.CurrentPlayer(), heroes);
    for (const Reward& reward : model->GetIntermediateRewardsById(model->ActiveLeague().id))
    {
        const Config::HeroCatalogEntry* hero = heroes.GetByCurrencyBackendId(reward.RewardId);
        if (!hero || hero == startingHero)
            continue;

        HeroDetailsStateArgs args{
            .HeroId = hero->id,
            .HideLevelBadge = true,
            .PresentInOpponentMode = true,
            .DuplicatesToAward = reward.CurrencyAmount,
            .ShowIntroDialog = true,
        };
        PushState(NewHeroDetailsState(Context(), std::move(args)));
        return true;
    }
    return false;
}

void LeaguesMapStateController::UnlockNextCard()
{
    const Reward reward = model->PopQueuedRewardToUnlock();
    const auto* champion = Context().Application.Catalogs.ChampionsCatalog->GetByCurrencyBackendId(reward.RewardId);
    if (!champion) // The card belongs to a hero. Heroes are presented when their league opens.
    {
        reward.PlayFadeCallback();
        return OnProgressionAnimationFinished(); // No screen opens, so only this call continues the schedule.
    }

    const State card = NewNewCardPresentationState(
        Context(), {.NewCards = {champion}, .NumberOfDuplicatesToAward = {reward.CurrencyAmount}});
    card->OnDestroyed.Add([fade = reward.PlayFadeCallback](IStateBase&) { fade(); });
    PushState(card);
}

void LeaguesMapStateController::OnRewardClick(Views::LeagueMilestoneUiView& milestone)
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    const Reward& reward = milestone.Data().RewardData;
    if (reward.RewardType == LeaguesMapMilestoneType::Unlockable)
    {
        const std::string& key = Need(catalogs.UnlockablesCatalog->GetEntry(reward.RewardId)).unlockedModeKey;
        milestone.DisplayUnlockableState(Localizer::Instance().GetText(key));
    }
    if (!milestone.Data().Unlocked)
        milestone.OnLockedTap();
    else if (milestone.IsClaimedByTap() && model->TryGiveReward(reward))
        ShowClaimedReward(milestone);
}

void LeaguesMapStateController::ShowClaimedReward(Views::LeagueMilestoneUiView& milestone)
{
    milestone.ClaimReward();
    Context().NavigationController->UpdateNotifications();
    const Reward& reward = milestone.Data().RewardData;
    if (reward.RewardType != LeaguesMapMilestoneType::Currency)
        return;

    // The currency flies from the milestone to the currency bar.
    CurrencyStatusController& bar = *Context().CurrencyStatusController;
    bar.UpdateCurrencyStatus();
    bar.UiView().TriggerCurrencyAnimation(Host::Stage::Current().Screen().CenterOf(milestone), reward.RewardId);
}

void LeaguesMapStateController::PresentChestState(const Config::ChestCatalogEntry& chest, const Reward& reward)
{
    // The player returns to the map, because there may be more rewards to take.
    const auto leave = [&context = Context(), &machine = Machine(), league = UiView().Panel().GetVisibleLeague()]
    { machine.PresentState(NewLeaguesMapState(context, {.LeagueId = league})); };
    const auto obtain = [&context = Context(), hash = reward.ComputedHash]
    { Logic::ObtainReward(*context.User.CurrentPlayer()->League, hash); };
    const Data::LeagueMapRewardAnalyticsCustomData milestone{.RewardPrestigePoints = reward.ProgressionAmount};
    Machine().PresentState(NewChestState(Context(),
        {
            .Chest = &chest,
            .RewardAnalyticsData = {.Source = Data::RewardSource::LeagueMap, .CustomData = milestone},
            .OnRewardClaimed = obtain,
            .OnContinueButtonClicked = leave,
            .OnBackButtonPressed = leave,
        }));
}

void LeaguesMapStateController::PresentLeagueCollectionState(const std::string& leagueId, bool openAsLeagueUnlocked)
{
    OnCollectionPresented.Raise(leagueId);
    LeagueCollectionStateArgs args{
        .League = &config->orderedLeagues->GetLeagueById(leagueId),
        .OpenedAsLeagueUnlocked = openAsLeagueUnlocked,
    };
    PushState(NewLeagueCollectionState(Context(), std::move(args)));
}

State NewLeaguesMapState(Context& context, LeaguesMapStateArgs args)
{
    return std::make_shared<LeaguesMapStateController>(context, args);
}

}
