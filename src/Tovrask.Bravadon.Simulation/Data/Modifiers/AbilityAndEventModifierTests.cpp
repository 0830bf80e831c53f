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
    void SetPosition(int x, int y) { champion.Transform->Position = data.Board->GetTile(x, y)->WorldPosition; }
    int CountStuns()
    {
        int count = 0;
        for (const ModifierComponent& modifier : data.EcsWorld.GetFilter<ModifierComponent>())
            count += modifier.ModifierSpecification == &stun;
        return count;
    }
};

// The champion gets a stun at the start and on new tiles.
struct TileChangeTest : AbilityAndEventModifierTest
{
    const SelfReceiver toSelf;
    ModifierDistributionSpecification distribution;
    ApplyOnTileChangeModifierSpecification onTile = Endless<ApplyOnTileChangeModifierSpecification>();

    TileChangeTest()
    {
        distribution.ModifierSpecification = &stun;
        distribution.ReceiverSpecification = &toSelf;
        onTile.OnTileChangeModifiers = &distribution;
    }
};

}

TEST_F(TileChangeTest, EachNewTileCausesAnEffect)
{
    Give(onTile, champion);
    Tick(5);
    EXPECT_EQ(CountStuns(), 1) << "The effect comes once at the start.";

    SetPosition(3, 2);
    Tick(5);
    EXPECT_EQ(CountStuns(), 2) << "The champion has reached one new tile.";
}

// Usually, a champion is registered on the tile where it stands. But while an effect moves the champion over several
// tiles, the champion is already registered on the last of these tiles.
TEST_F(TileChangeTest, ReachingTheRegisteredTileCanHaveNoEffect)
{
    onTile.IgnoreChampionTile = true;
    const BoardTile& registered = *champion.Tile; // stays the same, because SetPosition changes only the position
    Give(onTile, champion);
    EXPECT_EQ(CountStuns(), 1) << "The effect at the start does not depend on the tile.";

    SetPosition(registered.X, registered.Y - 1);
    Tick();
    EXPECT_EQ(CountStuns(), 2) << "The champion has reached another tile.";

    SetPosition(registered.X, registered.Y);
    Tick();
    EXPECT_EQ(CountStuns(), 2) << "The champion has returned to its registered tile.";
}

TEST_F(AbilityAndEventModifierTest, WalkingAffectsEachNearbyEnemyOnce)
{
    auto around = Endless<ApplyAroundTileChangeModifierSpecification>();
    around.ModifierSpecification = &stun;
    around.ShouldBeEnemy = true;
    around.Range = 1; // in tiles
    ChampionComponent& far = Add(6, 4, top);
    Give(around, champion);
    Tick(2);
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Stun)) << "This enemy stands next to the champion.";
    EXPECT_FALSE(far.Status.HasEffect(StatusEffects::Stun));

    for (const int x : {5, 4, 5}) // The champion comes near to the other enemy twice.
    {
        SetPosition(x, 4);
        Tick(2);
    }
    EXPECT_TRUE(far.Status.HasEffect(StatusEffects::Stun));
    EXPECT_EQ(CountStuns(), 2) << "Each enemy is stunned once.";
}

TEST_F(AbilityAndEventModifierTest, ActivatesAnAbilityWithoutManaDuringItsCooldown)
{
    ActiveAbilitySpecification ability;
    AddAbilityModifierSpecification add;
    add.AbilityToAdd = &ability;
    Give(add, champion);
    ActiveAbilityComponent& state = champion.Entity.GetComponent<ActiveAbilityComponent>();
    state.Cooldown = 5;
    champion.Mana = 0;
    champion.AssignEnemy(&enemy); // Without an enemy, no ability starts.
    EXPECT_FALSE(state.CanTriggerAbility());

    const ActivateAbilityModifierSpecification activate;
    Give(activate, champion);
    EXPECT_TRUE(state.CanTriggerAbility());
}

TEST_F(AbilityAndEventModifierTest, AChampionWithoutAnAbilityCannotActivateIt)
{
    const ActivateAbilityModifierSpecification activate;
    EXPECT_THROW(Give(activate, champion), Base::NullReferenceException);
}

}
