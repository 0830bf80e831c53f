#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModel.h"
#include "Tovrask.Bravadon.Logic/Battles/SimulationModelFactory.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include <gtest/gtest.h>

namespace LocalServer::Testing
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon;
// the places of the champions, in the order of the stage's hintFormation
using Formation = std::vector<Config::BoardPlace>;

class StageTest : public LiveGameTest
{
protected:
    const Config::BattleStageConfig& Stage(size_t index) const
    {
        return *application.Configurations.PrologueConfig.prologStages.at(index);
    }

    Formation Suggested(size_t index) const
    {
        Formation formation;
        for (const Config::ChampionPlaced& place : Stage(index).hintFormation)
            formation.push_back(place.position);
        return formation;
    }

    Ref<Data::ArmyData> PlayersArmy(size_t index, const Formation& formation, const char* hero) const
    {
        const Ref<Data::ArmyData> army = Clone(player->Army);
        army->Hero->Id = hero;
        army->RemoveAllChampions();
        for (size_t i = 0; i < formation.size(); ++i)
        {
            const std::string& id = Stage(index).hintFormation[i].championEntry->id;
            army->AddChampion(New<Data::PlacedChampionData>(id, index > 0 && id == "EmpireBlademaster" ? 2 : 1,
                New<Data::ChampionPositionData>(formation[i].x, formation[i].y)));
        }
        return army;
    }

    // Returns nothing if the battle is lost.
    std::optional<double> SecondsToWin(size_t index, const Formation& formation, const char* hero, int luck)
    {
        const Config::BattleStageConfig& stage = Stage(index);
        const Ref<Data::ArmyData> enemy = Logic::ToTournamentOpponentData(stage)->Battles[0]->Army;
        for (const Ref<Data::PlacedChampionData>& champion : enemy->Champions)
        {
            champion->StatisticAdjustments = New<Data::ChampionStatisticAdjustmentsData>();
            champion->StatisticAdjustments->Health = 1 + stage.opponentStatsAdjustments.healthBoost;
            champion->StatisticAdjustments->Attack = 1 + stage.opponentStatsAdjustments.attackBoost;
        }
        const auto battle = Logic::CreateSimulationModel({
            .Catalogs = &application.Catalogs,
            .BattleSpecification = &application.Configurations.BattleSpecification,
            .GameModeSpecification =
                &application.Tournament.ConfigurationProvider.GetCurrentConfig()->GameModeSystemSpecificationConfig(),
            .Seed = stage.randomSeed + luck,
            .TeamA = PlayersArmy(index, formation, hero),
            .TeamB = enemy,
            .ArenaId = stage.arena->id,
        });
        battle->Signals().DispatchPreBattleStartTriggeredSignal();
        battle->SetupStageBattle(stage, *battle->PlayerTeam, *battle->EnemyTeam);
        battle->SetSimulationState(Simulation::SimulationState::Battle);
        int ticks = 0;
        for (; battle->GetState() != Simulation::SimulationState::EndBattle; ++ticks)
            battle->TickSimulation(1.0f / 60);
        const bool isWon = battle->GetAliveChampions(*battle->EnemyTeam, false).empty();
        return isWon ? std::optional(ticks / 60.0) : std::nullopt;
    }
};

// Each stage must be won with several seeds, not only with its own. Players' armies differ a little from the suggested
// formation. For example, a champion is upgraded or stands on another tile. This changes the battle as much as another
// seed.
TEST_F(StageTest, SuggestedFormationsWinInReasonableTime)
{
    constexpr int Tries = 10;
    constexpr size_t Last = 6; // The last stage is the hero's great battle, which may take longer than the others.
    for (size_t stage = 0; stage <= Last; ++stage)
    {
        double seconds = 0;
        for (int luck = 0; luck < Tries; ++luck)
        {
            const char* hero = luck % 2 == 0 ? "EmpireHero" : "ForestHero"; // Each hero fights half of the battles.
            const std::optional<double> duration = SecondsToWin(stage, Suggested(stage), hero, luck);
            EXPECT_TRUE(duration) << Stage(stage).id << " was lost.";
            seconds += duration.value_or(0);
        }
        const double mostSeconds = stage == Last ? 40 : 24;
        EXPECT_LT(seconds / Tries, mostSeconds) << Stage(stage).id;
    }
}

// Players who ignore the suggested places must lose these battles. Otherwise, they would not learn that the places of
// their champions matter.
TEST_F(StageTest, WrongFormationsLoseTheLaterStages)
{
    const std::tuple<const char*, size_t, Formation> cases[] = {
        {"the places of the first stage, with the new champion behind", 3, {{2, 3}, {3, 3}, {2, 1}, {2, 0}}},
        {"the places that the stage before suggests", 4, Suggested(3)},
        {"the places that the stage before suggests", 5, Suggested(4)},
        {"four places close together", 5, {{2, 3}, {3, 3}, {2, 2}, {3, 2}}},
    };
    for (const auto& [name, stage, formation] : cases)
    {
        const bool isWon = SecondsToWin(stage, formation, "EmpireHero", /*luck=*/0).has_value();
        EXPECT_FALSE(isWon) << Stage(stage).id << ": " << name;
    }
}

}

}
