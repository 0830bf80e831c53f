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
    Walk(31);
    EXPECT_EQ(State(), HookState::Launch);
    EXPECT_EQ(data.EcsWorld.GetFilter<HookLaunchEventComponent>().TryGet(0)->LaunchDuration, Fix::One);
    EXPECT_EQ(Cooldown(), Fix(2));
    EXPECT_EQ(target->Tile->Y, 9);
    EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::HoldMovements));
    EXPECT_TRUE(target->Status.HasEffect(StatusEffects::Stealth));

    Walk(61);
    EXPECT_EQ(State(), HookState::Drag);
    Walk(121);
    EXPECT_EQ(State(), HookState::End);
    EXPECT_TRUE(IsFree(*target));
    EXPECT_EQ(Cooldown(), Fix(9));
    Walk(2);
    EXPECT_EQ(target->Position(), data.Board->GetTile(3, 4)->WorldPosition);
    EXPECT_TRUE(target->Status.HasEffect(StatusEffects::Stun));
}

TEST_F(HookModifierTest, LetsItsTargetGoHoweverItEnds)
{
    const std::tuple<const char*, std::function<void(ModifierComponent&)>> ends[] = {
        {"its champion dies", [&](ModifierComponent&) { champion.Health = Fix::Zero; }},
        {"its time ends early", [&](ModifierComponent& modifier) { modifier.RemainingLifetime = Fix::Zero; }},
        {"its champion throws the next one", [&](ModifierComponent&) { Give(hook, Add(6, 9, top)); }},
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

    // The new hook continues after it has ended the previous one.
    Walk(100);
    EXPECT_EQ(State(), HookState::Drag);
}

TEST_F(HookModifierTest, ItsTargetFightsOnWhereItIsWhenItsChampionDies)
{
    const auto placeAfter = [&](int ticks)
    {
        champion.Health = 100;
        target = &Add(5, 9, top);
        Give(hook, *target);
        Walk(ticks);
        champion.Health = Fix::Zero;
        Walk(2 * 60);
        EXPECT_EQ(target->Position(), target->Tile->WorldPosition);
        const std::pair place(target->Tile->X, target->Tile->Y);
        target->Health = Fix::Zero;
        Walk();
        return place;
    };
    EXPECT_EQ(placeAfter(10), std::pair(5, 9)) << "The hook has not caught the target yet.";
    const std::pair<int, int> onTheWay = placeAfter(150);
    EXPECT_NE(onTheWay, std::pair(5, 9));
    Add(onTheWay.first, onTheWay.second, top);
    const auto [x, y] = placeAfter(150);
    EXPECT_NE(std::pair(x, y), onTheWay) << "Another champion is on this tile.";
    EXPECT_LE(std::max(std::abs(x - onTheWay.first), std::abs(y - onTheWay.second)), 1);
}

TEST_F(HookModifierTest, InACrowdItsTargetMayStillGoWhereTheHookWouldHavePutIt)
{
    ModifierComponent& modifier = Give(hook, *target);
    const BoardTile& free = *champion.Entity.GetComponent<HookComponent>().TargetTile;
    int y = 9;
    for (; y > free.Y + 1; y = data.Board->GetNearestTile(target->Position())->Y)
        Walk();
    for (int row = y - 2; row <= y + 2; ++row)
        for (int column = 1; column <= 5; ++column)
            if (data.Board->GetTile(column, row) != &free && data.Board->GetTile(column, row) != champion.Tile)
                Add(column, row, top);
    modifier.RemainingLifetime = Fix::Zero;
    Walk(60);
    EXPECT_EQ(target->Tile, &free);
}

TEST_F(HookModifierTest, NobodyTakesThePlaceOfWhoWaitsForTheHook)
{
    Give(hook, *target);
    Walk(10);
    EXPECT_EQ(data.Board->GetTile(3, 9)->EntityInside, target->Entity);
}

TEST_F(HookModifierTest, TakesOverATargetThatIsHurledAway)
{
    KnockbackModifierSpecification knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 3;
    ChampionComponent& hurled = Add(3, 5, top);
    Give(knockback, hurled);
    Walk(30);
    Give(hook, hurled);
    Walk(10);
    EXPECT_EQ(hurled.Tile, data.Board->GetTile(3, 8)) << "The champion lands here before the hook pulls it.";
    for (int tick = 0; tick < 5 * 60; ++tick)
    {
        const FixVec2 before = hurled.Position();
        Walk();
        ASSERT_LT(FixMath::Distance(before, hurled.Position()), Fix::_0_5) << "The champion jumps in tick " << tick;
    }
    EXPECT_EQ(hurled.Position(), data.Board->GetTile(3, 4)->WorldPosition);
}

TEST_F(HookModifierTest, ChoosesAnotherTileWhenSomebodyHasTakenItsOwn)
{
    KnockbackModifierSpecification knockback = Lasting<KnockbackModifierSpecification>(1);
    knockback.Range = 1;
    ChampionComponent& hooked = Add(3, 7, top);
    Give(hook, hooked);
    const BoardTile& first = *champion.Entity.GetComponent<HookComponent>().TargetTile;
    Give(knockback, hooked);
    Walk();
    const ChampionComponent& other = Add(first.X, first.Y, top);
    ASSERT_EQ(other.Tile, &first);

    Walk(5 * 60);
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*hooked.Tile, *champion.Tile), Fix::One);
    EXPECT_NE(hooked.Tile, other.Tile);
}

}
