/*
 * Tests who is controlled, which champions lose their targets, when the change is reported and how
 * the control ends. The tests set the targets by hand with AssignEnemy, give the modifier and
 * advance the simulation with Tick, because the control takes effect in a pre-update and not when
 * the modifier is given. The champion belongs to the bottom team and the enemy to the top team, so
 * a controlled enemy is recognized by its change to bottom.
 */
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/MindControlModifier.h"

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"

namespace Tovrask::Bravadon::Simulation
{

struct MindControlModifierTest : EffectTest
{
    // Controls the enemy that its receiver attacks.
    MindControlModifierSpecification controlAttackedEnemy = Endless<MindControlModifierSpecification>();

    MindControlModifierTest() { controlAttackedEnemy.Receiver = MindControlReceiver::TargetEnemy; }
};

TEST_F(MindControlModifierTest, AControlledEnemyChangesItsTeam)
{
    champion.AssignEnemy(&enemy);
    Give(controlAttackedEnemy, champion);
    // The second tick shows that the control lasts through another update and that no second event
    // is created.
    Tick(2);
    EXPECT_EQ(enemy.Team, &bottom) << "The enemy has to fight for the champion's team.";
    EXPECT_EQ(enemy.BaseTeam, &top) << "The enemy will return to this team.";
    EXPECT_TRUE(enemy.Status.HasVisibleEffect(StatusEffects::MindControl));
    EXPECT_EQ(Count<ChampionMindControlEventComponent>(), 1) << "The change is reported once.";
}

TEST_F(MindControlModifierTest, OnlyTheControllingChampionKeepsItsTarget)
{
    ChampionComponent& ally = Add(0, 0, bottom);
    for (ChampionComponent* each : {&champion, &ally})
        each->AssignEnemy(&enemy);
    enemy.AssignEnemy(&champion);
    Give(controlAttackedEnemy, champion);
    Tick(2); // The first tick changes the targets, and the second tick must keep them.
    EXPECT_FALSE(enemy.TargetEnemy) << "The enemy now fights for the champion's team.";
    EXPECT_FALSE(ally.TargetEnemy) << "The enemy now fights for the ally's team, too.";
    EXPECT_EQ(champion.TargetEnemy, &enemy) << "Only ResetInstigatorTarget would clear this target.";
}

TEST_F(MindControlModifierTest, WaitsUntilTheChampionHasAnEnemy)
{
    Give(controlAttackedEnemy, champion);
    // Without a target, the modifier stays alive and idle. The same modifier takes effect below,
    // as soon as the champion has an enemy.
    Tick(2);
    EXPECT_EQ(Count<ChampionMindControlEventComponent>(), 0);

    champion.AssignEnemy(&enemy);
    Tick();
    EXPECT_EQ(enemy.Team, &bottom);
    EXPECT_EQ(Count<ChampionMindControlEventComponent>(), 1);
}

TEST_F(MindControlModifierTest, ControlsTheNextEnemyAfterADeath)
{
    ChampionComponent& next = Add(5, 5, top);
    champion.AssignEnemy(&enemy);
    Give(controlAttackedEnemy, champion);
    Tick();
    EXPECT_EQ(next.Team, &top);

    enemy.Health = 0;
    // The champion needs its new target before the tick, because the modifier finds the old one
    // dead and takes whatever the champion attacks then.
    champion.AssignEnemy(&next);
    Tick();
    EXPECT_EQ(next.Team, &bottom);
}

TEST_F(MindControlModifierTest, AtItsEndTheEnemyReturnsToItsTeam)
{
    champion.AssignEnemy(&enemy);
    ModifierComponent& control = Give(controlAttackedEnemy, champion);
    Tick();
    EXPECT_EQ(enemy.Team, &bottom);

    control.Destroy(data, factory);
    // Checked without a tick in between, because the team must already be right when champions
    // next look for enemies.
    EXPECT_EQ(enemy.Team, &top) << "The team changes at once, so that the enemy does not fight against its own team.";
    Tick();
    EXPECT_EQ(Count<MindControlModifierComponent>(), 0);
}

TEST_F(MindControlModifierTest, ControlsItsReceiverByDefault)
{
    // Receiver keeps its default value, Self, so the enemy needs no target of its own.
    const auto control = Endless<MindControlModifierSpecification>();
    Give(control, enemy);
    Tick();
    EXPECT_EQ(enemy.Team, &bottom);
}

TEST_F(MindControlModifierTest, OnlyTheControlOfAnAttackedEnemyIsReported)
{
    const auto controlReceiver = Endless<MindControlModifierSpecification>();
    Give(controlReceiver, enemy);
    Tick();
    EXPECT_EQ(Count<ChampionMindControlEventComponent>(), 0);

    // The first enemy now fights for the bottom team, so the champion needs another opponent. The
    // count then rises from 0 to 1 through the second modifier alone.
    champion.AssignEnemy(&Add(5, 5, top));
    Give(controlAttackedEnemy, champion);
    Tick();
    EXPECT_EQ(Count<ChampionMindControlEventComponent>(), 1);
}

TEST_F(MindControlModifierTest, TheControllingChampionMayLoseItsTarget)
{
    auto control = Endless<MindControlModifierSpecification>();
    control.ResetInstigatorTarget = true;
    // The champion is the instigator and attacks the controlled enemy. Without the flag it would
    // keep this target.
    champion.AssignEnemy(&enemy);
    Give(control, enemy);
    Tick();
    EXPECT_FALSE(champion.TargetEnemy);
}

TEST_F(MindControlModifierTest, AControlledChampionTauntsItsOldTeam)
{
    auto taunt = Endless<TauntEnemyModifierSpecification>();
    taunt.Distance = 5;
    const auto control = Endless<MindControlModifierSpecification>();
    ChampionComponent& formerAlly = Add(4, 4, top);
    Give(taunt, enemy);
    Tick();
    EXPECT_EQ(champion.TargetEnemy, &enemy);

    // The control is given after the taunt but must act before it in the same tick. Otherwise the
    // taunt would still use the old team and miss the former ally.
    Give(control, enemy);
    Tick();
    EXPECT_EQ(formerAlly.TargetEnemy, &enemy);
    EXPECT_FALSE(champion.HasValidEnemy()) << "The champion's target is now in its own team.";
}

TEST_F(MindControlModifierTest, ADestroyedChampionControlsNoEnemy)
{
    const auto control = Endless<MindControlModifierSpecification>();
    // The entity must be gone before the modifier is created. OnCreate then finds no team, and
    // OnPreUpdate returns without touching the enemy.
    champion.Entity.Destroy();
    factory.CreateModifier(/*instigator=*/&champion, /*receiver=*/&enemy, &control);
    Tick();
    EXPECT_EQ(enemy.Team, &top);
}

}
