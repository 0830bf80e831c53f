#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/MovementSystem.h"
#include "Tovrask.Bravadon.Simulation/Systems/ProjectileSystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// A battle in which champions do not walk, but projectiles fly and hits take effect.
struct AttackTest : BattleTest
{
    MovementSystem movement{data, signals, factory};
    ProjectileSystem projectiles{data, signals, factory};
    ChampionComponent& attacker = Add(3, 0, bottom);
    RangeAttackSpecification shot;
    std::string heard;

    void Tick(int ticks)
    {
        for (int i = 0; i < ticks; ++i)
        {
            movement.Run();
            projectiles.Run();
            data.EcsWorld.EndFrame();
        }
    }

    void Shoot(const ProjectileSpecification& projectile, ChampionComponent& target)
    {
        shot.DamageOfAttackMultiplier = 1;
        shot.ProjectileSpecification = &projectile;
        shot.OnAttack(&attacker, &target, factory, data);
    }

    static Fix Lost(const ChampionComponent& champion) { return Fix(100) - champion.Health; }

    void HearAttack(ChampionComponent& champion) { heard += "attack " + std::to_string(champion.AttackCount) + " "; }
    void HearFirstAttack(ChampionComponent&) { heard += "first "; }
};

template<class T = ProjectileSpecification>
T Arrow()
{
    T projectile;
    projectile.Speed = 6;
    projectile.FollowTarget = projectile.DestroyOnHit = true;
    return projectile;
}

}

TEST_F(AttackTest, ChampionsStrikeAsSoonAsAnEnemyIsInReach)
{
    attack.Delay = 1;
    knight.AttackRatePerSecond = 2;
    signals.OnChampionAttack.Add(this, &AttackTest::HearAttack);
    signals.OnChampionFirstAttack.Add(this, &AttackTest::HearFirstAttack);
    ChampionComponent& champion = Add(4, 4, bottom);
    attackSystem.Run();
    EXPECT_EQ(champion.AttackCount, 0);

    champion.AssignEnemy(&Add(4, 5, top));
    champion.CanReachEnemy = true;
    attackSystem.Run();
    EXPECT_EQ(heard, "attack 1 first ");
    EXPECT_EQ(champion.Entity.GetComponent<AttackComponent>().TimerInSeconds, Fix::_0_5 - data.FixedDeltaTime)
        << "the wind-up is no longer than the cooldown";

    champion.RemainingAttackCooldownInSeconds = 0;
    // The new rate is a twentieth of the champion's base rate. At a tenth or less, a champion does not attack.
    champion.Status.AttackRatePerSecond = Fix::_0_1;
    attackSystem.Run();
    EXPECT_EQ(champion.AttackCount, 1) << "With such a low rate, the champion does not attack.";

    champion.Status.AttackRatePerSecond = 2;
    attackSystem.Run();
    EXPECT_EQ(heard, "attack 1 first attack 2 ");
}

TEST_F(AttackTest, ChampionsFightToTheDeath)
{
    ChampionComponent& strong = Add(4, 4, bottom);
    ChampionComponent& weak = Add(4, 5, top);
    weak.Health = 50;
    for (ChampionComponent* champion : {&strong, &weak})
    {
        champion->AssignEnemy(champion == &strong ? &weak : &strong);
        champion->CanReachEnemy = true;
    }
    for (int tick = 0; tick < 60 * 20; ++tick)
        attackSystem.Run();
    EXPECT_TRUE(weak.WasKilled);
    EXPECT_EQ(strong.AttackCount, 5);
    EXPECT_EQ(strong.Health, Fix(60)) << "The loser died before its fifth strike.";
}

TEST_F(AttackTest, AreasHarmEnemiesAround)
{
    ChampionComponent& target = Add(3, 5, top);
    ChampionComponent& neighbor = Add(4, 6, top);
    ChampionComponent& distant = Add(3, 7, top);
    ChampionComponent& ally = Add(2, 5, bottom);
    AreaAttackSpecification area;
    area.DamageOfAttackMultiplier = 1;
    area.AroundDistance = 1;
    area.CenterDamageMultiplier = 3;
    area.AroundDamageMultiplier = 2;
    area.OnAttack(&attacker, &target, factory, data);
    EXPECT_EQ(Lost(target), Fix(30));
    EXPECT_EQ(Lost(neighbor), Fix(20));
    EXPECT_EQ(Lost(distant) + Lost(ally), Fix(0));

    attacker.TargetEnemy = &target;
    area.IgnoreTargetEnemy = true;
    area.OnAttack(&attacker, &target, factory, data);
    EXPECT_EQ(Lost(target), Fix(30));
    EXPECT_EQ(Lost(neighbor), Fix(40));
}

TEST_F(AttackTest, ConesStopAStepShortOfTheirEdge)
{
    ProjectileSpecification arrow = Arrow();
    ConicRangeAttackSpecification cone;
    cone.ProjectileSpecification = &arrow;
    cone.NumberOfProjectiles = 3;
    cone.ConeAngleInDegrees = 60;
    cone.OnAttack(&attacker, &Add(3, 5, top), factory, data);

    std::vector<int> angles;
    for (auto [transform, projectile] : data.EcsWorld.GetFilter<TransformComponent, ProjectileComponent>())
        angles.push_back(FixMath::Rounded(FixMath::Atan2(transform.Forward.Y, transform.Forward.X)).AsInt() - 90);
    EXPECT_EQ(angles, (std::vector{-30, -10, 10}));
}

TEST_F(AttackTest, ArrowsFollowTheirTargetsAndFlyOnToTheNext)
{
    ProjectileSpecification arrow = Arrow();
    arrow.RicochetAmount = 1;
    arrow.RicochetToNearest = true;
    ChampionComponent& first = Add(3, 6, top);
    ChampionComponent& second = Add(5, 6, top);
    Shoot(arrow, first);
    Tick(70);
    EXPECT_EQ(Lost(first), Fix(10));
    EXPECT_EQ(Lost(second), Fix(0));
    Tick(30);
    EXPECT_EQ(Lost(first), Fix(10));
    EXPECT_EQ(Lost(second), Fix(10));
    EXPECT_EQ(Count<ProjectileComponent>(), 0);

    Shoot(arrow, first);
    first.Health = 0;
    Tick(100);
    EXPECT_EQ(Lost(second), Fix(20)) << "The first target died before the arrow arrived.";

    Shoot(arrow, second);
    attacker.Entity.Destroy();
    Tick(1);
    EXPECT_EQ(Count<ProjectileComponent>(), 0) << "The champion that shot the arrow no longer exists.";
}

TEST_F(AttackTest, PiercingArrowsLoseStrengthWithEachEnemy)
{
    auto arrow = Arrow<MultiHitProjectileSpecification>();
    arrow.FollowTarget = false;
    arrow.DamageReductionPercentagePerHit = 25;
    std::vector<ChampionComponent*> row;
    for (int y = 2; y < 7; ++y)
        row.push_back(&Add(3, y, top));
    ChampionComponent& ally = Add(3, 1, bottom);
    attacker.Status.Attack = 50;
    Shoot(arrow, *row.back());
    Tick(120);

    std::vector<int> lost;
    for (const ChampionComponent* champion : row)
        lost.push_back(FixMath::Rounded(Lost(*champion) * 2).AsInt());
    EXPECT_EQ(lost, (std::vector{100, 75, 50, 25, 0}));
    EXPECT_EQ(Lost(ally), Fix(0));
    EXPECT_EQ(Count<ProjectileComponent>(), 0) << "The projectile has left the board.";
}

TEST_F(AttackTest, BombsExplodeAfterTheirDelay)
{
    auto bomb = Arrow<ExplosiveProjectileSpecification>();
    bomb.DestructionDelay = SingleFix::_0_5;
    bomb.ExplosionRange = 1;
    bomb.ExplosionCenterDamagePercentage = 200;
    bomb.ExplosionAreaDamagePercentage = 100;
    ChampionComponent& target = Add(3, 6, top);
    ChampionComponent& neighbor = Add(2, 5, top);
    ChampionComponent& ally = Add(4, 6, bottom);
    Shoot(bomb, target);
    Tick(70);
    EXPECT_EQ(Lost(target), Fix(0));
    Tick(30);
    EXPECT_EQ(FixMath::Rounded(Lost(target)), Fix(20));
    EXPECT_EQ(FixMath::Rounded(Lost(neighbor)), Fix(10));
    EXPECT_EQ(Lost(ally), Fix(0));
}

TEST_F(AttackTest, BuffsArriveByProjectile)
{
    auto buff = Arrow<BuffProjectileSpecification>();
    StatusStealModifierSpecification steal;
    steal.BuffProjectileSpecification = &buff;
    ChampionComponent& victim = Add(3, 6, top);
    attacker.Health = 50;
    steal.CreateBuffProjectile(factory, {.Instigator = &attacker, .Target = &victim}, &attacker, 20, 30);
    Tick(30);
    EXPECT_EQ(attacker.Mana, Fix(0));
    Tick(60);
    EXPECT_EQ(attacker.Mana, Fix(30));
    EXPECT_EQ(FixMath::Rounded(attacker.Health), Fix(70));
    EXPECT_EQ(Lost(victim), Fix(0));
}

}
