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
    SummonUnitModifierSpecification summon; // summons two wolves
    ChampionSpecification bear = knight;
    ReplaceChampionModifierSpecification replaceByBear = Lasting<ReplaceChampionModifierSpecification>(1);
    InstantKillModifier kill;
    std::string unsummoned;

    SummoningModifierTest()
    {
        wolf.IsMinion = wolf.IsSummon = true;
        summon.UnitId = "wolf";
        summon.UnitToSpawn = &wolf;
        summon.UnitsPerSummon = 2;

        bear.MaxHealth = 300;
        replaceByBear.UnitId = "bear";
        replaceByBear.UnitToSpawn = &bear;
    }

    void NoteUnsummoned(ChampionComponent& minion) { unsummoned += minion.Id + " "; }
    void SummonAgain(ChampionComponent&)
    {
        signals.OnUnsummonedChampion.Remove(this, &SummoningModifierTest::SummonAgain);
        Give(summon, champion);
    }

    // Also returns dead champions.
    std::vector<ChampionComponent*> Find(const std::string& id)
    {
        std::vector<ChampionComponent*> found;
        for (ChampionComponent& unit : data.EcsWorld.GetFilter<ChampionComponent>())
            if (unit.Id == id)
                found.push_back(&unit);
        return found;
    }
    int CountLiving(const std::string& id)
    {
        return static_cast<int>(
            std::ranges::count_if(Find(id), [](const ChampionComponent* unit) { return !unit->IsDead(); }));
    }
};

}

TEST_F(SummoningModifierTest, SummonedUnitsAppearBesideTheirSummoner)
{
    Give(summon, champion);
    ASSERT_EQ(Find("wolf").size(), 2u);
    for (const ChampionComponent* summoned : Find("wolf"))
    {
        EXPECT_TRUE(summoned->IsSummon());
        EXPECT_EQ(summoned->Team, &bottom);
        EXPECT_EQ(TileDistanceProvider::Chebyshev(*summoned->Tile, *champion.Tile), Fix(1));
    }
}

TEST_F(SummoningModifierTest, SecondSummoningStrengthensTheSummonedUnits)
{
    const auto rage = Endless<EnrageModifierSpecification>();
    summon.SecondarySummonModifiers = {&rage};
    Give(summon, champion);
    Give(summon, champion);
    Tick(2);
    EXPECT_EQ(Find("wolf").size(), 2u) << "A champion never has more than two wolves.";
    for (const ChampionComponent* summoned : Find("wolf"))
        EXPECT_TRUE(summoned->Status.HasEffect(StatusEffects::Enrage));
}

TEST_F(SummoningModifierTest, OnlySummonsCanBeSummoned)
{
    summon.UnitToSpawn = &knight;
    EXPECT_THROW(Give(summon, champion), Base::NotSupportedException);
}

TEST_F(SummoningModifierTest, NewSummonsReplaceTheOldSummons)
{
    summon.ReplaceSummon = true;
    summon.ReplaceUnitModifier = &kill;
    signals.OnUnsummonedChampion.Add(this, &SummoningModifierTest::NoteUnsummoned);
    Give(summon, champion);
    Give(summon, champion);
    Tick(2);
    EXPECT_EQ(unsummoned, "wolf wolf ");
    EXPECT_EQ(CountLiving("wolf"), 2);

    // While the old units are replaced, a handler can already summon new ones. Even then, there are no more than two
    // units.
    signals.OnUnsummonedChampion.Add(this, &SummoningModifierTest::SummonAgain);
    Give(summon, champion);
    Tick(2);
    EXPECT_EQ(CountLiving("wolf"), 2);
}

TEST_F(SummoningModifierTest, SpawnsAWholeNumberOfUnits)
{
    PercentageModifierValue number;
    const auto rage = Endless<EnrageModifierSpecification>();
    SpawnUnitModifierSpecification spawn;
    spawn.UnitId = "husk";
    spawn.UnitToSpawn = &knight;
    spawn.UnitsToSpawnValue = &number;
    spawn.SpawnModifiers = {&rage};

    number.BaseValue = SingleFix::FromText("2.5");
    Give(spawn, champion);
    EXPECT_EQ(Find("husk").size(), 2u) << "2.5 is rounded down.";
    number.BaseValue = SingleFix::FromText("2.995");
    Give(spawn, champion);
    EXPECT_EQ(Find("husk").size(), 2u + 3u) << "Slightly less than 3 counts as 3.";

    Tick(2);
    for (const ChampionComponent* husk : Find("husk"))
        EXPECT_TRUE(husk->Status.HasEffect(StatusEffects::Enrage)) << "Spawned units get the SpawnModifiers.";
}

TEST_F(SummoningModifierTest, SpawnsUnitsInTheLastRowOfTheEnemy)
{
    SpawnUnitModifierSpecification spawn;
    spawn.UnitId = "raider";
    spawn.UnitToSpawn = &knight;
    spawn.SpawnPosition = SpawnUnitPosition::EnemyBackLine;
    spawn.UnitsToSpawnValue = Value(7); // as many as the row has tiles
    Give(spawn, champion);
    EXPECT_EQ(Find("raider").size(), 7u);
    for (const ChampionComponent* raider : Find("raider"))
        EXPECT_EQ(raider->Tile->Y, 9);
}

TEST_F(SummoningModifierTest, HazardsEndWithTheirModifier)
{
    BackLineTileModifierReceiver backLine;
    backLine.NumberOfRows = 2;
    const int tilesInBackLine = 2 * boardSpecification.Width;
    const TileModifierUnitSpecification hazard;
    auto spawn = Lasting<SpawnTileModifierUnitModifierSpecification>(1);
    spawn.TileModifierUnitSpecification = &hazard;
    spawn.TileReceiverSpecification = &backLine;
    const auto countMarked = [&]
    {
        int count = 0;
        for (const TileModifierUnitComponent& unit : data.EcsWorld.GetFilter<TileModifierUnitComponent>())
            count += unit.MarkedToDestroy;
        return count;
    };

    HeroComponent& hero = AddHero(bottom);
    factory.CreateModifier(&hero, &hero, &spawn);
    EXPECT_EQ(hero.Tile, data.Board->GetTile(3, 8)) << "The hero aims at the middle of the back line.";
    EXPECT_EQ(Count<TileModifierUnitComponent>(), tilesInBackLine);
    EXPECT_EQ(countMarked(), 0);
    Tick(62); // a little more than a second
    EXPECT_EQ(countMarked(), tilesInBackLine);

    const BoardTile* tile = champion.Tile;
    Give(spawn, champion);
    EXPECT_EQ(champion.Tile, tile) << "Unlike a hero, a champion stands on its tile and does not leave it.";
}

TEST_F(SummoningModifierTest, ChampionsResurrectOnlyOnce)
{
    auto resurrect = Lasting<ResurrectModifierSpecification>(2);
    resurrect.HealthAfterResurrection = SingleFix::_0_5;
    const auto rage = Endless<EnrageModifierSpecification>();
    resurrect.ModifiersAppliedOnEndResurrect = {&rage};
    Give(resurrect, enemy);
    Tick(200);
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Resurrect)) << "The duration starts only with the deadly hit.";

    const auto dealDeadlyDamage = [&] { attackSystem.ApplyDamage({.Damage = {.Target = &enemy, .Amount = 1000}}); };
    dealDeadlyDamage();
    Tick(2);
    EXPECT_FALSE(enemy.IsDead());
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Stasis));
    EXPECT_EQ(Count<ChampionResurrectEventComponent>(), 1);

    Tick(121); // a little more than two seconds
    EXPECT_TRUE(FixedPoint::Approximately(enemy.Health, 100 / 2, 2)) << enemy.Health.ToString();
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Enrage));

    dealDeadlyDamage();
    EXPECT_TRUE(enemy.IsDead());
}

TEST_F(SummoningModifierTest, ReplacedChampionsReturnWhenTheModifierEnds)
{
    champion.Id = "knight";
    Give(replaceByBear, champion);
    EXPECT_TRUE(champion.IsDead());
    ASSERT_EQ(CountLiving("bear"), 1);
    EXPECT_EQ(Find("bear")[0]->Tile, champion.Tile);
    EXPECT_EQ(Find("bear")[0]->Health, Fix(300));

    Walk(62); // a little more than a second
    EXPECT_EQ(CountLiving("bear"), 0);
    ASSERT_EQ(Find("knight").size(), 2u) << "the body of the replaced champion, and the restored champion";
    const ChampionComponent& restored = *Find("knight")[1];
    EXPECT_EQ(restored.Specification, &knight);
    EXPECT_EQ(restored.Tile, champion.Tile);
}

TEST_F(SummoningModifierTest, DeadReplacementsAreNotReplaced)
{
    champion.Id = "knight";
    Give(replaceByBear, champion);
    ChampionComponent& deadBear = *Find("bear").at(0);
    deadBear.Health = 0;
    Walk(62); // a little more than a second
    EXPECT_EQ(CountLiving("knight"), 0) << "The champion does not return.";

    Give(replaceByBear, deadBear);
    EXPECT_EQ(CountLiving("bear"), 0);
}

TEST_F(SummoningModifierTest, ReplacementsDoNotTakeAnOccupiedTile)
{
    champion.Tile->EntityInside = enemy.Entity; // The enemy took the tile while the champion was carried away.
    Give(replaceByBear, champion);
    EXPECT_EQ(champion.Tile->EntityInside, enemy.Entity);
    EXPECT_NE(Find("bear")[0]->Tile, champion.Tile);
}

TEST_F(SummoningModifierTest, NewSpecificationsKeepTheShareOfHealth)
{
    ChampionSpecification giant = knight;
    giant.MaxHealth = 300;
    SpecificationSwitchModifierSpecification change;
    // The maximum health and the health before the change; the new specification, and the health that it gives.
    const std::tuple<const char*, int, int, const ChampionSpecification*, int> cases[] = {
        {"half of the health", 100, 50, &giant, 150},
        {"half of a number that is too large for the division of Fix", 80000, 40000, &knight, 50},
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

TEST_F(SummoningModifierTest, ChampionsGrowOnlyOnce)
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
    EXPECT_EQ(Count<ModifierComponent>(), 3) << "the two growths, but only one attack modifier";
    EXPECT_TRUE(champion.Entity.GetComponent<ChampionGrowEventComponent>().Activated);
}

}
