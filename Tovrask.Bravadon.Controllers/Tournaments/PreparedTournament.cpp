#include "Tovrask.Bravadon.Controllers/Tournaments/PreparedTournament.h"

#include "Tovrask.Bravadon.Config/Battles/AllSpecificationsProvider.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Mappers/ReplayMapper.h"
#include "Tovrask.Bravadon.Logic/Onboarding/Guest.h"
#include "Tovrask.Bravadon.Simulation.Balancing/MixedBattles.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using namespace Data;
namespace ReplayStorage = Simulation::ReplayStorage;

namespace
{

constexpr const char* ArenaId = "ForestArena";
constexpr int FirstBattle = 20; // Players win the first ones.

Ref<TournamentOpponentData> ToOpponent(const ReplayStorage::Army& army, const Config::HeroesCatalog& heroes)
{
    auto battle = New<BattleData>();
    battle->Army = Logic::ToArmyData(army);

    auto opponent = New<TournamentOpponentData>();
    opponent->User = New<UserData>();
    opponent->User->Name = Localizer::Instance().GetText(heroes.GetEntry(army.Hero->HeroId)->heroNameKey);
    opponent->Battles.Add(battle);
    return opponent;
}

}

Ref<ReplayStorage::Replay> PreparedTournament::MakeArmies(int number) const
{
    const Logic::ApplicationContext& application = context.Application;
    return Simulation::MakeMixedBattle(
        Config::GetAllSpecifications(application.Catalogs, application.Configurations.BattleSpecification),
        FirstBattle + number, {.BoardId = ArenaId, .ArmySize = 10});
}

void PreparedTournament::Show()
{
    const Ref<PlayerUserData> player = context.User.CurrentPlayer();
    if (!player->IsTemporary)
        context.User.SetCurrentPlayer(
            Logic::MakeGuest(*player, Logic::ToArmyData(*MakeArmies(0)->TeamA), context.Application));

    const auto armies = MakeArmies(context.User.CurrentPlayer()->NumberOfTournamentsPlayed());
    Logic::TournamentContext& tournament = context.Application.Tournament;
    tournament.Handler.CreateAndSetTournament({ToOpponent(*armies->TeamB, *context.Application.Catalogs.HeroesCatalog)},
        New<TournamentParametersData>("singleBattle", ArenaId));
    tournament.Handler.StartTournament(*tournament.ConfigurationProvider.GetCurrentConfig());
    screenMachine.PresentState(NewTournamentState(context));
}

}
