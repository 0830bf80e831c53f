#include "Tovrask.Bravadon.Simulation/Data/Abilities/AbilitySpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AbilityAndEventModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct AbilityAndEventModifierTest : EffectTest
{
    StunModifierSpecification stun = Endless<StunModifierSpecification>();

    // Changes only the position, not the tile on which the champion is registered. When a champion walks, that tile
    // also changes one tick after the position.
    void Step(int x, int y) { champion.Transform->Position = data.Board->GetTile(x, y)->WorldPosition; }
    int CountStuns()
    {
        int count = 0;
        for (const ModifierComponent& modifier : data.EcsWorld.GetFilter<ModifierComponent>())
            count += modifier.ModifierSpecification == &stun;
        return count;
    }
};

}

TEST_F(AbilityAndEventModifierTest, ActAtEachTileThatTheChampionReaches)
{
    const SelfReceiver toSelf;
    ModifierDistributionSpecification distribution;
    distribution.ModifierSpecification = &stun;
    distribution.ReceiverSpecification = &toSelf;
    auto onTile = Endless<ApplyOnTileChangeModifierSpecification>();
    onTile.OnTileChangeModifiers = &distribution;
    onTile.IgnoreChampionTile = true;
    Give(onTile, champion);
    Tick(5);
    EXPECT_EQ(CountStuns(), 1);
    Step(3, 2);
    Tick(5);
    EXPECT_EQ(CountStuns(), 2);
    Step(3, 3); // the champion's own tile, which is ignored
    Tick();
    EXPECT_EQ(CountStuns(), 2);
}

TEST_F(AbilityAndEventModifierTest, ReachEachChampionAroundOnce)
{
    auto around = Endless<ApplyAroundTileChangeModifierSpecification>();
    around.ModifierSpecification = &stun;
    around.ShouldBeEnemy = true;
    ChampionComponent& far = Add(6, 4, top);
    Give(around, champion);
    Tick(2);
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Stun));
    EXPECT_FALSE(far.Status.HasEffect(StatusEffects::Stun));
    for (const int x : {5, 4, 5})
    {
        Step(x, 4);
        Tick(2);
    }
    EXPECT_EQ(CountStuns(), 2);
    EXPECT_TRUE(far.Status.HasEffect(StatusEffects::Stun));
}

TEST_F(AbilityAndEventModifierTest, MakeAnAbilityReady)
{
    ActiveAbilitySpecification ability;
    AddAbilityModifierSpecification add;
    add.AbilityToAdd = &ability;
    ActivateAbilityModifierSpecification activate;
    EXPECT_ANY_THROW(Give(activate, champion));
    Give(add, champion);
    ActiveAbilityComponent& state = champion.Entity.GetComponent<ActiveAbilityComponent>();
    state.Cooldown = 5;
    champion.AssignEnemy(&enemy);
    EXPECT_FALSE(state.CanTriggerAbility());
    Give(activate, champion);
    EXPECT_TRUE(state.CanTriggerAbility());
}

}
