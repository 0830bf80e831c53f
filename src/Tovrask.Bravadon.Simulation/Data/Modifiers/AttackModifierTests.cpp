#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AttackModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.FixedPoint/FixMath.h"

#include <set>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using AttackModifierTest = EffectTest;

struct VolleyTest : EffectTest
{
    ExplosiveProjectileSpecification bomb;
    ShootExplosiveProjectileModifierSpecification volley = Lasting<ShootExplosiveProjectileModifierSpecification>(3);

    VolleyTest()
    {
        bomb.Speed = 1;
        bomb.ExplosionRange = 1;
        volley.ProjectileSpecification = &bomb;
        volley.AttackDamagePercentage = 200;
        volley.ProjectileSpawnTimes = {SingleFix::_0_5, SingleFix::_0_5, 1}; // three projectiles
    }
};

}

TEST_F(AttackModifierTest, ACounterStunsTheEnemyAtEveryThirdAttack)
{
    const auto stun = Endless<StunModifierSpecification>();
    const EnemyReceiver toEnemy;
    auto counter = Endless<AttackCounterModifierSpecification>();
    counter.ModifierToApply = &stun;
    counter.Receiver = &toEnemy;
    counter.AmountOfAttacksToTrigger = 3;
    Give(counter, champion);
    champion.AssignEnemy(&enemy);

    std::vector<int> stuns; // the number of stuns after each attack
    for (int i = 0; i < 7; ++i)
    {
        attack.RunAttack(&champion, factory, data);
        stuns.push_back(Count<ModifierComponent>() - 1); // The counter itself is also a modifier.
    }
    EXPECT_EQ(stuns, (std::vector{0, 0, 1, 1, 1, 2, 2}));
}

TEST_F(AttackModifierTest, AChargedAttackHitsAtItsEnd)
{
    MeleeAttackSpecification blow;
    blow.DamageOfAttackMultiplier = 5;
    auto charged = Lasting<ChargedAttackModifierSpecification>(1);
    charged.AttackSpecification = &blow;
    champion.AssignEnemy(&enemy);
    Give(charged, champion);
    champion.RemainingAttackCooldownInSeconds = Fix::Zero;

    Tick(TicksOf(charged) - 1);
    EXPECT_EQ(champion.RemainingAttackCooldownInSeconds, Fix::One) << "Normal attacks have to wait.";
    EXPECT_EQ(enemy.Health, Fix(100));

    Tick();
    EXPECT_EQ(enemy.Health, Fix(50)) << "The blow takes five times the champion's attack of 10.";
}

TEST_F(AttackModifierTest, ATileAttackHitsAllEnemiesInItsRange)
{
    ChampionComponent& neighbor = Add(4, 5, top);
    ChampionComponent& other = Add(3, 6, top);
    auto strike = Lasting<TileAttackModifierSpecification>(1);
    strike.Range = 1; // in tiles
    strike.DamageOfMaxHealthPercentage = Value(20);
    HeroComponent& hero = AddHero(bottom);
    Give(strike, hero);
    EXPECT_EQ(hero.Tile, data.Board->GetTile(3, 5)) << "This is the middle of (3, 4), (4, 5) and (3, 6).";

    ChampionComponent& far = Add(3, 7, top);
    Tick(TicksOf(strike));
    for (const ChampionComponent* victim : {&enemy, &neighbor, &other})
        EXPECT_TRUE(FixedPoint::Approximately(victim->Health, 80, Fix::_0_1)) << victim->Health.ToString();
    EXPECT_EQ(far.Health, Fix(100)) << "This enemy is two tiles away.";
}

TEST_F(AttackModifierTest, AfterItsTileAttacksAHeroAimsAtNoTile)
{
    const auto strike = Lasting<TileAttackModifierSpecification>(1);
    HeroComponent& hero = AddHero(bottom);
    Give(strike, hero);
    EXPECT_EQ(hero.Tile, enemy.Tile);
    Tick(TicksOf(strike));
    EXPECT_EQ(hero.Tile, nullptr);

    // Two attacks at the same time, but on different tiles.
    Give(strike, hero);
    Add(3, 6, top);
    Give(strike, hero);
    EXPECT_EQ(hero.Tile, data.Board->GetTile(3, 5)) << "The second attack aims at the middle of (3, 4) and (3, 6).";
    Tick(TicksOf(strike));
    EXPECT_EQ(hero.Tile, nullptr);
}

TEST_F(AttackModifierTest, AfterATileAttackTheChampionHasItsOwnTileAgain)
{
    const auto strike = Lasting<TileAttackModifierSpecification>(1);
    BoardTile* tile = champion.Tile;
    Give(strike, champion);
    EXPECT_NE(champion.Tile, tile) << "The champion aims at the enemy's tile.";
    Tick(TicksOf(strike));
    EXPECT_EQ(champion.Tile, tile);
}

TEST_F(AttackModifierTest, AfterTheBattleNoTileAttackStarts)
{
    const auto strike = Lasting<TileAttackModifierSpecification>(1);
    HeroComponent& hero = AddHero(bottom);
    isBattleOver = true;
    Give(strike, hero);
    EXPECT_EQ(hero.Tile, nullptr) << "The hero aims at no tile.";
}

TEST_F(AttackModifierTest, TwoTileAttacksHitTheirOwnTargets)
{
    auto strike = Lasting<TileAttackModifierSpecification>(1);
    strike.DamageOfMaxHealthPercentage = Value(20);
    HeroComponent& hero = AddHero(bottom);
    Give(strike, hero); // aims at the only enemy
    const ChampionComponent& middle = Add(3, 6, top);
    const ChampionComponent& farthest = Add(3, 8, top);
    Give(strike, hero); // aims at the middle of the three enemies
    Tick(TicksOf(strike));
    for (const ChampionComponent* victim : {&std::as_const(enemy), &middle})
        EXPECT_TRUE(FixedPoint::Approximately(victim->Health, 80, Fix::_0_1)) << victim->Health.ToString();
    EXPECT_EQ(farthest.Health, Fix(100));
}

TEST_F(VolleyTest, SendsOneProjectileAtATime)
{
    volley.ProjectileSpawnTimes = {SingleFix::_0_5, SingleFix::_0_5, 1}; // seconds
    Give(volley, champion);
    // Half a second is 30 ticks. The two projectiles that are due then start one after the other.
    const std::pair<int, int> cases[] = {{30, 0}, {31, 1}, {32, 2}, {60, 2}, {61, 3}, {150, 3}};
    int ticks = 0;
    for (const auto& [tick, projectiles] : cases)
    {
        Tick(tick - ticks);
        ticks = tick;
        EXPECT_EQ(Count<ProjectileComponent>(), projectiles) << "after " << tick << " ticks";
    }
}

TEST_F(VolleyTest, ProjectilesFlyToDifferentTilesAroundTheEnemy)
{
    Give(volley, champion);
    Tick(TicksOf(volley)); // All three projectiles are in the air.
    std::set<const BoardTile*> aims;
    for (const ProjectileComponent& projectile : data.EcsWorld.GetFilter<ProjectileComponent>())
    {
        const BoardTile* aim = data.Board->GetNearestTile(projectile.TargetPosition);
        EXPECT_EQ(TileDistanceProvider::Chebyshev(*aim, *enemy.Tile), Fix(1)) << "The tile is next to the enemy.";
        aims.insert(aim);
    }
    EXPECT_EQ(aims.size(), 3u);
}

TEST_F(VolleyTest, ADestroyedChampionDoesNotShoot)
{
    // The champion shoots, but the enemy has the effect. An effect on the champion would end with the champion.
    Give(volley, enemy);
    Tick(TicksOf(volley));
    EXPECT_EQ(Count<ProjectileComponent>(), 3) << "The champion still exists.";

    Give(volley, enemy);
    champion.Entity.Destroy();
    Tick(TicksOf(volley));
    EXPECT_EQ(Count<ProjectileComponent>(), 3) << "The second volley adds no projectiles.";
}

}
