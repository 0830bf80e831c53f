/*
 * Tests the stacking of auras by calling OnBeforeAttack directly, so no real fight is needed, and
 * by ticking the simulation to let auras run out. A test first adjusts the shared specification,
 * then gives it to the champion and attacks. The aura must live as long as the fixture, because
 * the stack specification points to it.
 */
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StackOnAttackModifier.h"

#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Each attack adds an aura of one second to the stack, until it contains two.
struct StackOnAttackModifierTest : EffectTest
{
    AuraModifierSpecification aura = Lasting<AuraModifierSpecification>(1);
    // The stack itself has no end, so when time passes, only its auras run out.
    StackOnAttackModifierSpecification stack = Endless<StackOnAttackModifierSpecification>();

    StackOnAttackModifierTest()
    {
        stack.ModifierToStack = &aura;
        stack.AmountOfAttacksToTrigger = 1;
        stack.MaxStackLimit = 2;
        stack.CountIfAbilityIsActive = true;
        champion.AssignEnemy(&enemy);
    }

    // The modifier must have been created from the fixture's stack, because the hook is called on
    // that specification.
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

TEST_F(StackOnAttackModifierTest, GrowsAtEveryThirdAttackUpToItsLimit)
{
    stack.AmountOfAttacksToTrigger = 3;
    stack.MaxStackLimit = 2;
    ModifierComponent& modifier = Give(stack, champion);
    std::vector<int> sizes; // the size of the stack after each attack
    for (int i = 0; i < 12; ++i)
    {
        Attack(modifier, 1);
        sizes.push_back(StackCount(modifier));
    }
    // Attacks 3 and 6 add an aura. Attacks 9 and 12 reach the threshold too, but the stack already
    // holds two. No tick passes in between, so no aura ends.
    EXPECT_EQ(sizes, (std::vector{0, 0, 1, 1, 1, 2, 2, 2, 2, 2, 2, 2}));
}

TEST_F(StackOnAttackModifierTest, IsEmptyWhenItsAurasHaveEnded)
{
    ModifierComponent& modifier = Give(stack, champion);
    Attack(modifier, 2);
    EXPECT_EQ(StackCount(modifier), 2);
    Tick(TicksOf(aura));
    EXPECT_EQ(StackCount(modifier), 0);
}

TEST_F(StackOnAttackModifierTest, MayIgnoreAttacksUntilItIsEmpty)
{
    stack.CountIfAbilityIsActive = false;
    stack.AmountOfAttacksToTrigger = 2;
    ModifierComponent& modifier = Give(stack, champion);
    // Attack 2 sets the counter back to 0 and attacks 3 to 7 leave it there, so two more attacks
    // are needed once the aura has ended.
    Attack(modifier, 7);
    EXPECT_EQ(StackCount(modifier), 1) << "The second attack adds an aura. The other attacks do not count.";

    Tick(TicksOf(aura));
    Attack(modifier, 1);
    EXPECT_EQ(StackCount(modifier), 0) << "This is the first attack that counts again.";
    Attack(modifier, 1);
    EXPECT_EQ(StackCount(modifier), 1);
}

TEST_F(StackOnAttackModifierTest, AttacksMayRenewTheDuration)
{
    stack.ResetDurationOnEachTrigger = true;
    ModifierComponent& modifier = Give(stack, champion);
    Attack(modifier, 2); // fills the stack with two auras
    // Two waits of two thirds make four thirds of the duration, which is longer than an aura lasts
    // without renewal.
    Tick(TicksOf(aura) * 2 / 3);
    Attack(modifier, 1); // adds no aura, because the stack is full
    Tick(TicksOf(aura) * 2 / 3);
    EXPECT_EQ(StackCount(modifier), 2) << "Without the last attack, both auras would have ended.";
}

TEST_F(StackOnAttackModifierTest, MayStartAgainWithTheNextEnemy)
{
    stack.ModifierReceiver = StackModifierReceiver::TargetEnemy;
    stack.ResetOnChangeEnemy = true;
    ModifierComponent& modifier = Give(stack, champion);
    Attack(modifier, 2);
    Tick();
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Aura));

    ChampionComponent& next = Add(0, 9, top);
    champion.AssignEnemy(&next);
    // This single attack notices the new enemy, clears both old auras and then adds one for the
    // new enemy.
    Attack(modifier, 1);
    EXPECT_EQ(StackCount(modifier), 1) << "The two auras of the previous enemy have ended.";
    Tick();
    EXPECT_FALSE(enemy.Status.HasEffect(StatusEffects::Aura));
    EXPECT_TRUE(next.Status.HasEffect(StatusEffects::Aura));
}

TEST_F(StackOnAttackModifierTest, RemovesItsAurasAtItsEnd)
{
    ModifierComponent& modifier = Give(stack, champion);
    Attack(modifier, 2);
    EXPECT_EQ(Count<ModifierComponent>(), 3) << "There are two auras and the stack itself.";
    // Destroying the stack must also end its auras through OnDestroy, although their own second
    // has not passed.
    modifier.Destroy(data, factory);
    Tick();
    EXPECT_EQ(Count<ModifierComponent>(), 0);
}

}
