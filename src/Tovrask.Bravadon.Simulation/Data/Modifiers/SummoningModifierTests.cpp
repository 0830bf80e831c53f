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
    using Names = std::vector<std::string>;

    ChampionSpecification wolf = knight;
    SummonUnitModifierSpecification summonTwoWolves;
    ChampionSpecification bear = knight;
    ReplaceChampionModifierSpecification bearForOneSecond = Lasting<ReplaceChampionModifierSpecification>(1);
    BackLineTileModifierReceiver backLine;
    const TileModifierUnitSpecification hazard;
    SpawnTileModifierUnitModifierSpecification hazardsInBackLine =
        Lasting<SpawnTileModifierUnitModifierSpecification>(1);
    InstantKillModifier kill;
    Names unsummoned;

    SummoningModifierTest()
    {
        wolf.IsMinion = wolf.IsSummon = true;
        summonTwoWolves.UnitId = "wolf";
        summonTwoWolves.UnitToSpawn = &wolf;
        summonTwoWolves.UnitsPerSummon = 2;

        bearForOneSecond.UnitId = "bear";
        bearForOneSecond.UnitToSpawn = &bear;

        hazardsInBackLine.TileModifierUnitSpecification = &hazard;
        hazardsInBackLine.TileReceiverSpecification = &backLine;
    }

    void NoteUnsummoned(ChampionComponent& minion) { unsummoned.push_back(minion.Id); }
    void SummonOnceMore(ChampionComponent& minion)
    {
        NoteUnsummoned(minion);
        signals.OnUnsummonedChampion.Remove(this, &SummoningModifierTest::SummonOnceMore);
        Give(summonTwoWolves, champion);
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
    int CountEndingHazards()
    {
        int count = 0;
        for (const TileModifierUnitComponent& unit : data.EcsWorld.GetFilter<TileModifierUnitComponent>())
            count += unit.MarkedToDestroy;
        return count;
    }

    void DealDeadlyDamage(ChampionComponent& target)
    {
        attackSystem.ApplyDamage({.Damage = {.Target = &target, .Amount = 1000}});
    }
};

}

TEST_F(SummoningModifierTest, SummonedUnitsAppearBesideTheirSummoner)
{
    Give(summonTwoWolves, champion);
    ASSERT_EQ(Find("wolf").size(), 2u);
    for (const ChampionComponent* summoned : Find("wolf"))
    {
        EXPECT_TRUE(summoned->IsSummon());
        EXPECT_EQ(summoned->Team, champion.Team);
        EXPECT_EQ(TileDistanceProvider::Chebyshev(*summoned->Tile, *champion.Tile), Fix(1));
    }
}

TEST_F(SummoningModifierTest, SecondSummoningStrengthensTheSummonedUnits)
{
    const auto rage = Endless<EnrageModifierSpecification>();
    summonTwoWolves.SecondarySummonModifiers = {&rage};
    Give(summonTwoWolves, champion);
    Give(summonTwoWolves, champion);
    Tick(2);
    EXPECT_EQ(Find("wolf").size(), 2u) << "The second summoning adds no wolves.";
    for (const ChampionComponent* summoned : Find("wolf"))
        EXPECT_TRUE(summoned->Status.HasEffect(StatusEffects::Enrage));
}

TEST_F(SummoningModifierTest, OnlySummonsCanBeSummoned)
{
    wolf.IsSummon = false;
    EXPECT_THROW(Give(summonTwoWolves, champion), Base::NotSupportedException);
}

TEST_F(SummoningModifierTest, NewSummonsReplaceTheOldSummons)
{
    summonTwoWolves.ReplaceSummon = true;
    summonTwoWolves.ReplaceUnitModifier = &kill;
    signals.OnUnsummonedChampion.Add(this, &SummoningModifierTest::NoteUnsummoned);
    Give(summonTwoWolves, champion);
    Give(summonTwoWolves, champion);
    Tick(2);
    EXPECT_EQ(unsummoned, (Names{"wolf", "wolf"}));
    EXPECT_EQ(CountLiving("wolf"), 2);
}

// While the old units are replaced, a handler of OnUnsummonedChampion can already summon new units.
TEST_F(SummoningModifierTest, AReplacementSummonsOnlyTheMissingUnits)
{
    summonTwoWolves.ReplaceSummon = true;
    summonTwoWolves.ReplaceUnitModifier = &kill;
    Give(summonTwoWolves, champion);

    signals.OnUnsummonedChampion.Add(this, &SummoningModifierTest::SummonOnceMore);
    Give(summonTwoWolves, champion);
    Tick(2);
    EXPECT_EQ(unsummoned, Names{"wolf"}) << "The handler was called once.";
    EXPECT_EQ(CountLiving("wolf"), 2) << "The handler has already summoned both wolves, so no wolf is missing.";
}

TEST_F(SummoningModifierTest, SpawnsAWholeNumberOfUnits)
{
    PercentageModifierValue number;
    SpawnUnitModifierSpecification spawn;
    spawn.UnitId = "husk";
    spawn.UnitToSpawn = &knight;
    spawn.UnitsToSpawnValue = &number;

    number.BaseValue = SingleFix::FromText("2.5");
    Give(spawn, champion);
    EXPECT_EQ(Find("husk").size(), 2u) << "2.5 is rounded down.";
    number.BaseValue = SingleFix::FromText("2.995");
    Give(spawn, champion);
    EXPECT_EQ(Find("husk").size(), 2u + 3u) << "Slightly less than 3 counts as 3.";
}

TEST_F(SummoningModifierTest, SpawnedUnitsGetTheSpawnModifiers)
{
    const auto rage = Endless<EnrageModifierSpecification>();
    SpawnUnitModifierSpecification spawn;
    spawn.UnitId = "husk";
    spawn.UnitToSpawn = &knight;
    spawn.UnitsToSpawnValue = Value(5);
    spawn.SpawnModifiers = {&rage};
    Give(spawn, champion);
    Tick(2);
    ASSERT_EQ(Find("husk").size(), 5u);
    for (const ChampionComponent* husk : Find("husk"))
        EXPECT_TRUE(husk->Status.HasEffect(StatusEffects::Enrage));
}

TEST_F(SummoningModifierTest, SpawnsUnitsInTheLastRowOfTheEnemy)
{
    SpawnUnitModifierSpecification spawn;
    spawn.UnitId = "raider";
    spawn.UnitToSpawn = &knight;
    spawn.SpawnPosition = SpawnUnitPosition::EnemyBackLine;
    const int tilesInRow = boardSpecification.Width;
    spawn.UnitsToSpawnValue = Value(tilesInRow);
    Give(spawn, champion);
    EXPECT_EQ(std::ssize(Find("raider")), tilesInRow);
    for (const ChampionComponent* raider : Find("raider"))
        EXPECT_EQ(raider->Tile->Y, boardSpecification.Height - 1);
}

TEST_F(SummoningModifierTest, HazardsEndWithTheirModifier)
{
    backLine.NumberOfRows = 2;
    const int tilesInBackLine = 2 * boardSpecification.Width;
    HeroComponent& hero = AddHero(bottom);
    factory.CreateModifier(&hero, &hero, &hazardsInBackLine);
    EXPECT_EQ(Count<TileModifierUnitComponent>(), tilesInBackLine);

    Tick(Seconds(1) - 1);
    EXPECT_EQ(CountEndingHazards(), 0);
    Tick(); // The modifier ends.
    EXPECT_EQ(CountEndingHazards(), tilesInBackLine);
}

TEST_F(SummoningModifierTest, AHeroAimsAtTheMiddleOfItsHazards)
{
    backLine.NumberOfRows = 2;
    HeroComponent& hero = AddHero(bottom);
    factory.CreateModifier(&hero, &hero, &hazardsInBackLine);
    const BoardTile* middleOfBackLine =
        data.Board->GetTile(boardSpecification.Width / 2, boardSpecification.Height - backLine.NumberOfRows);
    EXPECT_EQ(hero.Tile, middleOfBackLine) << "A hero's tile is the place at which it aims.";
}

TEST_F(SummoningModifierTest, AChampionWithHazardsStaysOnItsTile)
{
    backLine.NumberOfRows = 2;
    const BoardTile* tile = champion.Tile;
    Give(hazardsInBackLine, champion);
    EXPECT_EQ(champion.Tile, tile);
}

TEST_F(SummoningModifierTest, ResurrectionsWaitForADeadlyHit)
{
    const auto resurrect = Lasting<ResurrectModifierSpecification>(2);
    Give(resurrect, enemy);
    Tick(Seconds(3));
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Resurrect));

    DealDeadlyDamage(enemy);
    Tick(Seconds(2) - 1);
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Stasis)) << "The duration starts only with the deadly hit.";
    Tick(2);
    EXPECT_FALSE(enemy.Status.HasEffect(StatusEffects::Stasis));
}

TEST_F(SummoningModifierTest, ResurrectionsGiveHealthAndModifiers)
{
    const auto rage = Endless<EnrageModifierSpecification>();
    auto resurrect = Lasting<ResurrectModifierSpecification>(2);
    resurrect.HealthAfterResurrection = SingleFix::_0_5;
    resurrect.ModifiersAppliedOnEndResurrect = {&rage};
    Give(resurrect, enemy);
    Tick(); // From its first update on, the modifier prevents the death.

    DealDeadlyDamage(enemy);
    Tick(2);
    EXPECT_FALSE(enemy.IsDead());
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Stasis));
    EXPECT_EQ(Count<ChampionResurrectEventComponent>(), 1);

    Tick(Seconds(2));
    EXPECT_NEAR(enemy.Health.AsDoubleUnsafe(), 100 / 2, 2) << "half of the maximum";
    EXPECT_TRUE(enemy.Status.HasEffect(StatusEffects::Enrage));
}

TEST_F(SummoningModifierTest, ChampionsResurrectOnlyOnce)
{
    // The modifier waits for a deadly hit without a time limit. Then the resurrection takes two seconds.
    auto resurrect = Lasting<ResurrectModifierSpecification>(2);
    resurrect.HealthAfterResurrection = SingleFix::_0_5;
    Give(resurrect, enemy);
    Tick(); // From its first update on, the modifier prevents the death.

    DealDeadlyDamage(enemy);
    Tick(Seconds(2) + 1); // until the resurrection is over
    EXPECT_FALSE(enemy.IsDead());

    DealDeadlyDamage(enemy);
    EXPECT_TRUE(enemy.IsDead()) << "The resurrection has used up the modifier.";
}

TEST_F(SummoningModifierTest, ReplacedChampionsReturnWhenTheModifierEnds)
{
    champion.Id = "knight";
    bear.MaxHealth = 300;
    Give(bearForOneSecond, champion);
    EXPECT_TRUE(champion.IsDead());
    ASSERT_EQ(CountLiving("bear"), 1);
    EXPECT_EQ(Find("bear")[0]->Tile, champion.Tile);
    EXPECT_EQ(Find("bear")[0]->Health, Fix(300));

    Walk(Seconds(1) - 1);
    EXPECT_EQ(CountLiving("bear"), 1);
    Walk();
    EXPECT_EQ(CountLiving("bear"), 0);
    ASSERT_EQ(Find("knight").size(), 2u) << "the body of the replaced champion, and the restored champion";
    const ChampionComponent& restored = *Find("knight")[1];
    EXPECT_EQ(restored.Specification, &knight);
    EXPECT_EQ(restored.Tile, champion.Tile);
}

TEST_F(SummoningModifierTest, DeadChampionsAreNotReplaced)
{
    champion.Id = "knight";
    Give(bearForOneSecond, champion);
    ChampionComponent& deadBear = *Find("bear").at(0);
    deadBear.Health = 0;
    Walk(Seconds(1));
    EXPECT_EQ(CountLiving("knight"), 0) << "The knight does not return, because the bear has died in its place.";

    Give(bearForOneSecond, deadBear);
    EXPECT_EQ(CountLiving("bear"), 0) << "A dead unit does not become a living bear.";
}

TEST_F(SummoningModifierTest, ReplacementsDoNotTakeAnOccupiedTile)
{
    champion.Tile->EntityInside = enemy.Entity; // The enemy took the tile while the champion was carried away.
    Give(bearForOneSecond, champion);
    EXPECT_EQ(champion.Tile->EntityInside, enemy.Entity);
    EXPECT_NE(Find("bear").at(0)->Tile, champion.Tile);
}

TEST_F(SummoningModifierTest, NewSpecificationsKeepTheShareOfHealth)
{
    ChampionSpecification giant = knight;
    knight.MaxHealth = 100;
    giant.MaxHealth = 300;
    struct Case
    {
        const char* name;
        int health;
        int maxHealth;
        const ChampionSpecification& newSpecification;
        int newHealth;
    };
    const Case cases[] = {
        {.name = "half of the health", .health = 50, .maxHealth = 100, .newSpecification = giant, .newHealth = 150},
        {.name = "half of a number that is too large for the division of Fix",
            .health = 40000,
            .maxHealth = 80000,
            .newSpecification = knight,
            .newHealth = 50},
        {.name = "below zero, as during a deadly hit",
            .health = -35,
            .maxHealth = 70,
            .newSpecification = giant,
            .newHealth = -150},
    };
    SpecificationSwitchModifierSpecification change;
    for (const Case& test : cases)
    {
        champion.Health = test.health;
        champion.Status.MaxHealth = test.maxHealth;
        change.NewSpecification = &test.newSpecification;
        Give(change, champion);
        EXPECT_EQ(champion.Health, Fix(test.newHealth)) << test.name;
    }
}

TEST_F(SummoningModifierTest, ChampionsAreLargeUntilTheirGrowthEnds)
{
    const auto grow = Lasting<GrowModifierSpecification>(1);
    Give(grow, champion);
    Tick();
    EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::Grow));
    EXPECT_TRUE(champion.Entity.GetComponent<ChampionGrowEventComponent>().Activated);

    Tick(Seconds(1) - 2);
    EXPECT_TRUE(champion.Status.HasEffect(StatusEffects::Grow));
    Tick(2);
    EXPECT_FALSE(champion.Status.HasEffect(StatusEffects::Grow));
    EXPECT_FALSE(champion.Entity.GetComponent<ChampionGrowEventComponent>().Activated);
}

TEST_F(SummoningModifierTest, ChampionsGrowOnlyOnce)
{
    auto strength = Endless<AttackModifierSpecification>();
    strength.PercentageGainValue = Value(50);
    auto grow = Lasting<GrowModifierSpecification>(1);
    grow.AttackModifier = &strength;
    const double attackBefore = champion.Status.Attack.AsDoubleUnsafe();
    Give(grow, champion);
    Tick();
    Give(grow, champion);
    Tick();
    EXPECT_EQ(Count<ModifierComponent>(), 3) << "the two growths, but only one attack modifier";
    EXPECT_NEAR(champion.Status.Attack.AsDoubleUnsafe(), 1.5 * attackBefore, 0.01)
        << "The attack increases by 50 % only once.";
}

}
