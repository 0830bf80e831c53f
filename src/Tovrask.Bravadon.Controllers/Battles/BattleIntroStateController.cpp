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
    Listen(UiView().OnPrepareHeroesForIntroAnimation, &BattleIntroStateController::TakeHeroesAway);
    ShowHeader();
    ShowSide(UiView().PlayerSide(), model.Player, /*isEnemy=*/false);
    ShowSide(UiView().EnemySide(), model.Enemy, /*isEnemy=*/true);

    const Logic::TournamentConfig& tournament = *model.TournamentConfig;
    // After the first battle, the player already knows the intro.
    UiView().SetHurried(!model.IsFocusMode() && model.BattleNumber() > 1);
    UiView().SetMatchPointTextActive(model.ShowMatchPoint);
    UiView().SetBattleNumber(model.IsFocusMode()
                                 ? Localizer::Instance().GetText("tutorial.prologue_intro_text")
                                 : BattleNumberController::GetBattleNumberText(model.BattleNumber(), tournament));
    if (tournament.CatalogEntry.IsRanked())
        UiView().SetBattleNumberSprite(tournament.ViewConfig().tournamentIcon);

    const Views::ArenaWorldView& arena = Need(SimulationController()->ViewSystemData().ArenaView);
    Context().MusicController.Play(arena.ArenaMusicAudioData(), MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

void BattleIntroStateController::ShowHeader()
{
    CreateTournamentAndLeagueHeader(Context(), AssetFactory(), *model.TournamentConfig,
        model.TournamentAndLeagueHeaderModel, UiView().HeaderPlace());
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

// Hides the heroes in the arena, because the intro shows them now. For the battle, they return to their podiums.
void BattleIntroStateController::TakeHeroesAway() const
{
    const ViewSystemData& views = SimulationController()->ViewSystemData();
    for (Views::HeroWorldView* hero : {views.PlayerHeroWorldView, views.EnemyHeroWorldView})
    {
        if (hero)
            hero->StopAllFxs();
    }
    SetHeroesEnable(false);
}

void BattleIntroStateController::SetHeroesEnable(bool areEnabled) const
{
    SimulationController()->SetPlayerHeroEnable(areEnabled);
    SimulationController()->SetEnemyHeroEnable(areEnabled);
}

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
