#include "Tools/Content/AuthoredGame.h"

#include "Tools/Content/Asset.h"
#include "Tools/Content/Data.h"
#include "Tools/Content/Problems.h"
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

// Each case breaks one thing that only the whole game can miss.
TEST(AuthoredGame, IsCheckedAsAWhole)
{
    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"champions/EmpireKnight", "classes/Knight.specificationConfig", "classes/Priest.specificationConfig",
            "Expected the same class"},
        {"defaults/Characters", "\"Level\": 50, \"Currency\": \"SoftCurrency\"",
            "\"Level\": 51, \"Currency\": \"SoftCurrency\"", "higher levels than its table"},
        {"tournaments/classic", "\"gameModeSystem\": \"catalogs/GameplayModes.Default\",", "",
            "the rules of its battles"},
        {"catalogs/FormationTemplates", "\"armySize\": 7", "\"armySize\": 8", "Expected one entry for armies of 7."},
        {"defaults/Battles", "\"LeagueId\": \"IceLeague\", \"RarityId\": \"rare\"", "\"RarityId\": \"rare\"",
            "rare cards"},
        {"defaults/Tournaments", "\"tutorial\"", "\"lesson\"", "Expected a tournament reward \"tutorial\""},
        {"stages/stage-2", "army-size-4", "ranked-mode", "nothing but the size of the army"},
        {"defaults/Dungeons", "\"NodeDamage\": 0.2", "\"NodeDamage\": 2", "non-valid node Damage"},
    };
    for (const auto& [guid, right, wrong, expected] : cases)
    {
        std::vector<Asset> assets = AuthoredContent();
        const auto asset = std::ranges::find(assets, guid, &Asset::guid);
        ASSERT_NE(asset, assets.end()) << guid;
        ASSERT_NE(asset->text.find(right), std::string::npos) << right;
        asset->text.replace(asset->text.find(right), std::string(right).size(), wrong);

        Problems problems;
        Data(assets, problems).CheckGame();
        ASSERT_FALSE(problems.IsEmpty()) << wrong;
        EXPECT_NE(problems.All().front().find(expected), std::string::npos) << problems.All().front();
    }
}

}
