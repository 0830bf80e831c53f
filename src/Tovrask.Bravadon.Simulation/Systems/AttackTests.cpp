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
    std::vector<std::string> events;

    void Tick(int ticks)
    {
        for (int i = 0; i < ticks; ++i)
        {
            movement.Run();
            projectiles.Run();
            data.EcsWorld.EndFrame();
        }
    }

    void GiveAttackerAnEnemy()
    {
        attacker.AssignEnemy(&Add(3, 1, top));
        attacker.CanReachEnemy = true;
    }

    void Shoot(const ProjectileSpecification& projectile, ChampionComponent& target)
    {
        shot.DamageOfAttackMultiplier = 1;
        shot.ProjectileSpecification = &projectile;
        shot.OnAttack(&attacker, &target, factory, data);
    }

    static Fix LostHealth(const ChampionComponent& champion) { return Fix(100) - champion.Health; }

    // Returns the direction of each projectile in degrees. 90 is straight up the board.
    std::vector<int> ProjectileAngles()
    {
        std::vector<int> angles;
        for (auto [transform, projectile] : data.EcsWorld.GetFilter<TransformComponent, ProjectileComponent>())
            angles.push_back(FixMath::Rounded(FixMath::Atan2(transform.Forward.Y, transform.Forward.X)).AsInt());
        return angles;
    }

    void NoteAttack(ChampionComponent& champion) { events.push_back("attack " + std::to_string(champion.AttackCount)); }
    void NoteFirstAttack(ChampionComponent&) { events.push_back("first attack"); }
};

// Returns a projectile that flies six tiles in a second.
template<class T = ProjectileSpecification>
T Arrow()
{
    T projectile;
    projectile.Speed = 6;
    projectile.FollowTarget = projectile.DestroyOnHit = true;
    return projectile;
}

}

TEST_F(AttackTest, ChampionsAttackWhenAnEnemyIsInReach)
{
    using Events = std::vector<std::string>;
    signals.OnChampionAttack.Add(this, &AttackTest::NoteAttack);
    signals.OnChampionFirstAttack.Add(this, &AttackTest::NoteFirstAttack);
    attackSystem.Run();
    EXPECT_EQ(events, Events()) << "The champion has no enemy.";

    GiveAttackerAnEnemy();
    attacker.CanReachEnemy = false;
    attackSystem.Run();
    EXPECT_EQ(events, Events()) << "The enemy is out of reach.";

    attacker.CanReachEnemy = true;
    attackSystem.Run();
    EXPECT_EQ(events, (Events{"attack 1", "first attack"}));

    attacker.RemainingAttackCooldownInSeconds = 0;
    attackSystem.Run();
    EXPECT_EQ(events, (Events{"attack 1", "first attack", "attack 2"}));
}

TEST_F(AttackTest, StrikesAreNotDelayedBeyondTheCooldown)
{
    attack.Delay = 1;
    attacker.Status.AttackRatePerSecond = 2;
    GiveAttackerAnEnemy();
    attackSystem.Run();
    EXPECT_EQ(attacker.Entity.GetComponent<AttackComponent>().TimerInSeconds, Fix::_0_5 - data.FixedDeltaTime)
        << "The cooldown lasts half a second, and one tick has passed.";
}

// At such a low rate, the cooldown after a strike could last longer than the effect that has lowered the rate.
TEST_F(AttackTest, ChampionsDoNotAttackAtATenthOfTheirRate)
{
    GiveAttackerAnEnemy();
    attacker.Status.AttackRatePerSecond = attacker.BaseStatus.AttackRatePerSecond * Fix::_0_1;
    attackSystem.Run();
    EXPECT_EQ(attacker.AttackCount, 0);

    attacker.Status.AttackRatePerSecond = attacker.BaseStatus.AttackRatePerSecond;
    attackSystem.Run();
    EXPECT_EQ(attacker.AttackCount, 1);
}

TEST_F(AttackTest, ChampionsFightToTheDeath)
{
    knight.Attack = 10;
    ChampionComponent& strong = Add(4, 4, bottom);
    ChampionComponent& weak = Add(4, 5, top);
    strong.Health = 100;
    weak.Health = 50;
    strong.AssignEnemy(&weak);
    weak.AssignEnemy(&strong);
    strong.CanReachEnemy = weak.CanReachEnemy = true;

    for (int tick = 0; tick < Seconds(20); ++tick)
        attackSystem.Run();
    EXPECT_TRUE(weak.WasKilled);
    EXPECT_EQ(strong.AttackCount, 5) << "Each strike takes 10 health.";
    EXPECT_EQ(strong.Health, Fix(100 - 4 * 10)) << "The loser died before its fifth strike.";
}

TEST_F(AttackTest, AreaAttacksDamageEnemiesAroundTheTarget)
{
    ChampionComponent& target = Add(3, 5, top);
    ChampionComponent& neighbor = Add(4, 6, top);
    ChampionComponent& distant = Add(3, 7, top);
    ChampionComponent& ally = Add(2, 5, bottom);
    attacker.Status.Attack = 10;
    AreaAttackSpecification area;
    area.DamageOfAttackMultiplier = 1;
    area.AroundDistance = 1;
    area.CenterDamageMultiplier = 3;
    area.AroundDamageMultiplier = 2;
    area.OnAttack(&attacker, &target, factory, data);
    EXPECT_EQ(LostHealth(target), Fix(3 * 10));
    EXPECT_EQ(LostHealth(neighbor), Fix(2 * 10));
    EXPECT_EQ(LostHealth(distant), Fix(0));
    EXPECT_EQ(LostHealth(ally), Fix(0));
}

TEST_F(AttackTest, AreaAttacksCanSpareTheTargetEnemy)
{
    ChampionComponent& target = Add(3, 5, top);
    ChampionComponent& neighbor = Add(4, 6, top);
    attacker.Status.Attack = 10;
    attacker.TargetEnemy = &target;
    AreaAttackSpecification area;
    area.DamageOfAttackMultiplier = 1;
    area.AroundDistance = 1;
    area.CenterDamageMultiplier = 3;
    area.AroundDamageMultiplier = 2;
    area.IgnoreTargetEnemy = true;
    area.OnAttack(&attacker, &target, factory, data);
    EXPECT_EQ(LostHealth(target), Fix(0));
    EXPECT_EQ(LostHealth(neighbor), Fix(2 * 10));
}

TEST_F(AttackTest, ConesStopOneStepBeforeTheirEdge)
{
    ProjectileSpecification arrow = Arrow();
    ConicRangeAttackSpecification cone;
    cone.ProjectileSpecification = &arrow;
    cone.NumberOfProjectiles = 3;
    cone.ConeAngleInDegrees = 60;
    ChampionComponent& target = Add(attacker.Tile->X, attacker.Tile->Y + 5, top);
    cone.OnAttack(&attacker, &target, factory, data);
    const int straightAhead = 90;
    EXPECT_EQ(ProjectileAngles(), (std::vector{straightAhead - 30, straightAhead - 10, straightAhead + 10}))
        << "Each step is a third of the cone.";
}

TEST_F(AttackTest, ArrowsFlyOnToAnotherEnemy)
{
    ProjectileSpecification arrow = Arrow();
    arrow.Speed = 6;
    arrow.RicochetAmount = 1;
    arrow.RicochetToNearest = true;
    attacker.Status.Attack = 10;
    ChampionComponent& first = Add(attacker.Tile->X, attacker.Tile->Y + 6, top);
    ChampionComponent& second = Add(first.Tile->X + 2, first.Tile->Y, top);
    Shoot(arrow, first);
    Tick(Seconds(1)); // until the arrow has flown six tiles
    EXPECT_EQ(LostHealth(first), Fix(10));
    EXPECT_EQ(LostHealth(second), Fix(0));

    Tick(Seconds(1));
    EXPECT_EQ(LostHealth(first), Fix(10));
    EXPECT_EQ(LostHealth(second), Fix(10));
    EXPECT_EQ(Count<ProjectileComponent>(), 0);
}

TEST_F(AttackTest, ArrowsFlyOnIfTheirTargetIsDead)
{
    ProjectileSpecification arrow = Arrow();
    arrow.RicochetAmount = 1;
    arrow.RicochetToNearest = true;
    attacker.Status.Attack = 10;
    ChampionComponent& first = Add(3, 6, top);
    ChampionComponent& second = Add(5, 6, top);
    Shoot(arrow, first);
    first.Health = 0;
    Tick(Seconds(2));
    EXPECT_EQ(LostHealth(second), Fix(10));
}

TEST_F(AttackTest, ArrowsDisappearWithTheirShooter)
{
    const ProjectileSpecification arrow = Arrow();
    Shoot(arrow, Add(3, 6, top));
    Tick(1);
    EXPECT_EQ(Count<ProjectileComponent>(), 1);
    attacker.Entity.Destroy();
    Tick(1);
    EXPECT_EQ(Count<ProjectileComponent>(), 0);
}

TEST_F(AttackTest, PiercingArrowsLoseStrengthWithEachEnemy)
{
    auto arrow = Arrow<MultiHitProjectileSpecification>();
    arrow.FollowTarget = false;
    arrow.DamageReductionPercentagePerHit = 25;
    attacker.Status.Attack = 40;

    // An ally and five enemies stand in a row in front of the attacker.
    ChampionComponent& ally = Add(3, 1, bottom);
    std::vector<ChampionComponent*> enemies;
    for (int y = 2; y < 7; ++y)
        enemies.push_back(&Add(3, y, top));
    Shoot(arrow, *enemies.back());
    Tick(Seconds(2));

    std::vector<int> lost;
    for (const ChampionComponent* enemy : enemies)
        lost.push_back(FixMath::Rounded(LostHealth(*enemy)).AsInt());
    EXPECT_EQ(lost, (std::vector{40, 30, 20, 10, 0})) << "Each hit weakens the arrow by a quarter of its first damage.";
    EXPECT_EQ(LostHealth(ally), Fix(0));
    EXPECT_EQ(Count<ProjectileComponent>(), 0) << "The projectile has left the board.";
}

TEST_F(AttackTest, BombsExplodeAfterTheirDelay)
{
    auto bomb = Arrow<ExplosiveProjectileSpecification>();
    bomb.Speed = 6;
    bomb.DestructionDelay = SingleFix::_0_5;
    bomb.ExplosionRange = 1;
    bomb.ExplosionCenterDamagePercentage = 200;
    bomb.ExplosionAreaDamagePercentage = 100;
    attacker.Status.Attack = 10;
    ChampionComponent& target = Add(attacker.Tile->X, attacker.Tile->Y + 6, top);
    ChampionComponent& neighbor = Add(target.Tile->X - 1, target.Tile->Y - 1, top);
    ChampionComponent& ally = Add(target.Tile->X + 1, target.Tile->Y, bottom);
    Shoot(bomb, target);
    Tick(Seconds(1)); // until the bomb has flown six tiles
    constexpr int quarterOfASecond = 15;
    Tick(quarterOfASecond);
    EXPECT_EQ(LostHealth(target), Fix(0)) << "The bomb explodes half a second after its arrival.";

    Tick(quarterOfASecond);
    EXPECT_EQ(FixMath::Rounded(LostHealth(target)), Fix(20));
    EXPECT_EQ(FixMath::Rounded(LostHealth(neighbor)), Fix(10));
    EXPECT_EQ(LostHealth(ally), Fix(0));
}

TEST_F(AttackTest, ProjectilesBringStolenHealthAndMana)
{
    auto buff = Arrow<BuffProjectileSpecification>();
    buff.Speed = 6;
    StatusStealModifierSpecification steal;
    steal.BuffProjectileSpecification = &buff;
    ChampionComponent& victim = Add(attacker.Tile->X, attacker.Tile->Y + 6, top);
    attacker.Health = 50;
    steal.CreateBuffProjectile(
        factory, {.Instigator = &attacker, .Target = &victim}, &attacker, /*healthStolen=*/20, /*manaStolen=*/30);
    Tick(30); // half a second
    EXPECT_EQ(attacker.Mana, Fix(0)) << "The projectile needs a second for six tiles.";

    Tick(Seconds(1));
    EXPECT_EQ(attacker.Mana, Fix(30));
    EXPECT_EQ(FixMath::Rounded(attacker.Health), Fix(50 + 20));
    EXPECT_EQ(LostHealth(victim), Fix(0));
}

}
