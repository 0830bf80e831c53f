#include "Tovrask.Bravadon.Simulation/Data/Modifiers/HookModifier.h"

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MovementModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// The champion hooks a target at the other end of the board. After a delay of half a second, the hook flies for one
// second and drags the target for two seconds.
struct HookModifierTest : EffectTest
{
    HookModifierSpecification hook = Lasting<HookModifierSpecification>(5);
    StunModifierSpecification stun = Lasting<StunModifierSpecification>(1);
    ActiveAbilitySpecification ability;
    ChampionSpecification caster = knight;
    ChampionComponent* target = nullptr;

    HookModifierTest()
    {
        enemy.Health = Fix::Zero;
        ability.Cooldown = 9;
        caster.SpecialAbilitySpecification = &ability;
        target = &Add(3, 9, top, caster);
        hook.LaunchDelay = SingleFix::_0_5;
        hook.HookLaunchSpeed = 6;
        hook.HookPullSpeed = SingleFix::_0_5;
        hook.AfterPullModifiers = {&stun};
        Walk();
    }

    HookState State() const { return champion.Entity.GetComponent<HookComponent>().State; }
    BoardTile& ReservedTile() const { return *champion.Entity.GetComponent<HookComponent>().TargetTile; }
    Fix Cooldown() const { return target->Entity.GetComponent<ActiveAbilityComponent>().Cooldown; }
    static bool IsFree(const ChampionComponent& someone)
    {
        return someone.Pathfinding->IsEnabled && !someone.TargetEnemy &&
               someone.Entity.GetComponent<MovementComponent>().InitialDelay <= Fix::Zero;
    }
};

}

TEST_F(HookModifierTest, FliesAndDragsItsTarget)
{
    Give(hook, *target);
    EXPECT_EQ(champion.TargetEnemy, target);

    Walk(31); // The delay is over.
    EXPECT_EQ(State(), HookState::Launch);
    EXPECT_EQ(data.EcsWorld.GetFilter<HookLaunchEventComponent>().TryGet(0)->LaunchDuration, Fix::One);
    EXPECT_EQ(Cooldown(), Fix(2)) << "The target's ability waits one second longer than the hook flies.";
    EXPECT_EQ(target->Tile->Y, 9) << "The target is still on its own tile.";
    EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::HoldMovements));
    EXPECT_TRUE(target->Status.HasEffect(StatusEffects::Stealth));

    Walk(61);
    EXPECT_EQ(State(), HookState::Drag);

    Walk(121);
    EXPECT_EQ(State(), HookState::End);
    EXPECT_TRUE(IsFree(*target));
    EXPECT_EQ(Cooldown(), Fix(9)) << "The ability has its normal cooldown again.";
    Walk(2);
    EXPECT_EQ(target->Position(), data.Board->GetTile(3, 4)->WorldPosition) << "This tile is next to the champion.";
    EXPECT_TRUE(target->Status.HasEffect(StatusEffects::Stun));
}

TEST_F(HookModifierTest, AnyEarlyEndFreesTheTarget)
{
    const std::tuple<const char*, std::function<void(ModifierComponent&)>> ends[] = {
        {"the champion dies", [&](ModifierComponent&) { champion.Health = Fix::Zero; }},
        {"the time runs out", [&](ModifierComponent& modifier) { modifier.RemainingLifetime = Fix::Zero; }},
        {"the champion throws another hook", [&](ModifierComponent&) { Give(hook, Add(6, 9, top)); }},
    };
    for (int x = 0; const auto& [name, end] : ends)
    {
        champion.Health = 100;
        target = &Add(x++, 9, top);
        Walk();
        ModifierComponent& modifier = Give(hook, *target);
        Walk(100);
        EXPECT_EQ(State(), HookState::Drag) << name;
        EXPECT_FALSE(IsFree(*target)) << name;
        end(modifier);
        Walk();
        EXPECT_TRUE(IsFree(*target)) << name;
        EXPECT_FALSE(target->Entity.HasComponent<LerpMovementComponent>()) << name;
        EXPECT_FALSE(target->Status.HasEffect(StatusEffects::Stun)) << name;
    }

    Walk(100);
    EXPECT_EQ(State(), HookState::Drag) << "The new hook continues after it has ended the previous one.";
}

TEST_F(HookModifierTest, IfTheChampionDiesTheTargetStaysWhereItIs)
{
    // Returns the target's tile after the champion has died. The target starts on the tile (5, 9).
    const auto getTileAfterDeath = [&](int ticksOfHook)
    {
        champion.Health = 100;
        target = &Add(5, 9, top);
        Give(hook, *target);
        Walk(ticksOfHook);
        champion.Health = Fix::Zero;
        Walk(2 * 60);
        EXPECT_EQ(target->Position(), target->Tile->WorldPosition);
        BoardTile* tile = target->Tile;
        target->Health = Fix::Zero; // so that the tile is free for the next target
        Walk();
        return tile;
    };
    const BoardTile* start = data.Board->GetTile(5, 9);
    EXPECT_EQ(getTileAfterDeath(10), start) << "The hook has not caught the target yet.";

    const BoardTile* onTheWay = getTileAfterDeath(150);
    EXPECT_NE(onTheWay, start);

    Add(onTheWay->X, onTheWay->Y, top);
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*getTileAfterDeath(150), *onTheWay), Fix::One)
        << "Another champion is on the tile, so the target gets a tile next to it.";
}

TEST_F(HookModifierTest, InACrowdTheTargetGetsTheReservedTile)
{
    ModifierComponent& modifier = Give(hook, *target);
    const BoardTile& reserved = ReservedTile();
    const auto rowOfTarget = [&] { return data.Board->GetNearestTile(target->Position())->Y; };
    while (rowOfTarget() > reserved.Y + 1)
        Walk();

    // Takes all other tiles around the target.
    const int y = rowOfTarget();
    for (int row = y - 2; row <= y + 2; ++row)
        for (int column = 1; column <= 5; ++column)
            if (data.Board->GetTile(column, row) != &reserved && data.Board->GetTile(column, row) != champion.Tile)
                Add(column, row, top);

    modifier.RemainingLifetime = Fix::Zero;
    Walk(60);
    EXPECT_EQ(target->Tile, &reserved);
}

TEST_F(HookModifierTest, TheTargetKeepsItsTileUntilTheHookArrives)
{
    Give(hook, *target);
    Walk(10);
    EXPECT_EQ(data.Board->GetTile(3, 9)->EntityInside, target->Entity);
}

TEST_F(HookModifierTest, CatchesAChampionDuringItsKnockback)
{
    KnockbackModifierSpecification knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 3;
    ChampionComponent& enemyInFlight = Add(3, 5, top);
    Give(knockback, enemyInFlight);
    Walk(30);
    Give(hook, enemyInFlight);
    Walk(10);
    EXPECT_EQ(enemyInFlight.Tile, data.Board->GetTile(3, 8)) << "The enemy lands here before the hook pulls it.";
    for (int tick = 0; tick < 5 * 60; ++tick)
    {
        const FixVec2 before = enemyInFlight.Position();
        Walk();
        ASSERT_LT(FixMath::Distance(before, enemyInFlight.Position()), Fix::_0_5) << "The enemy jumps in tick " << tick;
    }
    EXPECT_EQ(enemyInFlight.Position(), data.Board->GetTile(3, 4)->WorldPosition);
}

TEST_F(HookModifierTest, ChoosesAnotherTileIfTheReservedTileIsTaken)
{
    KnockbackModifierSpecification knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 1;
    ChampionComponent& hooked = Add(3, 7, top);
    Give(hook, hooked);
    const BoardTile& reserved = ReservedTile();
    Give(knockback, hooked); // For a moment, this frees the reserved tile.
    Walk();
    const ChampionComponent& other = Add(reserved.X, reserved.Y, top);
    ASSERT_EQ(other.Tile, &reserved);

    Walk(5 * 60);
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*hooked.Tile, *champion.Tile), Fix::One);
    EXPECT_NE(hooked.Tile, other.Tile);
}

}
