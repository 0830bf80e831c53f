#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattlePlayerPanels.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationEventViewSystem.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/PowerLevel/PowerLevelController.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Simulation::TeamComponent;

BattleStateController::BattleStateController(BattleStateArgs args, Controllers::Context& context)
    : StateController(context, "BattleState", ScreenType::Opaque),
      stateArgs(std::move(args)),
      model(context.Application, context.User.CurrentPlayer(), stateArgs.Player, stateArgs.Enemy)
{
    model.IsReplay = stateArgs.IsReplay;
    model.BattleStartTime = DateTime::UtcNow();
}

Task<> BattleStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    co_await MakeViewsAheadAsync(&AssetFactory(), {{model.TournamentConfig().ViewConfig().battleStateHeader}});
}

void BattleStateController::OnCreate()
{
    StateController::OnCreate();
    Controllers::SimulationController& battle = *SimulationController();
    if (model.IsPlayingZombieApocalypse())
    {
        horde = std::make_unique<ZombieApocalypseBattleController>(
            Context(), battle, UiView().ShowZombieApocalypseHeader(), StateTimerFactory());
        battle.BindTeamUiView(nullptr); // The header of this mode does not show the health of the teams.
    }
    else
    {
        SetupHeader();
        battle.BindTeamUiView(&UiView().BattleHeaderUiView());
    }
    battle.BindOvertimeUiView(&UiView().BattleOvertimeUiView());
    Listen(battle.Events().OnBattleEnded, &BattleStateController::OnBattleEnd);

    const Views::ArenaWorldView& arena = Need(battle.ViewSystemData().ArenaView);
    if (arena.ArenaMusicAudioData().RuntimeKeyIsValid()) // Otherwise, the current music continues.
        Context().MusicController.Play(
            arena.ArenaMusicAudioData(), MusicPlayMode::OverrideIfDifferentOrContinueExisting);
    arena.MoodWorldView().SetBattleMood(model.ShouldShowRainVfx());
    SetupSpeed();
    SetupTutorial();
}

void BattleStateController::OnDestroy()
{
    StateController::OnDestroy();
    horde = nullptr;
    skipping.End();
    tutorial.reset();
    tutorialOverlay.reset();
    if (!Controllers::SimulationController::SkipBattles) // The analytics need the frame rate of normal battles.
        Logic::BattleStateModel::LastAverageFps = UiView().AverageFps();
}

void BattleStateController::SetupHeader()
{
    const Config::GameModeViewConfig& views = model.TournamentConfig().ViewConfig();
    auto& header =
        CreateView<Views::BattleHeaderUiView>(AssetFactory(), views.battleStateHeader, UiView().HeaderPlace());
    UiView().SetHeader(header);
    header.SetGameModeSprite(views.tournamentIcon);
    header.SetPlayerName(model.TryGetNameWithFlag(*model.Player.User));
    header.SetOpponentName(model.TryGetNameWithFlag(*model.Enemy.User));
    BattleNumberController(header.BattleNumberUiView()).SetBattleNumber(model.BattleNumber, model.TournamentConfig());
    header.ResetCumulativeHpBars();

    const BattlePlayerPanels panels{model.TournamentConfig(), Context().Application.Catalogs, AssetFactory()};
    header.SetRankImages(panels.GetRankImage(model.Player), panels.GetRankImage(model.Enemy));
    ShowPowerLevel(header.PlayerPowerLevel(), model.Player, model.Enemy);
    ShowPowerLevel(header.EnemyPowerLevel(), model.Enemy, model.Player);
}

void BattleStateController::ShowPowerLevel(
    Views::PowerLevelUiView& view, const Data::TournamentPlayerData& own, const Data::TournamentPlayerData& other)
{
    view.SetActive(model.ShowPowerLevel());
    view.setEnabled(false); // During a battle, a tap opens no tooltip.
    if (!view.IsActive())
        return;

    const Config::PowerLevelConfig& config = *GetStateAsset<Config::BattleStateConfig>().powerLevelConfig;
    PowerLevelController(own.Army, other.Army, view, config, Context().Application.Catalogs).Update();
}

void BattleStateController::SetupTutorial()
{
    if (model.ShowBattleTutorialOverlay())
        Spawn(tutorialOverlay.emplace(UiView()).ShowBattleStartOverlay());

    SpeechDialogAutoOpenArgs dialogs;
    if (model.HasBattleTutorial())
    {
        tutorial.emplace(Context(), *this, model, UiView(), *SimulationController(), StateTimerFactory());
        dialogs.OnShowDialog = [this] { tutorial->OnShowSpeechDialog(); };
        dialogs.OnCompleteDialog = [this] { tutorial->OnContinueSpeechDialog(); };
    }
    schedule = {NewSpeechDialogAutoOpen(Context(), *this, dialogs)};
}

// ---- Speed ----

void BattleStateController::SetupSpeed()
{
    Views::BattlePassSpeedUpPanelUiView& panel = UiView().SpeedUpPanelUiView();
    panel.SetActive(!model.ShouldHideSpeedup());
    Listen(panel.OnSpeedUpButtonPressed, &BattleStateController::HandleSpeedUpButtonPressed);
    panel.SetLockedLeagueString(SpeedupLockedText());
    ApplySpeed();

    constexpr float SkippingSpeed = 10;
    if (Controllers::SimulationController::SkipBattles)
        skipping = Host::Platform::Current().frames.Scale().Override(SkippingSpeed);
}

std::string BattleStateController::SpeedupLockedText() const
{
    const Config::LeagueCatalogEntry* league = Context().Application.Configurations.BattleConfig.leagueToUnlockSpeedup;
    const Localizer& localizer = Localizer::Instance();
    return localizer.GetText(GetStateAsset<Config::BattleStateConfig>().speedupLockedKey,
        league ? localizer.GetText(league->nameKey) : std::string());
}

void BattleStateController::ApplySpeed()
{
    if (model.ShouldStartWithSpeedUp())
        SimulationController()->EnableSpeedup(model.GetSelectedSpeedupFactor());
    else
        SimulationController()->DisableSpeedup();
    UiView().SpeedUpPanelUiView().UpdateState(
        model.GetNormalSpeedState(), model.GetSpeed1State(), model.GetSpeed2State());
}

// A second press of the same button returns to the normal speed.
void BattleStateController::HandleSpeedUpButtonPressed(Data::SpeedupOptionData option)
{
    model.SetSelectedSpeedup(option == model.GetCurrentSpeedup() ? Data::SpeedupOptionData::None : option);
    ApplySpeed();
}

// ---- Start and end ----

void BattleStateController::OnIdle()
{
    // OnIdle is also called after a message box was closed. The battle must not start again then.
    if (SimulationController()->ViewSystemData().GetSimulationState() == Simulation::SimulationState::PreBattle)
        SimulationController()->SetBattleSimulationState();
    if (tutorial)
        tutorial->OnBattleContinue();
}

// While the dialog of a tutorial loads, the battle is already paused. The back key does nothing then.
void BattleStateController::OnBackButtonPressed()
{
    if (tutorialOverlay && tutorialOverlay->IsActive())
        tutorialOverlay->ForceContinue();
    else if (Host::Platform::Current().frames.Scale().Effective() > 0)
        PushState(MessageBoxFactory::CreateExitGameMessage(Context()));
}

void BattleStateController::OnBattleEnd(TeamComponent* winnerTeam)
{
    const TeamComponent* const winnerOrNull = winnerTeam ? winnerTeam : TryGetWinnerOfDraw();
    UiView().SpeedUpPanelUiView().SetActive(false);
    UiView().BattleOvertimeUiView().Hide();
    const Data::BattleOverData battleOverData = CreateBattleOverData(winnerOrNull);
    // An error in the statistics must not prevent the next screen.
    Guard([&] { SaveBattleDamageDetails(battleOverData); });
    if (horde)
        return Machine().PresentState(horde->NewResultsState());
    Context().Application.OnboardingContext.Progress.AddRoundResultStep(battleOverData.PlayerWon);
    if (tutorialOverlay)
        Spawn(tutorialOverlay->ShowBattleEndOverlay());
    if (battleOverData.WasDraw)
        PresentBattleOverState(battleOverData);
    else
        ShowRoundDamage(battleOverData);
}

// Returns the winner of a draw if the tournament does not allow draws. Otherwise, returns null.
const TeamComponent* BattleStateController::TryGetWinnerOfDraw() const
{
    const Controllers::ViewSystemData& teams = SimulationController()->ViewSystemData();
    return model.TryGetBattleDrawWinner(
        /*winner=*/nullptr, *teams.TeamA, *teams.TeamB, SimulationController()->RandomSeed());
}

// Shows the damage to the loser's hero, and then opens the next screen.
void BattleStateController::ShowRoundDamage(const Data::BattleOverData& battleOverData)
{
    try
    {
        WorldView().PlayRoundDamageSequence(CreateRoundDamageViewData(battleOverData),
            [this, battleOverData] { PresentBattleOverState(battleOverData); });
    }
    catch (const std::exception&)
    {
        Report(std::current_exception());
        PresentBattleOverState(battleOverData); // The damage animation has failed, so the next screen opens without it.
    }
}

Data::BattleOverData BattleStateController::CreateBattleOverData(const TeamComponent* winnerTeam) const
{
    Data::BattleOverData battleOverData;
    battleOverData.WasBattleSpeedUpActivated = model.WasBattleSpeedUpActivated;
    battleOverData.WasDraw = !winnerTeam;
    if (!winnerTeam)
        return battleOverData;

    // No army survives the zombie apocalypse, so this mode always counts as a victory.
    battleOverData.PlayerWon = SimulationController()->IsPlayerTeam(winnerTeam) || model.ShouldForcePlayerVictory();
    battleOverData.BattleDamage = model.GetHeroBattleDamage(
        battleOverData.PlayerWon, SimulationController()->GetAliveChampions(*winnerTeam, /*excludeMinions=*/true));
    return battleOverData;
}

void BattleStateController::SaveBattleDamageDetails(const Data::BattleOverData& battleOverData) const
{
    const Controllers::SimulationController& battle = *SimulationController();
    const Data::BattleResult wonOrLost = battleOverData.PlayerWon ? Data::BattleResult::Won : Data::BattleResult::Lost;
    model.SaveBattleDamageDetails({
        .Result = battleOverData.WasDraw ? Data::BattleResult::Draw : wonOrLost,
        .WasLoserEliminated =
            model.IsLoserEliminated(battleOverData.PlayerWon, battleOverData.BattleDamage.FinalDamage),
        .BattleDamage = battleOverData.BattleDamage,
        .AllyHero = battle.GetPlayerHero(),
        .AllyChampions = battle.GetPlayerChampions(),
        .EnemyHero = battle.GetEnemyHero(),
        .EnemyChampions = battle.GetEnemyChampions(),
    });
}

Views::RoundDamageViewData BattleStateController::CreateRoundDamageViewData(
    const Data::BattleOverData& battleOverData) const
{
    const Controllers::SimulationController& battle = *SimulationController();
    const Controllers::ViewSystemData& views = battle.ViewSystemData();
    const Data::RoundDamageData& damage = battleOverData.BattleDamage;
    const bool playerWon = battleOverData.PlayerWon;

    Views::RoundDamageViewData data;
    data.WinnerHero = {
        .View = playerWon ? views.PlayerHeroWorldView : views.EnemyHeroWorldView,
        .DamageAmount = ToInt32(RoundEven(damage.HeroDamage)),
        .IsPlayer = playerWon,
    };
    data.DefeatedHero = {
        .View = playerWon ? views.EnemyHeroWorldView : views.PlayerHeroWorldView,
        .WasDefeated = true,
        .Died = model.IsLoserEliminated(playerWon, damage.FinalDamage),
        .IsPlayer = !playerWon,
    };
    // Champions of the loser also add damage if the winner has them under mind control.
    for (const auto& side : {battle.GetPlayerChampions(), battle.GetEnemyChampions()})
        for (const Simulation::ChampionComponent* champion : side)
            if (const auto share = damage.ChampionToDamage.find(champion->ComponentId);
                share != damage.ChampionToDamage.end())
                data.WinnerChampions.push_back(
                    {battle.ViewProvider().GetComponentView<Views::ChampionWorldViewBase>(champion), share->second});
    data.RoundNumberDamage = {&UiView().BattleHeaderUiView().BattleNumberUiView(), model.BattleNumber};
    data.BoostDamageAmount = ToInt32(RoundEven(damage.BoostedDamage));
    data.BoostDefenseAmount = ToInt32(RoundEven(damage.DefendedDamage));
    data.WorldCamera = &views.WorldCamera();
    data.DamageOrbPosition = Need(views.BoardView).RoundDamagePosition();
    data.PlayAsTeamB = views.PlayAsTeamB;
    data.SkipHeroDamage = model.ShouldSkipHeroDamage();
    return data;
}

void BattleStateController::PresentBattleOverState(const Data::BattleOverData& battleOverData)
{
    BattleOverStateArgs args{
        .SimulationController = SimulationController(),
        .Player = model.Player,
        .Enemy = model.Enemy,
        .IsReplay = model.IsReplay,
        .BattleStartTime = model.BattleStartTime,
        .BattleOverData = battleOverData,
    };
    Machine().PresentState(NewBattleOverState(Context(), std::move(args)));
}

State NewBattleState(Context& context, BattleStateArgs args)
{
    return std::make_shared<BattleStateController>(std::move(args), context);
}

}
