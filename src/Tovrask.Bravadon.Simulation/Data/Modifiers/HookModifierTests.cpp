/*
 * Tests the hook from its launch delay to the stun after the drag, and what becomes of the target
 * when the hook is cut short. The fixture sets up a champion and a distant target; the tests give
 * the hook to a target, advance the simulation with Walk and compare tiles, positions and
 * statuses. The state and the reserved tile are read from the HookComponent on the champion's
 * entity, not on the target's, so a hook must have been given first. The tick counts depend on the
 * delay and the speeds in the constructor, so these values have to change together.
 */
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
    static constexpr int TicksOfDelay = 31; // half a second, and one more tick because of rounding
    static constexpr int TicksOfFlight = Seconds(1);
    static constexpr int TicksOfDrag = Seconds(2);

    // The specifications are members because the target and the hook point to them, so they must
    // live as long as the fixture. The five seconds leave room for the whole course of 0.5 + 1 + 2
    // = 3.5 seconds, so the hook ends with its drag and not with its lifetime.
    HookModifierSpecification hook = Lasting<HookModifierSpecification>(5);
    StunModifierSpecification stun = Lasting<StunModifierSpecification>(1);
    ActiveAbilitySpecification ability;
    ChampionSpecification caster = knight;
    ChampionComponent* target = nullptr;

    HookModifierTest()
    {
        // The enemy of the base fixture starts dead, so that the champion meets just the opponents
        // that a test adds.
        enemy.Health = Fix::Zero;
        ability.Cooldown = 9;
        caster.SpecialAbilitySpecification = &ability;
        target = &Add(3, 9, top, caster);
        hook.LaunchDelay = SingleFix::_0_5;
        // The champion is in row 3 and the target in row 9, so 6 tiles at a speed of 6 take the
        // one second of TicksOfFlight.
        hook.HookLaunchSpeed = 6;
        hook.HookPullSpeed = SingleFix::_0_5;
        hook.AfterPullModifiers = {&stun};
        Walk();
    }

    HookState State() const { return champion.Entity.GetComponent<HookComponent>().State; }
    // The pointer is dereferenced without a check, so call this after a hook was given. The tile
    // is known before the first tick of the hook.
    BoardTile& ReservedTile() const { return *champion.Entity.GetComponent<HookComponent>().TargetTile; }
    Fix Cooldown() const { return target->Entity.GetComponent<ActiveAbilityComponent>().Cooldown; }
    // Goes by the position and not by target->Tile, because the two can differ during the drag.
    BoardTile& TileUnderTarget() { return *data.Board->GetNearestTile(target->Position()); }
    static bool IsFree(const ChampionComponent& someone)
    {
        return someone.Pathfinding->IsEnabled && !someone.TargetEnemy &&
               someone.Entity.GetComponent<MovementComponent>().InitialDelay <= Fix::Zero;
    }

    // Hooks the target, and stops in the middle of the drag.
    ModifierComponent& DragTargetHalfway()
    {
        // At 60 ticks per second, the walk lasts 31 + 60 + 60 = 151 ticks, and one second of the
        // drag remains. The returned modifier lets a test end the hook through its lifetime.
        ModifierComponent& modifier = Give(hook, *target);
        Walk(TicksOfDelay + TicksOfFlight + TicksOfDrag / 2);
        EXPECT_EQ(State(), HookState::Drag);
        EXPECT_FALSE(IsFree(*target));
        return modifier;
    }

    void ExpectTargetIsFreeWithoutStun() const
    {
        EXPECT_TRUE(IsFree(*target));
        EXPECT_FALSE(target->Entity.HasComponent<LerpMovementComponent>()) << "The hook no longer moves the target.";
        EXPECT_FALSE(target->Status.HasEffect(StatusEffects::Stun)) << "Only a complete hook stuns its target.";
    }

    // Puts champions on all tiles that are at most two tiles away, except for this tile and the champion's own tile.
    void FillTilesAround(const BoardTile& center, const BoardTile& exceptTile)
    {
        data.Board->ForEachTileAround(center, /*radius=*/2,
            [&](const BoardTile& tile)
            {
                if (&tile != &exceptTile && &tile != champion.Tile)
                    Add(tile.X, tile.Y, top);
            });
    }
};

}

TEST_F(HookModifierTest, FliesAndDragsItsTarget)
{
    const BoardTile* start = target->Tile;
    Give(hook, *target);
    EXPECT_EQ(champion.TargetEnemy, target);

    Walk(TicksOfDelay);
    EXPECT_EQ(State(), HookState::Launch);
    EXPECT_EQ(data.EcsWorld.GetFilter<HookLaunchEventComponent>().TryGet(0)->LaunchDuration, Fix::One)
        << "The hook flies for one second.";
    EXPECT_EQ(Cooldown(), Fix(2)) << "The target's ability waits one second longer than the hook flies.";
    EXPECT_EQ(target->Tile, start) << "The target is still on its own tile.";
    EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::HoldMovements)) << "The champion does not walk meanwhile.";
    EXPECT_TRUE(target->Status.HasEffect(StatusEffects::Stealth)) << "Nobody else attacks the target.";

    Walk(TicksOfFlight);
    EXPECT_EQ(State(), HookState::Drag);

    Walk(TicksOfDrag);
    EXPECT_EQ(State(), HookState::End);
    EXPECT_TRUE(IsFree(*target));
    EXPECT_EQ(Cooldown(), Fix(ability.Cooldown)) << "The ability has its normal cooldown again.";

    // The champion is in row 3, so the hook drags the target 5 tiles, from row 9 to row 4.
    EXPECT_EQ(target->Position(), data.Board->GetTile(3, 4)->WorldPosition) << "This tile is next to the champion.";
    Walk();
    EXPECT_TRUE(target->Status.HasEffect(StatusEffects::Stun)) << "The stun begins one tick after the drag.";
}

TEST_F(HookModifierTest, TheTargetIsFreeIfTheChampionDies)
{
    DragTargetHalfway();
    champion.Health = Fix::Zero;
    Walk();
    ExpectTargetIsFreeWithoutStun();
}

TEST_F(HookModifierTest, TheTargetIsFreeIfTheTimeRunsOut)
{
    ModifierComponent& modifier = DragTargetHalfway();
    // Ends the hook after about 2.5 of its 5 seconds. Waiting for the real end would not do,
    // because the drag is complete after 3.5 seconds.
    modifier.RemainingLifetime = Fix::Zero;
    Walk();
    ExpectTargetIsFreeWithoutStun();
}

TEST_F(HookModifierTest, ANewHookFreesTheTargetOfTheOldHook)
{
    DragTargetHalfway();
    Give(hook, Add(6, 9, top));
    Walk();
    ExpectTargetIsFreeWithoutStun();

    // State reads the champion's component, which now describes the new hook. With the tick above,
    // this hook is 1 + 31 + 60 = 92 ticks old.
    Walk(TicksOfDelay + TicksOfFlight);
    EXPECT_EQ(State(), HookState::Drag) << "The new hook continues after it has ended the old one.";
}

TEST_F(HookModifierTest, IfTheChampionDiesEarlyTheTargetStaysOnItsTile)
{
    const BoardTile* start = target->Tile;
    Give(hook, *target);
    // 31 / 2 gives 15 ticks, so the champion dies before the launch.
    Walk(TicksOfDelay / 2);
    champion.Health = Fix::Zero;
    Walk(Seconds(2));
    EXPECT_EQ(target->Tile, start) << "The hook had not caught the target yet.";
    EXPECT_EQ(target->Position(), start->WorldPosition);
}

TEST_F(HookModifierTest, IfTheChampionDiesTheTargetStaysOnTheWay)
{
    const BoardTile* start = target->Tile;
    DragTargetHalfway();
    const BoardTile& onTheWay = TileUnderTarget();
    // Without this check, the test would also pass if the drag had not yet brought the target to
    // another tile.
    ASSERT_NE(&onTheWay, start);
    champion.Health = Fix::Zero;
    // Two seconds are longer than the remaining half of the drag, so a hook that went on would
    // have brought the target to the champion.
    Walk(Seconds(2));
    EXPECT_EQ(target->Tile, &onTheWay);
    EXPECT_EQ(target->Position(), onTheWay.WorldPosition);
}

TEST_F(HookModifierTest, IfTheChampionDiesTheTargetGetsAFreeTile)
{
    DragTargetHalfway();
    const BoardTile& taken = TileUnderTarget();
    // The newcomer takes the tile on which the target comes down in the test above, so the target
    // needs another one.
    Add(taken.X, taken.Y, top);
    champion.Health = Fix::Zero;
    Walk(Seconds(2));
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*target->Tile, taken), Fix::One) << "The target stands on the next tile.";
    EXPECT_EQ(target->Position(), target->Tile->WorldPosition);
}

TEST_F(HookModifierTest, InACrowdTheTargetGetsTheReservedTile)
{
    ModifierComponent& modifier = Give(hook, *target);
    const BoardTile& reserved = ReservedTile(); // where the hook would leave the target

    // The hook drags the target down, to the row above the reserved tile. Then all other tiles are taken.
    while (TileUnderTarget().Y > reserved.Y + 1)
        Walk();
    // The hook ends on tile (3, 4), as the first test shows, so the loop stops when the target
    // reaches row 5. With its surroundings filled, the reserved tile is the one that is left
    // within two tiles.
    FillTilesAround(TileUnderTarget(), /*exceptTile=*/reserved);

    modifier.RemainingLifetime = Fix::Zero; // The hook ends early.
    Walk(Seconds(1));
    EXPECT_EQ(target->Tile, &reserved);
}

TEST_F(HookModifierTest, TheTargetKeepsItsTileUntilTheHookArrives)
{
    const BoardTile& start = *target->Tile;
    Give(hook, *target);
    // 31 + 60 - 1 = 90 ticks, one tick before the hook arrives.
    Walk(TicksOfDelay + TicksOfFlight - 1);
    EXPECT_EQ(start.EntityInside, target->Entity);
    Walk(2); // The hook arrives in the first tick, and the tile is free in the second.
    EXPECT_TRUE(start.IsEmpty());
}

TEST_F(HookModifierTest, CatchesAChampionDuringItsKnockback)
{
    KnockbackModifierSpecification knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 3;
    ChampionComponent& enemyInFlight = Add(3, 5, top);
    Give(knockback, enemyInFlight); // pushes the enemy away from the champion on tile (3, 3)
    // After half of the knockback's one second, the enemy is still between its old tile (3, 5) and
    // tile (3, 8), three tiles further.
    Walk(TicksOf(knockback) / 2);

    Give(hook, enemyInFlight);
    Walk();
    EXPECT_EQ(enemyInFlight.Tile, data.Board->GetTile(3, 8))
        << "From the start of its flight, the enemy occupies the tile on which it will land.";

    // The loop covers the hook's whole lifetime. It compares the positions around each tick,
    // because the end position alone would not reveal a jump on the way.
    for (int tick = 0; tick < Seconds(5); ++tick)
    {
        const FixVec2 before = enemyInFlight.Position();
        Walk();
        ASSERT_LT(FixMath::Distance(before, enemyInFlight.Position()), Fix::_0_5) << "The enemy jumps in tick " << tick;
    }
    EXPECT_EQ(enemyInFlight.Position(), data.Board->GetTile(3, 4)->WorldPosition)
        << "The hook ends next to the champion on tile (3, 3).";
}

TEST_F(HookModifierTest, ChoosesAnotherTileIfTheReservedTileIsTaken)
{
    KnockbackModifierSpecification knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 1;
    ChampionComponent& hooked = Add(3, 7, top);
    Give(hook, hooked);
    const BoardTile& reserved = ReservedTile();
    // The order matters: the hook reserves its tile first, then the knockback frees it, and just
    // then another champion can be placed there.
    Give(knockback, hooked); // For a moment, this frees the reserved tile.
    Walk();
    const ChampionComponent& other = Add(reserved.X, reserved.Y, top);
    // If the newcomer stood elsewhere, the hook could still use its reserved tile, and the test
    // would prove nothing.
    ASSERT_EQ(other.Tile, &reserved);

    Walk(TicksOf(hook));
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*hooked.Tile, *champion.Tile), Fix::One)
        << "The hook ends next to the champion that threw it.";
    EXPECT_NE(hooked.Tile, other.Tile);
}

}
