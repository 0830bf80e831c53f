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

}

TEST_F(AttackModifierTest, CountersActAtEverySoManyAttacks)
{
    const auto stun = Endless<StunModifierSpecification>();
    const EnemyReceiver toEnemy;
    auto counter = Endless<AttackCounterModifierSpecification>();
    counter.ModifierToApply = &stun;
    counter.Receiver = &toEnemy;
    counter.AmountOfAttacksToTrigger = 3;
    Give(counter, champion);
    champion.AssignEnemy(&enemy);

    std::string stuns;
    for (int i = 0; i < 7; ++i)
    {
        attack.RunAttack(&champion, factory, data);
        stuns += std::to_string(Count<ModifierComponent>() - 1);
    }
    EXPECT_EQ(stuns, "0011122");
}

TEST_F(AttackModifierTest, AChargedAttackHoldsTheOthersAndStrikesAtItsEnd)
{
    MeleeAttackSpecification blow;
    blow.DamageOfAttackMultiplier = 5;
    auto charged = Lasting<ChargedAttackModifierSpecification>(1);
    charged.AttackSpecification = &blow;
    champion.AssignEnemy(&enemy);
    Give(charged, champion);
    champion.RemainingAttackCooldownInSeconds = Fix::Zero;
    Tick(60);
    EXPECT_EQ(champion.RemainingAttackCooldownInSeconds, Fix::One);
    EXPECT_EQ(enemy.Health, Fix(100));
    Tick(2);
    EXPECT_EQ(enemy.Health, Fix(50));
}

TEST_F(AttackModifierTest, AStruckTileHurtsThoseAround)
{
    ChampionComponent& neighbor = Add(4, 5, top);
    ChampionComponent& other = Add(3, 6, top);
    auto strike = Lasting<TileAttackModifierSpecification>(1);
    strike.Range = 1;
    strike.AttackDamagePercentage = Value(0);
    strike.DamageOfMaxHealthPercentage = Value(20);
    HeroComponent& hero = AddHero(bottom);
    Give(strike, hero);
    EXPECT_EQ(hero.Tile, data.Board->GetTile(3, 5));
    ChampionComponent& far = Add(3, 7, top);
    Tick(62);
    EXPECT_EQ(hero.Tile, nullptr);
    for (const ChampionComponent* victim : {&enemy, &neighbor, &other})
        EXPECT_TRUE(FixedPoint::Approximately(victim->Health, 80, Fix::_0_1)) << victim->Health.ToString();
    EXPECT_EQ(far.Health, Fix(100));

    // After its strike, a champion is registered on the tile where it stands.
    BoardTile* tile = champion.Tile;
    Give(strike, champion);
    EXPECT_NE(champion.Tile, tile);
    Tick(62);
    EXPECT_EQ(champion.Tile, tile);

    isBattleOver = true;
    Give(strike, hero);
    EXPECT_EQ(hero.Tile, nullptr);
}

TEST_F(AttackModifierTest, StrikesOfOneHeroLandWhereEachHasAimed)
{
    auto strike = Lasting<TileAttackModifierSpecification>(1);
    strike.DamageOfMaxHealthPercentage = Value(20);
    HeroComponent& hero = AddHero(bottom);
    Give(strike, hero);
    const ChampionComponent& middle = Add(3, 6, top);
    const ChampionComponent& farthest = Add(3, 8, top);
    Give(strike, hero);
    Tick(62);
    EXPECT_LT(enemy.Health, Fix(100));
    EXPECT_LT(middle.Health, Fix(100));
    EXPECT_EQ(farthest.Health, Fix(100));
    EXPECT_EQ(hero.Tile, nullptr);
}

TEST_F(AttackModifierTest, AVolleySendsOneProjectileAtATime)
{
    ExplosiveProjectileSpecification bomb;
    bomb.Speed = 1;
    bomb.ExplosionRange = 1;
    auto volley = Lasting<ShootExplosiveProjectileModifierSpecification>(3);
    volley.ProjectileSpecification = &bomb;
    volley.AttackDamagePercentage = 200;
    volley.ProjectileSpawnTimes = {SingleFix::_0_5, SingleFix::_0_5, 1};
    Give(volley, champion);

    const std::pair<int, int> cases[] = {{30, 0}, {31, 1}, {32, 2}, {60, 2}, {61, 3}, {150, 3}};
    int ticks = 0;
    for (const auto& [tick, count] : cases)
    {
        Tick(tick - ticks);
        ticks = tick;
        EXPECT_EQ(Count<ProjectileComponent>(), count) << tick;
    }
    std::set<const BoardTile*> aims;
    for (const ProjectileComponent& projectile : data.EcsWorld.GetFilter<ProjectileComponent>())
    {
        const BoardTile* aim = data.Board->GetNearestTile(projectile.TargetPosition);
        EXPECT_TRUE(aims.insert(aim).second);
        EXPECT_EQ(TileDistanceProvider::Chebyshev(*aim, *enemy.Tile), Fix(1));
    }

    Give(volley, enemy);
    champion.Entity.Destroy();
    Tick(100);
    EXPECT_EQ(Count<ProjectileComponent>(), 3) << "A destroyed champion does not shoot any more.";
}

}
