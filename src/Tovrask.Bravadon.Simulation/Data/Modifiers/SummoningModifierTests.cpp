#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/EffectTesting.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/SummoningModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierReceivers/TileModifierReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct SummoningModifierTest : EffectTest
{
    ChampionSpecification wolf = knight;
    SummonUnitModifierSpecification summon;
    InstantKillModifier kill;
    std::string heard;

    SummoningModifierTest()
    {
        wolf.IsMinion = wolf.IsSummon = true;
        summon.UnitId = "wolf";
        summon.UnitToSpawn = &wolf;
        summon.UnitsPerSummon = 2;
    }

    void HearUnsummoned(ChampionComponent& minion) { heard += minion.Id + " "; }
    void SummonAgain(ChampionComponent&)
    {
        signals.OnUnsummonedChampion.Remove(this, &SummoningModifierTest::SummonAgain);
        Give(summon, champion);
    }

    // Also returns dead champions.
    std::vector<ChampionComponent*> Find(const std::string& id)
    {
        std::vector<ChampionComponent*> found;
        for (ChampionComponent& someone : data.EcsWorld.GetFilter<ChampionComponent>())
            if (someone.Id == id)
                found.push_back(&someone);
        return found;
    }
    int CountLiving(const std::string& id)
    {
        return static_cast<int>(
            std::ranges::count_if(Find(id), [](const ChampionComponent* someone) { return !someone->IsDead(); }));
    }
};

}

TEST_F(SummoningModifierTest, SummonersKeepSoManySummons)
{
    const auto rage = Endless<EnrageModifierSpecification>();
    summon.SecondarySummonModifiers = {&rage};
    Give(summon, champion);
    ASSERT_EQ(Find("wolf").size(), 2u);
    const ChampionComponent& first = *Find("wolf")[0];
    EXPECT_TRUE(first.IsSummon());
    EXPECT_EQ(first.Team, &bottom);
    EXPECT_EQ(TileDistanceProvider::Chebyshev(*first.Tile, *champion.Tile), Fix(1));

    Give(summon, champion);
    Tick(2);
    EXPECT_EQ(Find("wolf").size(), 2u);
    for (const ChampionComponent* minion : Find("wolf"))
        EXPECT_TRUE(minion->Status.HasEffect(StatusEffects::Enrage));

    ChampionSpecification boar = knight;
    summon.UnitToSpawn = &boar;
    EXPECT_THROW(Give(summon, champion), Base::NotSupportedException);
}

TEST_F(SummoningModifierTest, NewSummonsTakeThePlaceOfTheLast)
{
    summon.ReplaceSummon = true;
    summon.ReplaceUnitModifier = &kill;
    signals.OnUnsummonedChampion.Add(this, &SummoningModifierTest::HearUnsummoned);
    Give(summon, champion);
    Give(summon, champion);
    Tick(2);
    EXPECT_EQ(heard, "wolf wolf ");
    EXPECT_EQ(CountLiving("wolf"), 2);

    // While the old units are replaced, a handler can already summon new ones. Even then, there are no more than two
    // units.
    signals.OnUnsummonedChampion.Add(this, &SummoningModifierTest::SummonAgain);
    Give(summon, champion);
    Tick(2);
    EXPECT_EQ(CountLiving("wolf"), 2);
}

TEST_F(SummoningModifierTest, SpawnAsManyAsTheirValueSays)
{
    PercentageModifierValue value;
    const auto rage = Endless<EnrageModifierSpecification>();
    SpawnUnitModifierSpecification spawn;
    spawn.UnitId = "husk";
    spawn.UnitToSpawn = &knight;
    spawn.UnitsToSpawnValue = &value;
    spawn.SpawnModifiers = {&rage};

    value.BaseValue = SingleFix(2) + SingleFix::_0_5;
    Give(spawn, champion);
    EXPECT_EQ(Find("husk").size(), 2u);
    value.BaseValue = SingleFix(3) - SingleFix::_0_01 / 2; // Slightly less than 3 counts as 3.
    Give(spawn, champion);
    EXPECT_EQ(Find("husk").size(), 5u);
    Tick(2);
    EXPECT_TRUE(Find("husk")[4]->Status.HasEffect(StatusEffects::Enrage));

    spawn.UnitId = "raider";
    spawn.SpawnPosition = SpawnUnitPosition::EnemyBackLine;
    value.BaseValue = 7;
    Give(spawn, champion);
    for (const ChampionComponent* raider : Find("raider"))
        EXPECT_EQ(raider->Tile->Y, 9);
    EXPECT_EQ(Find("raider").size(), 7u);
}

TEST_F(SummoningModifierTest, HazardsEndWithTheirModifier)
{
    BackLineTileModifierReceiver backLine;
    backLine.NumberOfRows = 2;
    const TileModifierUnitSpecification hazard;
    auto spawn = Lasting<SpawnTileModifierUnitModifierSpecification>(1);
    spawn.TileModifierUnitSpecification = &hazard;
    spawn.TileReceiverSpecification = &backLine;
    HeroComponent& hero = AddHero(bottom);
    factory.CreateModifier(&hero, &hero, &spawn);
    EXPECT_EQ(hero.Tile, data.Board->GetTile(3, 8));

    const auto countMarked = [&]
    {
        int count = 0;
        for (const TileModifierUnitComponent& unit : data.EcsWorld.GetFilter<TileModifierUnitComponent>())
            count += unit.MarkedToDestroy;
        return count;
    };
    EXPECT_EQ(Count<TileModifierUnitComponent>(), 14);
    EXPECT_EQ(countMarked(), 0);
    Tick(62);
    EXPECT_EQ(countMarked(), 14);

    const BoardTile* tile = champion.Tile;
    Give(spawn, champion);
    EXPECT_EQ(champion.Tile, tile) << "The champion does not leave its own tile.";
}

TEST_F(SummoningModifierTest, TheFallenRiseAgainOnce)
{
    auto resurrect = Lasting<ResurrectModifierSpecification>(2);
    resurrect.HealthAfterResurrection = SingleFix::_0_5;
    const auto rage = Endless<EnrageModifierSpecification>();
    resurrect.ModifiersAppliedOnEndResurrect = {&rage};
    Give(resurrect, enemy);
    Tick(200);
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Resurrect));

    const auto strike = [&] { attackSystem.ApplyDamage({.Damage = {.Target = &enemy, .Amount = 1000}}); };
    strike();
    Tick(2);
    EXPECT_FALSE(enemy.IsDead());
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Stasis));
    EXPECT_EQ(Count<ChampionResurrectEventComponent>(), 1);
    Tick(121);
    EXPECT_TRUE(FixedPoint::Approximately(enemy.Health, 50, 2)) << enemy.Health.ToString();
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Enrage));
    strike();
    EXPECT_TRUE(enemy.IsDead());
}

TEST_F(SummoningModifierTest, ReplacedChampionsComeBackUnlessTheirReplacementDied)
{
    ChampionSpecification bear = knight;
    bear.MaxHealth = 300;
    auto replace = Lasting<ReplaceChampionModifierSpecification>(1);
    replace.UnitId = "bear";
    replace.UnitToSpawn = &bear;

    Give(replace, champion);
    EXPECT_TRUE(champion.IsDead());
    ASSERT_EQ(CountLiving("bear"), 1);
    EXPECT_EQ(Find("bear")[0]->Tile, champion.Tile);
    EXPECT_EQ(Find("bear")[0]->Health, Fix(300));
    Walk(62);
    EXPECT_EQ(CountLiving("bear"), 0);
    ASSERT_EQ(Find("champion").size(), 3u); // The enemy, the body of the first champion, and the restored champion.
    ChampionComponent& restored = *Find("champion")[2];
    EXPECT_EQ(restored.Specification, &knight);
    EXPECT_EQ(restored.Tile, champion.Tile);

    Give(replace, restored);
    Find("bear")[1]->Health = Fix::Zero;
    Walk(62);
    Give(replace, *Find("bear")[1]);
    EXPECT_EQ(CountLiving("bear"), 0);
    EXPECT_EQ(Find("champion").size(), 3u);
    EXPECT_EQ(CountLiving("champion"), 1);
}

TEST_F(SummoningModifierTest, AReplacementLeavesTheTileToWhoeverHasTakenIt)
{
    auto replace = Lasting<ReplaceChampionModifierSpecification>(1);
    replace.UnitId = "bear";
    replace.UnitToSpawn = &knight;
    champion.Tile->EntityInside = enemy.Entity;
    Give(replace, champion);
    EXPECT_EQ(champion.Tile->EntityInside, enemy.Entity);
    EXPECT_NE(Find("bear")[0]->Tile, champion.Tile);
}

TEST_F(SummoningModifierTest, ASwitchedSpecificationKeepsTheShareOfHealth)
{
    ChampionSpecification giant = knight;
    giant.MaxHealth = 300;
    SpecificationSwitchModifierSpecification change;
    const std::tuple<const char*, int, int, const ChampionSpecification*, int> cases[] = {
        {"half", 100, 50, &giant, 150},
        {"from 32768 on, the division of Fix overflows", 80000, 40000, &knight, 50},
        {"below zero, as during a deadly hit", 70, -35, &giant, -150},
    };
    for (const auto& [name, maxHealth, health, specification, expected] : cases)
    {
        champion.Status.MaxHealth = maxHealth;
        champion.Health = health;
        change.NewSpecification = specification;
        Give(change, champion);
        EXPECT_EQ(champion.Health, Fix(expected)) << name;
    }
}

TEST_F(SummoningModifierTest, GrowingTwiceIsGrowingOnce)
{
    auto strength = Endless<AttackModifierSpecification>();
    strength.PercentageGainValue = Value(50);
    auto grow = Lasting<GrowModifierSpecification>(1);
    grow.AttackModifier = &strength;
    Give(grow, champion);
    Tick(2);
    Give(grow, champion);
    Tick(2);
    EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::Grow));
    EXPECT_EQ(Count<ModifierComponent>(), 3);
    EXPECT_TRUE(champion.Entity.GetComponent<ChampionGrowEventComponent>().Activated);
}

}
