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
    int halfTeamEvents = 0;

    GameModeTest()
    {
        zombie.IsMinion = true;
        horde.ZombieId = "zombie";
        horde.ZombieSpecification = &zombie;
        horde.NumberOfZombiesToSpawn = 2;
        horde.MinimumZombiesAlive = 1;
        horde.MaximumZombiesAlive = 4;
        horde.SpawnTimerInSeconds = 5;
        signals.OnHalfOfTeamDied.Add(this, &GameModeTest::CountHalfTeamEvent);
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

    std::vector<ChampionComponent*> FindZombies()
    {
        std::vector<ChampionComponent*> zombies;
        for (ChampionComponent& champion : data.EcsWorld.GetFilter<ChampionComponent>())
            if (champion.Id == horde.ZombieId)
                zombies.push_back(&champion);
        return zombies;
    }

    void CountHalfTeamEvent(TeamComponent&) { ++halfTeamEvents; }
};

}

TEST_F(GameModeTest, TheTeamWithLessHealthIsLosing)
{
    Add(bottom, knight);
    ChampionComponent& champion = Add(top, knight);
    ChampionComponent& minion = Add(top, zombie);
    Start(defaultMode);
    Tick();
    EXPECT_EQ(data.GameModeStatus->LosingTeam, &bottom) << "The upper team has 200 health, the lower team has 100.";

    champion.Health = minion.Health = 40;
    Tick();
    EXPECT_EQ(data.GameModeStatus->LosingTeam, &top) << "The upper team has more units, but only 80 health.";
}

TEST_F(GameModeTest, BattleEndsOneSecondAfterTheLastDeath)
{
    Add(bottom, knight);
    ChampionComponent& loser = Add(top, knight);
    ChampionComponent& minion = Add(top, zombie);
    Start(defaultMode);

    Kill(loser);
    Tick(Seconds(2));
    EXPECT_EQ(data.SimulationState(), SimulationState::Battle) << "The minion of the losing team is alive.";

    Kill(minion);
    Tick(Seconds(1) - 1);
    EXPECT_EQ(data.SimulationState(), SimulationState::Battle);
    Tick();
    EXPECT_EQ(data.SimulationState(), SimulationState::EndBattle);
    EXPECT_EQ(data.GameModeStatus->WinningTeam, &bottom);
    EXPECT_EQ(Count<BattleEndEventComponent>(), 1);
}

TEST_F(GameModeTest, FirstTeamWinsIfBothTeamsDie)
{
    ChampionComponent& lower = Add(bottom, knight);
    ChampionComponent& upper = Add(top, knight);
    Start(defaultMode);
    lower.Health = upper.Health = Fix::Zero;
    Tick(Seconds(1));
    EXPECT_EQ(data.SimulationState(), SimulationState::EndBattle);
    EXPECT_EQ(data.GameModeStatus->WinningTeam, &top) << "The upper team was created first.";
}

TEST_F(GameModeTest, RaisesAnEventWhenHalfOfATeamIsDead)
{
    ChampionComponent* team[] = {&Add(top, knight), &Add(top, knight), &Add(top, knight), &Add(top, knight)};
    Add(top, zombie); // Minions do not count.
    Add(bottom, knight);
    Start(defaultMode);
    Tick(); // counts the champions

    Kill(*team[0]);
    EXPECT_EQ(halfTeamEvents, 0) << "Three of four champions are left.";
    Kill(*team[1]);
    EXPECT_EQ(halfTeamEvents, 1);
    Kill(*team[2]);
    EXPECT_EQ(halfTeamEvents, 1) << "The event comes only when the team passes one half.";
}

TEST_F(GameModeTest, MindControlledChampionsDoNotCountForTheirTeam)
{
    ChampionComponent* team[] = {&Add(top, knight), &Add(top, knight), &Add(top, knight), &Add(top, knight)};
    Add(bottom, knight);
    Add(bottom, knight);
    Start(defaultMode);
    Tick(); // counts the champions

    Kill(*team[0]);
    team[1]->Team = &bottom; // Under mind control, the champion fights for the other team.
    Tick();
    EXPECT_EQ(halfTeamEvents, 0)
        << "The controlled champion does not count. Two of the other three champions are left.";
    Kill(*team[2]);
    EXPECT_EQ(halfTeamEvents, 1) << "One of three champions is left, which is less than half.";
}

TEST_F(GameModeTest, MindControlledChampionsCountForTheOtherTeam)
{
    ChampionComponent& controlled = Add(top, knight);
    Add(bottom, knight);
    Add(bottom, knight);
    Start(defaultMode);
    controlled.Team = &bottom;
    Tick(); // counts the champions
    EXPECT_EQ(bottom.AliveChampionsCounter, 2 + 1);
    EXPECT_EQ(bottom.AliveBaseTeamChampionsCounter, 2) << "This number does not include the controlled champion.";
}

TEST_F(GameModeTest, WavesOfZombiesComeUntilTheirMaximum)
{
    horde.NumberOfZombiesToSpawn = 2; // in each wave
    horde.MinimumZombiesAlive = 1;
    horde.MaximumZombiesAlive = 4;
    horde.SpawnTimerInSeconds = 5;
    Add(bottom, knight);
    Start(horde);
    Tick();
    ASSERT_EQ(FindZombies().size(), 2u) << "With fewer zombies than the minimum, a wave comes at once.";
    EXPECT_EQ(FindZombies()[0]->Team, &top);

    Tick(Seconds(5));
    EXPECT_EQ(FindZombies().size(), 4u) << "The next wave comes after five seconds.";
    Tick(Seconds(10));
    EXPECT_EQ(FindZombies().size(), 4u) << "No wave comes while the maximum number of zombies is alive.";
}

TEST_F(GameModeTest, EachWaveOfZombiesIsStronger)
{
    zombie.Attack = 10;
    horde.AttackIncreasePercentagePerWave = 50;
    horde.NumberOfZombiesToSpawn = 2; // in each wave
    horde.SpawnTimerInSeconds = 5;
    Add(bottom, knight);
    Start(horde);
    Tick();           // brings the first wave
    Tick(Seconds(5)); // until the second wave
    const std::vector<ChampionComponent*> zombies = FindZombies();
    ASSERT_EQ(zombies.size(), 4u);
    EXPECT_NEAR(zombies.front()->BaseStatus.Attack.AsDoubleUnsafe(), 10, 0.01);
    EXPECT_NEAR(zombies.back()->BaseStatus.Attack.AsDoubleUnsafe(), 15, 0.01);
}

TEST_F(GameModeTest, CountsDefeatedZombies)
{
    Add(bottom, knight);
    Start(horde);
    Tick(); // brings the first wave
    Kill(*FindZombies().at(0));
    EXPECT_EQ(gameMode.GetSystemByType<ZombieHordeGameModeSystem>().ZombiesDefeatedCount, 1);
}

TEST_F(GameModeTest, DeadZombiesDisappearAfterThreeSeconds)
{
    Add(bottom, knight);
    Start(horde);
    Tick(); // brings the first wave
    ChampionComponent& zombie = *FindZombies().at(0);
    Kill(zombie);
    Tick(Seconds(3) - 1);
    EXPECT_TRUE(zombie.IsValid());
    Tick();
    EXPECT_FALSE(zombie.IsValid());
}

TEST_F(GameModeTest, HordeWinsWhenThePlayerHasNoUnits)
{
    ChampionComponent& player = Add(bottom, knight);
    Start(horde);
    Tick(); // brings the first wave
    Kill(player);
    Tick(Seconds(1));
    EXPECT_EQ(data.SimulationState(), SimulationState::EndBattle);
    EXPECT_EQ(data.GameModeStatus->WinningTeam, &top);
}

}
