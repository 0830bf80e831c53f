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
constexpr int MostChampions = 10;
constexpr int MostArtifacts = 3;
constexpr int MostCopies = 5; // the highest number of copies of an artifact

class TestBattle
{
public:
    explicit TestBattle(int number) : random(static_cast<uint32_t>(number)) {}

    Ref<Replay> MakeReplay(int number)
    {
        const Ref<Replay> replay = New<Replay>();
        replay->AuthorUid = "test battle " + std::to_string(number);
        replay->BoardId = OneIn(4) ? "small" : "arena";
        replay->GameModeSystemId = OneIn(5) ? "ZombieHorde" : "Default";
        replay->SimulationInfo = New<SimulationInfo>();
        replay->SimulationInfo->TicksPerSeconds = 60;
        replay->SimulationInfo->RandomSeed = number;

        const BoardSpecification& board = *TestArmies().GetBoardById(replay->BoardId);
        replay->TeamA = MakeArmy(board, /*firstRow=*/0);
        replay->TeamB = MakeArmy(board, /*firstRow=*/board.Height / 2);
        return replay;
    }

private:
    // Gives the same numbers on every machine, unlike the distributions of the standard library.
    int DrawBelow(int limit) { return static_cast<int>(random() % static_cast<uint32_t>(limit)); }
    // Returns true with a probability of 1 / cases.
    bool OneIn(int cases) { return DrawBelow(cases) == 0; }

    template<class T>
    const std::string& DrawId(const Map<std::string, T>& table)
    {
        return (*std::next(table.begin(), DrawBelow(static_cast<int>(table.size())))).key;
    }

    Ref<Army> MakeArmy(const BoardSpecification& board, int firstRow)
    {
        const Ref<Army> army = New<Army>();
        AddChampions(*army, board, firstRow);
        const bool hasHero = !OneIn(4);
        if (hasHero)
            army->Hero = MakeHero();
        AddArtifacts(*army);
        if (OneIn(3))
            army->BattleModifiers.Add(MakeBattleModifier());
        return army;
    }

    // Places the champions on random tiles of one half of the board.
    void AddChampions(Army& army, const BoardSpecification& board, int firstRow)
    {
        std::vector<BoardPosition> tiles;
        for (int y = firstRow; y < firstRow + board.Height / 2; ++y)
            for (int x = 0; x < board.Width; ++x)
                tiles.push_back({x, y});

        const int championCount = 1 + DrawBelow(MostChampions);
        for (int i = 0; i < championCount; ++i)
        {
            const int place = DrawBelow(static_cast<int>(tiles.size()));
            army.Champions.Add(MakeChampion(tiles[place]));
            tiles.erase(tiles.begin() + place);
        }
    }

    Ref<Hero> MakeHero()
    {
        const Ref<Hero> hero = New<Hero>();
        hero->HeroId = DrawId(TestArmies().AllHeroes);
        hero->Level = 1 + DrawBelow(HighestLevel);
        return hero;
    }

    void AddArtifacts(Army& army)
    {
        const int artifactCount = DrawBelow(MostArtifacts + 1);
        for (int i = 0; i < artifactCount; ++i)
        {
            const Ref<Artifact> artifact = New<Artifact>();
            artifact->ArtifactId = DrawId(TestArmies().AllArtifacts);
            artifact->Count = DrawBelow(MostCopies + 1);
            army.Artifacts.Add(artifact);
        }
    }

    Ref<Champion> MakeChampion(BoardPosition position)
    {
        const Ref<Champion> champion = New<Champion>();
        champion->ChampionId = DrawId(TestArmies().AllChampions);
        champion->Level = 1 + DrawBelow(HighestLevel);
        champion->BoardPosition = position;
        if (OneIn(10))
        {
            champion->StatsAdjustments = New<ChampionStatsAdjustments>();
            champion->StatsAdjustments->HealthPercentage = 50 + DrawBelow(200); // from half to more than double
        }
        return champion;
    }

    Ref<BattleModifier> MakeBattleModifier()
    {
        const Ref<BattleModifier> battleModifier = New<BattleModifier>();
        battleModifier->BattleModifierId = DrawId(TestArmies().AllBattleModifiers);
        battleModifier->Amount = 1 + DrawBelow(5);
        if (OneIn(2))
            battleModifier->TargetClassOrigin = DrawId(OneIn(2) ? TestArmies().AllClasses : TestArmies().AllOrigins);
        return battleModifier;
    }

    std::mt19937 random;
};

}

Ref<Replay> MakeTestBattle(int number) { return TestBattle(number).MakeReplay(number); }

}
