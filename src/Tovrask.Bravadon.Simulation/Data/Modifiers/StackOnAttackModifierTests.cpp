#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StackOnAttackModifier.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct StackOnAttackModifierTest : EffectTest
{
    AuraModifierSpecification aura = Lasting<AuraModifierSpecification>(1);
    StackOnAttackModifierSpecification stack = Endless<StackOnAttackModifierSpecification>();

    StackOnAttackModifierTest()
    {
        stack.ModifierToStack = &aura;
        stack.AmountOfAttacksToTrigger = 1;
        stack.MaxStackLimit = 2;
        stack.CountIfAbilityIsActive = true;
        champion.AssignEnemy(&enemy);
    }

    void Attack(ModifierComponent& modifier, int times)
    {
        for (int i = 0; i < times; ++i)
            stack.OnBeforeAttack(modifier, data, factory);
    }
    int StackCount(const ModifierComponent& modifier)
    {
        return modifier.Entity.GetComponent<StackModifierComponent>().StackCount();
    }
};

}

TEST_F(StackOnAttackModifierTest, GrowsEverySoManyAttacksUpToItsLimit)
{
    stack.AmountOfAttacksToTrigger = 3;
    ModifierComponent& modifier = Give(stack, champion);
    for (const auto& [attacks, expected] : {std::pair(2, 0), {1, 1}, {2, 1}, {1, 2}, {6, 2}})
    {
        Attack(modifier, attacks);
        EXPECT_EQ(StackCount(modifier), expected);
    }
    Tick(62);
    EXPECT_EQ(StackCount(modifier), 0);
}

TEST_F(StackOnAttackModifierTest, MayWaitUntilItIsEmpty)
{
    stack.CountIfAbilityIsActive = false;
    stack.AmountOfAttacksToTrigger = 2;
    ModifierComponent& modifier = Give(stack, champion);
    Attack(modifier, 7);
    EXPECT_EQ(StackCount(modifier), 1);
    Tick(62);
    Attack(modifier, 1);
    EXPECT_EQ(StackCount(modifier), 0) << "Attacks did not count while the stack was active.";
    Attack(modifier, 1);
    EXPECT_EQ(StackCount(modifier), 1);
}

TEST_F(StackOnAttackModifierTest, FollowsTheEnemyAndItsOwnEnd)
{
    stack.ModifierReceiver = StackModifierReceiver::TargetEnemy;
    stack.ResetOnChangeEnemy = stack.ResetDurationOnEachTrigger = true;
    ModifierComponent& modifier = Give(stack, champion);
    Attack(modifier, 2);
    Tick(40);
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Aura));
    Attack(modifier, 1);
    Tick(40);
    EXPECT_EQ(StackCount(modifier), 2) << "The last attack renewed the duration.";

    ChampionComponent& next = Add(0, 9, top);
    champion.AssignEnemy(&next);
    Attack(modifier, 1);
    EXPECT_EQ(StackCount(modifier), 1);
    Tick();
    EXPECT_FALSE(enemy.Status.HasEffect(StatusEffects::Aura));
    EXPECT_TRUE(next.Status.HasEffect(StatusEffects::Aura));

    modifier.Destroy(data, factory);
    Tick();
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

}
