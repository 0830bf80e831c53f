#include "Tovrask.Bravadon.Simulation.Balancing/TestBattles.h"

#include "Tovrask.Bravadon.Simulation.AllSpecification/TestArmies.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

#include <random>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using namespace ReplayStorage;

constexpr int HighestLevel = 10;
constexpr size_t MostChampions = 10;

class TestBattle
{
public:
    explicit TestBattle(int number) : random(static_cast<uint32_t>(number)) {}

    Ref<Replay> Make(int number)
    {
        const Ref<Replay> replay = New<Replay>();
        replay->AuthorUid = "test battle " + std::to_string(number);
        replay->BoardId = Draw(4) == 0 ? "small" : "arena";
        replay->GameModeSystemId = Draw(5) == 0 ? "ZombieHorde" : "Default";
        replay->SimulationInfo = New<SimulationInfo>();
        replay->SimulationInfo->TicksPerSeconds = 60;
        replay->SimulationInfo->RandomSeed = number;

        const BoardSpecification& board = *TestArmies().GetBoardById(replay->BoardId);
        replay->TeamA = MakeArmy(board, 0);
        replay->TeamB = MakeArmy(board, board.Height / 2);
        return replay;
    }

private:
    // Gives the same numbers on every machine, unlike the distributions of the standard library.
    int Draw(int count) { return static_cast<int>(random() % static_cast<uint32_t>(count)); }

    template<class T>
    const std::string& DrawId(const Map<std::string, T>& table)
    {
        auto entry = table.begin();
        for (int i = Draw(static_cast<int>(table.size())); i > 0; --i)
            ++entry;
        return (*entry).key;
    }

    Ref<Army> MakeArmy(const BoardSpecification& board, int firstRow)
    {
        const Ref<Army> army = New<Army>();
        std::vector<BoardPosition> tiles;
        for (int y = firstRow; y < firstRow + board.Height / 2; ++y)
            for (int x = 0; x < board.Width; ++x)
                tiles.push_back({x, y});

        for (int i = Draw(MostChampions); i >= 0; --i)
        {
            const int place = Draw(static_cast<int>(tiles.size()));
            army->Champions.Add(MakeChampion(tiles[place]));
            tiles.erase(tiles.begin() + place);
        }
        if (Draw(4) > 0)
        {
            army->Hero = New<Hero>();
            army->Hero->HeroId = DrawId(TestArmies().AllHeroes);
            army->Hero->Level = 1 + Draw(HighestLevel);
        }
        for (int i = Draw(4); i > 0; --i)
        {
            const Ref<Artifact> artifact = New<Artifact>();
            artifact->ArtifactId = DrawId(TestArmies().AllArtifacts);
            artifact->Count = Draw(6);
            army->Artifacts.Add(artifact);
        }
        if (Draw(3) == 0)
            army->BattleModifiers.Add(MakeBattleModifier());
        return army;
    }

    Ref<Champion> MakeChampion(BoardPosition position)
    {
        const Ref<Champion> champion = New<Champion>();
        champion->ChampionId = DrawId(TestArmies().AllChampions);
        champion->Level = 1 + Draw(HighestLevel);
        champion->BoardPosition = position;
        if (Draw(10) == 0)
        {
            champion->StatsAdjustments = New<ChampionStatsAdjustments>();
            champion->StatsAdjustments->HealthPercentage = 50 + Draw(200);
        }
        return champion;
    }

    Ref<BattleModifier> MakeBattleModifier()
    {
        const Ref<BattleModifier> battleModifier = New<BattleModifier>();
        battleModifier->BattleModifierId = DrawId(TestArmies().AllBattleModifiers);
        battleModifier->Amount = 1 + Draw(5);
        if (Draw(2) == 0)
            battleModifier->TargetClassOrigin =
                DrawId(Draw(2) == 0 ? TestArmies().AllClasses : TestArmies().AllOrigins);
        return battleModifier;
    }

    std::mt19937 random;
};

}

Ref<Replay> MakeTestBattle(int number) { return TestBattle(number).Make(number); }

}
