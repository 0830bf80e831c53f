#pragma once

#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/Onboarding/Guest.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"

namespace Tovrask::Bravadon::Game
{

// Leads from home to a board on which ten wait for ten. A guest with all champions has the lower army.
inline void ShowPreparedBattle(PlayedGame& game)
{
    constexpr const char* ArenaId = "ForestArena";
    constexpr int Number = 20;

    game.WaitFor<Views::HomeStateUiView>();
    Controllers::Context& context = game.Scene().Context();
    Logic::ApplicationContext& application = context.Application;
    const auto armies = Simulation::MakeMixedBattle(
        Config::GetAllSpecifications(application.Catalogs, application.Configurations.BattleSpecification), Number,
        {.BoardId = ArenaId, .ArmySize = 10});
    context.User.InviteGuest(
        Logic::MakeGuest(*context.User.CurrentPlayer(), Logic::ToArmyData(*armies->TeamA), application));

    auto battle = New<Data::BattleData>();
    battle->Army = Logic::ToArmyData(*armies->TeamB);
    auto opponent = New<Data::TournamentOpponentData>();
    opponent->User = New<Data::UserData>();
    opponent->Battles.Add(battle);
    application.Tournament.Handler.CreateAndSetTournament(
        {opponent}, New<Data::TournamentParametersData>("singleBattle", ArenaId));
    application.Tournament.Handler.StartTournament(*application.Tournament.ConfigurationProvider.GetCurrentConfig());
    game.Present(Controllers::NewTournamentState);
    game.WaitFor<Views::TournamentStateUiView>();
}

}
