#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/GameMode/GameModeSystemFactory.h"
#include "Tovrask.Bravadon.Simulation/GameMode/ZombieHordeGameModeSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/LifetimeSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// No unit fights here. Only the game mode and the lifetimes run, and the tests decide which units die.
struct GameModeTest : BattleTest
{
    LifetimeSystem lifetimes{data, signals, factory};
    SystemGroup gameMode;

    DefaultGameModeSpecification defaultMode;
    ZombieHordeGameModeSpecification horde;
    ChampionSpecification zombie = knight;
    int halfTeams = 0;

    GameModeTest()
    {
        zombie.IsMinion = true;
        horde.ZombieId = "zombie";
        horde.ZombieSpecification = &zombie;
        horde.NumberOfZombiesToSpawn = 2;
        horde.MinimumZombiesAlive = 1;
        horde.MaximumZombiesAlive = 4;
        horde.SpawnTimerInSeconds = 5;
        horde.AttackIncreasePercentagePerWave = 50;
        signals.OnHalfOfTeamDied.Add(this, &GameModeTest::CountHalfTeam);
    }

    void Start(const GameModeSpecification& specification)
    {
        AddGameModeSystems(gameMode, &specification, data, signals, factory);
        gameMode.Init();
        data.SetSimulationState(SimulationState::Battle);
        data.EcsWorld.EndFrame();
    }

    ChampionComponent& Add(TeamComponent& team, const ChampionSpecification& specification)
    {
        return BattleTest::Add(3, 5, team, specification);
    }

    void Kill(ChampionComponent& champion)
    {
        champion.Health = Fix::Zero;
        champion.Kill();
        (champion.IsMinion() ? signals.OnMinionDied : signals.OnChampionDied).Raise(champion);
    }

    void Tick(int ticks = 1)
    {
        for (int i = 0; i < ticks; ++i)
        {
            data.EcsWorld.EndFrame();
            lifetimes.Run();
            gameMode.Run();
        }
    }

    void CountHalfTeam(TeamComponent&) { ++halfTeams; }
};

}

TEST_F(GameModeTest, EndsOneSecondAfterTheLastOneFell)
{
    ChampionComponent& winner = Add(bottom, knight);
    ChampionComponent& loser = Add(top, knight);
    ChampionComponent& pet = Add(top, zombie);
    Start(defaultMode);
    Tick();
    EXPECT_EQ(data.GameModeStatus->LosingTeam, &bottom) << "This team has less health in total.";

    Kill(loser);
    Tick(100);
    EXPECT_EQ(data.SimulationState(), SimulationState::Battle) << "The minion of the losing team is alive.";

    Kill(pet);
    Tick(60);
    EXPECT_EQ(data.SimulationState(), SimulationState::Battle) << "60 ticks are a little less than a second";
    Tick();
    EXPECT_EQ(data.SimulationState(), SimulationState::EndBattle);
    EXPECT_EQ(data.GameModeStatus->WinningTeam, winner.Team);
    EXPECT_EQ(data.EcsWorld.GetFilter<BattleEndEventComponent>().Count(), 1);
}

TEST_F(GameModeTest, FirstTeamWinsWhenBothFallTogether)
{
    ChampionComponent& one = Add(bottom, knight);
    ChampionComponent& other = Add(top, knight);
    Start(defaultMode);
    one.Health = other.Health = Fix::Zero;
    Tick(61);
    EXPECT_EQ(data.SimulationState(), SimulationState::EndBattle);
    EXPECT_EQ(data.GameModeStatus->WinningTeam, &top);
}

TEST_F(GameModeTest, TellsWhenHalfOfATeamHasFallen)
{
    ChampionComponent* team[] = {&Add(top, knight), &Add(top, knight), &Add(top, knight), &Add(top, knight)};
    Add(top, zombie);
    Add(bottom, knight);
    Add(bottom, knight);
    Start(defaultMode);
    Tick();
    Kill(*team[0]);
    EXPECT_EQ(halfTeams, 0);
    // Under mind control, the champion fights for the other team. AliveBaseTeamChampionsCounter leaves out such
    // champions.
    team[1]->Team = &bottom;
    Tick();
    EXPECT_EQ(halfTeams, 0) << "Two of three champions are left.";
    EXPECT_EQ(bottom.AliveChampionsCounter, 3);
    EXPECT_EQ(bottom.AliveBaseTeamChampionsCounter, 2);

    Kill(*team[2]);
    EXPECT_EQ(halfTeams, 1);
    Kill(*team[3]);
    EXPECT_EQ(halfTeams, 1) << "The event comes only when the team passes one half.";
}

TEST_F(GameModeTest, HordeComesInWavesThatGrowStronger)
{
    ChampionComponent& player = Add(bottom, knight);
    const Filter<ChampionComponent> champions = data.EcsWorld.GetFilter<ChampionComponent>();
    Start(horde);
    Tick();
    ASSERT_EQ(champions.Count(), 3) << "With fewer zombies than the minimum, a wave comes at once.";
    ChampionComponent& first = *champions.TryGet(1);
    EXPECT_EQ(first.Team, &top);
    EXPECT_NEAR(first.BaseStatus.Attack.AsDoubleUnsafe(), 10, 0.01);

    Tick(5 * 60 + 1);
    ASSERT_EQ(champions.Count(), 5) << "The next wave comes when the time has passed.";
    EXPECT_NEAR(champions.TryGet(4)->BaseStatus.Attack.AsDoubleUnsafe(), 15, 0.01);
    Tick(10 * 60);
    EXPECT_EQ(champions.Count(), 5) << "No wave comes while the maximum number of zombies is alive.";

    Kill(first);
    EXPECT_EQ(gameMode.GetSystemByType<ZombieHordeGameModeSystem>().ZombiesDefeatedCount, 1);
    Tick(3 * 60);
    EXPECT_TRUE(first.IsValid());
    Tick();
    EXPECT_FALSE(first.IsValid()) << "A dead zombie disappears after three seconds.";

    Kill(player);
    Tick(61);
    EXPECT_EQ(data.SimulationState(), SimulationState::EndBattle);
}

}
