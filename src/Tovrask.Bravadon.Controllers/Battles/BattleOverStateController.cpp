#include "Tovrask.Bravadon.Controllers/Battles/BattleOverStateController.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattlePlayerPanels.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Home/HubQueues.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/StageRewards.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

BattleOverStateController::BattleOverStateController(BattleOverStateArgs args, Controllers::Context& context)
    : StateController(context, "BattleOverState", ScreenType::Opaque),
      simulationController(std::move(args.SimulationController)),
      model(context.Application, context.User.CurrentPlayer(),
          {
              .Player = std::move(args.Player),
              .Enemy = std::move(args.Enemy),
              .BattleOverData = std::move(args.BattleOverData),
              .BattleStartTime = args.BattleStartTime,
              .IsReplay = args.IsReplay,
          })
{
}

Task<> BattleOverStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const AssetReference& panel = model.TournamentConfig().ViewConfig().battleIntroOutroPlayerInfoPanel;
    co_await MakeViewsAheadAsync(&AssetFactory(), {{.View = BannerTemplate()}, {.View = panel, .Count = 2}});
}

void BattleOverStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnAdvanceButtonClicked(), &BattleOverStateController::OnAdvanceButtonClicked);
    Listen(UiView().OnBattleResultTimelineFinished, &BattleOverStateController::OnBattleResultShown);
    Listen(UiView().OnMoreStatsButtonClicked(),
        [this] { PushState(NewDetailedDamageState(Context(), /*isPreviousBattle=*/false)); });

    EndBattleMood();
    ShowBanner();
    if (model.ShouldShowPlayersPanels())
        ShowPlayers();
    else
        ShowHeroesInArena();
    if (const std::optional<TimeSpan> timeToLeave = model.TimeToLeave())
        StartCountdown(*timeToLeave);
    if (Controllers::SimulationController::ShouldCalculateVerificationHash)
        UiView().ShowSimulationVerificationHash(simulationController->VerificationSessionHashText());
    if (model.IsDailyChestEnabled())
        FillDailyChest();

    UiView().ShowBattleResult(model.BattleResult());
    schedule = {NewSpeechDialogAutoOpen(Context(), *this)};
    SetupStage();
    Spawn(FinishRound());
}

void BattleOverStateController::OnDestroy()
{
    StateController::OnDestroy();
    stageRewardsClaimer.reset();
}

void BattleOverStateController::EndBattleMood()
{
    constexpr float MusicDelaySeconds = 4; // The sound of the result is played first.
    Context().MusicController.Play(model.TournamentConfig().ViewConfig().battleOverMusicData,
        MusicPlayMode::OverrideIfDifferentOrContinueExisting, MusicDelaySeconds);
    Need(simulationController->ViewSystemData().ArenaView).MoodWorldView().SetBattleMood(/*rain=*/false);
}

void BattleOverStateController::SetupStage()
{
    stage = model.IsCampaignStage() ? model.GetCurrentStateConfig() : nullptr;
    if (!stage || model.BattleResult() != Data::BattleResult::Won)
        return; // Only a won stage has rewards.

    stageRewardsClaimer.emplace(Context(), Machine(), UiView().StageRewards(), [this] { AdvanceToNextState(); });
    // FinishRound raises OnStageWon before the player is saved, so that the rewards are saved with the victory.
    Listen(model.OnStageWon, [this] { stageRewardsClaimer->ClaimRewards(*stage); });
    Listen(UiView().StageRewards().OnPressStageReward,
        [this](const Views::TooltipPlace& place, Data::StageRewardType type)
        { Tooltip().PresentStageRewardTooltip(place, type); });
    model.ShouldGiveStageRewards = true;
}

// Locks all touches, so that the player cannot leave before the round is finished.
Task<> BattleOverStateController::FinishRound()
{
    const ScreenStack::LockHandle lock = Machine().TouchLocker.Lock();
    co_await model.FinishTournamentRoundAsync();
    isRoundFinished = true;
    if (isTimeUp)
        AdvanceToNextState();
}

const AssetReference& BattleOverStateController::BannerTemplate() const
{
    const Config::GameModeViewConfig& views = model.TournamentConfig().ViewConfig();
    if (model.BattleResult() == Data::BattleResult::Draw)
        return views.battleOverViewDrawPrefab;

    return model.BattleResult() == Data::BattleResult::Won
               ? views.battleOverViewWinPrefab
               : views.battleOverViewLosePrefab;
}

void BattleOverStateController::ShowBanner()
{
    auto& banner = CreateView<Views::BattleOverBannerUiView>(AssetFactory(), BannerTemplate(), UiView().BannerPlace());
    BattleNumberController(banner.RoundNumberView()).SetBattleNumber(model.BattleNumber, model.TournamentConfig());
    UiView().SetBanner(banner);
}

// The heroes leave their podiums in the arena and appear below the banner.
void BattleOverStateController::ShowPlayers()
{
    simulationController->SetPlayerHeroEnable(false);
    simulationController->SetEnemyHeroEnable(false);
    const auto heroOf = [](const Data::TournamentPlayerData& player)
    { return player.Army->Hero ? player.Army->Hero->Id : std::string(); };
    UiView().SetHeroes(heroOf(model.Player), heroOf(model.Enemy));

    ShowPlayer(model.Player, /*isEnemy=*/false);
    Views::BattlePlayerInfoPanel& enemyPanel = ShowPlayer(model.Enemy, /*isEnemy=*/true);
    OfferFriendship(enemyPanel);
}

Views::BattlePlayerInfoPanel& BattleOverStateController::ShowPlayer(
    const Data::TournamentPlayerData& player, bool isEnemy)
{
    const BattlePlayerPanels panels{model.TournamentConfig(), Context().Application.Catalogs, AssetFactory()};
    const Data::TournamentPlayerViewData data =
        panels.GetViewData(player, model.TryGetNameWithFlag(*player.User), isEnemy);
    auto& panel = CreateView<Views::BattlePlayerInfoPanel>(AssetFactory(),
        model.TournamentConfig().ViewConfig().battleIntroOutroPlayerInfoPanel,
        isEnemy ? UiView().EnemyPanelPlace() : UiView().PlayerPanelPlace());
    panel.SetData(data, isEnemy);
    const bool hasLost = model.BattleResult() == (isEnemy ? Data::BattleResult::Won : Data::BattleResult::Lost);
    if (data.ShowHealth && hasLost)
        UiView().AnimateHealthChange(panel.HeroStats(), *player.Army->Hero);
    return panel;
}

void BattleOverStateController::ShowHeroesInArena() const
{
    UiView().ShowDecorativeBackground();
    const ViewSystemData& views = simulationController->ViewSystemData();
    if (views.PlayerHeroWorldView)
        views.PlayerHeroWorldView->PlayBattleResultFx(model.BattleResult() == Data::BattleResult::Won);
    if (views.EnemyHeroWorldView)
        views.EnemyHeroWorldView->PlayBattleResultFx(model.BattleResult() == Data::BattleResult::Lost);
}

void BattleOverStateController::OfferFriendship(Views::BattlePlayerInfoPanel& panel)
{
    if (!model.IsAddFriendEnabled())
        return;

    panel.SwitchAddFriendButton(model.ShouldActivateAddFriendButton());
    Listen(model.OnSocialMessageHandlerConnectionLost(), [&panel] { panel.DisableAddFriendButtons(); });
    Listen(panel.OnAddFriendButtonClicked(),
        [this, &panel]
        {
            if (model.TryAddFriend())
                panel.SwitchAddFriendButton(/*canBeAsked=*/false);
            // A request also fails if both players are friends already, or if the player is offline. These cases need
            // no message.
            else if (!model.PlayerHasOpenFriendSlots())
                PushState(MessageBoxFactory::CreateFriendLimitReachedMessage(Context()));
        });
}

// The countdown also runs behind a message, because another player is waiting.
void BattleOverStateController::StartCountdown(TimeSpan timeToLeave)
{
    UiView().CountdownTimerUiView().SetActive(true);
    BindCountdown(
        UiView().CountdownTimerUiView(), Logic::CountdownTimerModel::ForTimeout(timeToLeave),
        [this]
        {
            isTimeUp = true;
            if (isRoundFinished)
                AdvanceToNextState();
        },
        TimerBehaviourOnBackground::Tick);
}

void BattleOverStateController::FillDailyChest()
{
    dailyChest.emplace(Context(), UiView().DailyChestUiView(), AssetFactory(),
        StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Pause));
    dailyChest->AddPoints(model.DailyChestPoints());
    Listen(dailyChest->OnAddPointsAnimationFinished, &BattleOverStateController::ShowBattleDetails);
}

// If the player skips the result, this function is called at once, and again when the skipped timeline ends.
void BattleOverStateController::OnBattleResultShown()
{
    if (!dailyChest)
        return ShowBattleDetails();

    if (!std::exchange(model.ActivatedDailyChests, true))
        dailyChest->ShowPointsReceivedTimeline();
}

void BattleOverStateController::OnBackButtonPressed() { OnAdvanceButtonClicked(); }

// The first press shows the result at once, and the next one leaves the screen. While points fly into the daily chest,
// presses are ignored.
void BattleOverStateController::OnAdvanceButtonClicked()
{
    if (model.ActivatedBattleDetails)
        return AdvanceToNextState();
    if (model.ActivatedDailyChests)
        return;

    UiView().SkipBattleResult();
    OnBattleResultShown();
}

void BattleOverStateController::ShowBattleDetails()
{
    if (std::exchange(model.ActivatedBattleDetails, true))
        return;

    UiView().ShowDamageDetails(GetDamageDetails());
    if (stage)
        OpenStageDialogs(); // only now, so that the dialogs do not cover the banner while it enters
}

Data::BattleOverViewData BattleOverStateController::GetDamageDetails()
{
    const Data::RoundDamageData& damage = model.BattleOverData.BattleDamage;
    Data::BattleOverViewData data{
        .BattleResult = model.BattleResult(),
        .RoundNumber = model.BattleNumber,
        .RoundDamage = damage.FinalDamage,
        .ChampionsDamage = model.GetTotalChampionsDamage(),
        .HeroDamage = damage.HeroDamage,
        .RoundMultiplier = damage.RoundDamageMultiplier,
        .ShowDamageDone = model.TournamentConfig().ShowDamage(model.BattleOverData.PlayerWon),
        .ShowBreakdown = Context().Application.OnboardingContext.WasPrologueDone(),
        .BriefStatisticsText = model.BriefStatisticsText(),
        .ShowMoreStatsButton = model.ShowMoreStatsButton(),
    };
    if (stage && model.BattleResult() == Data::BattleResult::Won)
        data.Rewards = GetRewardViewDataList(Context(), AssetFactory(), *stage);
    return data;
}

void BattleOverStateController::OpenStageDialogs()
{
    const bool isWon = model.BattleResult() == Data::BattleResult::Won;
    for (const Config::SpeechDialogEntry* dialog : isWon ? stage->victoryDialogs : stage->defeatedDialogs)
        Logic::EnqueueSpeechDialog(*Context().User.CurrentPlayer(), dialog->id, Id());
    Context().AutoOpenSolver->Solve(*this);
}

void BattleOverStateController::AdvanceToNextState()
{
    if (std::exchange(model.ShouldGiveStageRewards, false))
        return PresentStageRewards(); // calls this function again after the last reward
    if (std::exchange(model.AdvancedToNextState, true))
        return; // The player and the countdown may both end this screen.

    switch (model.GetNextState())
    {
    case Logic::BattleOverNextState::FinishTournament:
        return FinishTournament();
    case Logic::BattleOverNextState::TournamentRewards:
        return Machine().PresentState(NewTournamentEndState(Context()));
    case Logic::BattleOverNextState::Leaderboard:
    case Logic::BattleOverNextState::Tournament:
        return Machine().PresentState(NewTournamentResumeState(Context()));
    }
}

void BattleOverStateController::PresentStageRewards()
{
    Context().Application.OnboardingContext.Progress.TryAddStep("collect-reward");
    StageRewardsClaimed.Raise();
    stageRewardsClaimer->PresentRewards();
}

void BattleOverStateController::FinishTournament()
{
    State next; // Null opens the usual next screen.
    if (model.IsLastPrologueState())
    {
        PrologueFinished.Raise();
        const int points =
            Logic::GetPrestigeStageRewards(*model.GetCurrentStateConfig(), Context().Application.Catalogs);
        next = NewLeaguesMapState(Context(), {.ProgressionAmountObtained = points, .SendUserState = true});
    }
    TournamentFinisher(Machine(), Context()).FinishCurrentTournament(std::move(next));
}

State NewBattleOverState(Context& context, BattleOverStateArgs args)
{
    return std::make_shared<BattleOverStateController>(std::move(args), context);
}

}
