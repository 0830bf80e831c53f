#include "Tools/Content/AuthoredGame.h"

#include "Tovrask.Bravadon.Simulation.Balancing/BattleReport.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

#include <gtest/gtest.h>

namespace Content
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Simulation;
using namespace Tovrask::Bravadon::Simulation::ReplayStorage;

constexpr int LongestBattleInSeconds = 180;

Ref<Army> ArmyOf(const std::vector<std::string>& champions, const char* hero, int row)
{
    const Ref<Army> army = New<Army>();
    army->Hero = New<Hero>();
    army->Hero->HeroId = hero;
    army->Hero->Level = 1;
    for (int column = 0; const std::string& id : champions)
    {
        const Ref<Champion> champion = New<Champion>();
        champion->ChampionId = id;
        champion->Level = 1;
        champion->BoardPosition = {column++, row};
        army->Champions.Add(champion);
    }
    return army;
}

}

TEST(AuthoredGame, MoreChampionsWin)
{
    const Ref<Replay> replay = New<Replay>();
    replay->BoardId = "EmpireArena";
    replay->GameModeSystemId = "Default";
    replay->SimulationInfo = New<SimulationInfo>();
    replay->SimulationInfo->TicksPerSeconds = 60;
    replay->TeamA = ArmyOf({"EmpireKnight", "EmpireKnight", "EmpireKnight"}, "EmpireHero", 3);
    replay->TeamB = ArmyOf({"EmpireKnight"}, "EmpireHero", 4);

    ReplayPlayer player(replay, AuthoredSpecifications());
    player.PlayBattleSimulation(LongestBattleInSeconds);
    EXPECT_EQ(player.BattleSimulation.SimulationSystemData.GameModeStatus->WinningTeam, player.TeamA)
        << DescribeBattle(player.BattleSimulation);
}

}
