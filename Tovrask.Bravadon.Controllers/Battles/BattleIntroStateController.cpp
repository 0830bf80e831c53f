#include "Tovrask.Bravadon.Controllers/Battles/BattleIntroStateController.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleNumberController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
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

void BattleIntroStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().SetCurrentPlayer(GetViewData(model.Player));
    UiView().SetCurrentEnemy(GetViewData(model.Enemy));
    const Logic::TournamentAndLeagueHeaderModel& header = model.TournamentAndLeagueHeaderModel;
    UiView().TournamentAndLeagueHeaderUiView().Initialize(header.TournamentText, header.LeagueText);
    UiView().SetBattleNumber(
        BattleNumberController::GetBattleNumberText(model.BattleNumber(), *model.TournamentConfig));
    SetHeroesEnable(false); // They are on their way.
    const Views::ArenaWorldView& arena = Need(SimulationController()->ViewSystemData().ArenaView);
    Context().MusicController.Play(arena.ArenaMusicAudioData(), MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

Data::TournamentPlayerViewData BattleIntroStateController::GetViewData(const Data::TournamentPlayerData& player)
{
    return GetTournamentPlayerViewData(player, model.TryGetNameWithFlag(*player.User),
        model.TournamentConfig->CatalogEntry, Context().Application.Catalogs, AssetFactory());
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
