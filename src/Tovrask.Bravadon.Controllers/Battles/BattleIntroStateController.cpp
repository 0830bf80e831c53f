#include "Tovrask.Bravadon.Controllers/Battles/BattleIntroStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattlePlayerPanels.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentAndLeagueHeaderController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePlayerInfoPanel.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

BattleIntroStateController::BattleIntroStateController(BattleStateArgs args, Controllers::Context& context)
    : StateController(context, "BattleIntroState", ScreenType::Opaque),
      stateArgs(std::move(args)),
      model(context.Application, context.User.CurrentPlayer(), stateArgs.Player, stateArgs.Enemy,
          context.User.CurrentPlayer()->CurrentTournament()->Parameters->ArenaId)
{
}

Task<> BattleIntroStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    const Config::GameModeViewConfig& views = model.TournamentConfig->ViewConfig();
    co_await MakeViewsAheadAsync(&AssetFactory(),
        {{.View = views.leaderboardHeaderPrefab}, {.View = views.battleIntroOutroPlayerInfoPanel, .Count = 2}});
}

void BattleIntroStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnPrepareHeroesForIntroAnimation, &BattleIntroStateController::HideHeroesInArena);
    ShowHeader();
    ShowSide(UiView().PlayerSide(), model.Player, /*isEnemy=*/false);
    ShowSide(UiView().EnemySide(), model.Enemy, /*isEnemy=*/true);
    ShowBattleNumber();
    UiView().SetMatchPointTextActive(model.ShowMatchPoint);

    const bool isPrologue = model.IsFocusMode();
    const bool hasSeenIntro = model.BattleNumber() > 1; // The intro of the first battle has normal speed.
    UiView().SetHurried(!isPrologue && hasSeenIntro);

    const Views::ArenaWorldView& arena = Need(SimulationController()->ViewSystemData().ArenaView);
    Context().MusicController.Play(arena.ArenaMusicAudioData(), MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

void BattleIntroStateController::ShowHeader()
{
    CreateTournamentAndLeagueHeader(Context(), AssetFactory(), *model.TournamentConfig,
        model.TournamentAndLeagueHeaderModel, UiView().HeaderPlace());
}

void BattleIntroStateController::ShowBattleNumber()
{
    const Logic::TournamentConfig& tournament = *model.TournamentConfig;
    const bool isPrologue = model.IsFocusMode();
    UiView().SetBattleNumber(
        isPrologue ? Localizer::Instance().GetText("tutorial.prologue_intro_text")
                   : BattleNumberController::GetBattleNumberText(model.BattleNumber(), tournament));
    if (tournament.CatalogEntry.IsRanked())
        UiView().SetBattleNumberSprite(tournament.ViewConfig().tournamentIcon);
}

void BattleIntroStateController::ShowSide(
    Views::HeroBattleIntroUiView& side, const Data::TournamentPlayerData& player, bool isEnemy)
{
    side.SetDarkLook(isEnemy && model.ShouldUseDarkFactionOpponent());
    if (model.ShouldEnableHeroes() && player.Army->Hero)
    {
        const std::string& heroId = player.Army->Hero->Id;
        const auto& hero = Need(Context().Application.Catalogs.HeroesCatalog->GetEntry(heroId));
        side.ShowHero(heroId);
        if (hero.preBattleViewConfig.RuntimeKeyIsValid())
            side.SetBackground(
                AssetFactory().Load<Config::PreBattleHeroViewConfig>(hero.preBattleViewConfig).heroBackground);
    }
    if (model.IsFocusMode())
        return;

    const BattlePlayerPanels panels{*model.TournamentConfig, Context().Application.Catalogs, AssetFactory()};
    CreateView<Views::BattlePlayerInfoPanel>(
        AssetFactory(), model.TournamentConfig->ViewConfig().battleIntroOutroPlayerInfoPanel, side.PanelPlace())
        .SetData(panels.GetViewData(player, model.TryGetNameWithFlag(*player.User), isEnemy), isEnemy);
}

// While the intro shows the heroes, they are not in the arena. For the battle, they return to their podiums.
void BattleIntroStateController::HideHeroesInArena() const
{
    const ViewSystemData& views = SimulationController()->ViewSystemData();
    if (views.PlayerHeroWorldView)
        views.PlayerHeroWorldView->StopAllFxs();
    if (views.EnemyHeroWorldView)
        views.EnemyHeroWorldView->StopAllFxs();
    SetHeroesEnable(false);
}

void BattleIntroStateController::SetHeroesEnable(bool areEnabled) const
{
    SimulationController()->SetPlayerHeroEnable(areEnabled);
    SimulationController()->SetEnemyHeroEnable(areEnabled);
}

// The whole intro is the opening animation of this screen, so the battle follows at once.
void BattleIntroStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    SetHeroesEnable(model.ShouldEnableHeroes());
    Need(SimulationController()->ViewSystemData().ArenaView).SetBattlePodiumConfig();
    Machine().PresentState(NewBattleState(Context(), stateArgs));
}

State NewBattleIntroState(Context& context, BattleStateArgs args)
{
    return std::make_shared<BattleIntroStateController>(std::move(args), context);
}

}
