/*
 * Checks the calculations and lookups of specifications without running a battle: values by level,
 * tiers by count, conditions of artifacts and hooks of modifiers. Each test builds its
 * specifications on the stack and links them by pointer, so the linked objects must live until the
 * last call. The tests also pin down where similar lookups differ, such as how levels outside a
 * table are treated and whether tiers are counted from 0 or from 1.
 */
#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

#include <gtest/gtest.h>

#include <tuple>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// The gain is a percentage of the initial attack and is not compounded. Level 3 is two levels
// above the first, so 50 grows by 2 * 10 % to about 60, and level 2.5 gives 50 + 15 % = about
// 57.5. Rounding in the fixed-point numbers leaves both slightly lower.
TEST(HeroSpecificationTest, AttackGrowsWithTheLevel)
{
    HeroLevelMultipliersSpecification multipliers;
    multipliers.AttackPercentageGain = 10;
    HeroSpecification hero;
    hero.InitialAttack = 50;
    hero.LevelMultipliers = &multipliers;

    // The results are exact, because stored battles depend on their rounding.
    const Fix almost60 = Fix::FromText("59.9945068359375");
    const Fix almost57AndAHalf = Fix::FromText("57.495880126953125");
    EXPECT_EQ(hero.GetLeveledAttack(3), almost60) << "Two levels above the first add 20 % to 50.";
    EXPECT_EQ(hero.GetLeveledAttack(Fix::FromText("2.5")), almost57AndAHalf) << "1.5 levels add 15 % to 50.";
}

TEST(HeroSpecificationTest, HealthComesFromTheTableOfLevels)
{
    HeroLevelMultipliersSpecification multipliers;
    // The first entry belongs to level 1 and the second to level 2, so level 2 gives 1001 * 1.5 =
    // 1501.5 before rounding.
    multipliers.HealthMultiplier = {1, SingleFix::FromText("1.5")};
    HeroSpecification hero;
    hero.InitialMaxHealth = 1001;
    hero.LevelMultipliers = &multipliers;

    EXPECT_EQ(hero.GetMaxHealth(2), 1502) << "1501.5 is rounded up.";
    // Levels outside the table are moved to its nearest end. ChampionSpecification throws in this
    // case instead.
    EXPECT_EQ(hero.GetMaxHealth(0), 1001) << "as level 1";
    EXPECT_EQ(hero.GetMaxHealth(99), 1502) << "as the last level";
}

TEST(ChampionSpecificationTest, RejectsLevelsOutsideItsTable)
{
    ChampionLevelMultipliersSpecification multipliers;
    // The table covers levels 1 and 2, so 0 and 3 are the nearest levels on each side that must be
    // rejected.
    multipliers.AttackMultiplier = {1, 2};
    ChampionSpecification champion;
    champion.Attack = 40;
    champion.LevelMultipliers = &multipliers;

    EXPECT_EQ(champion.GetLeveledAttack(2), SingleFix(40 * 2));
    EXPECT_THROW(champion.GetLeveledAttack(0), ArgumentOutOfRangeException);
    EXPECT_THROW(champion.GetLeveledAttack(3), ArgumentOutOfRangeException);
}

TEST(ArtifactSpecificationTest, CopiesUnlockTiers)
{
    ArtifactTier first, second, third;
    first.CountRequirement = 1;
    second.CountRequirement = 3;
    third.CountRequirement = 5;
    ArtifactSpecification artifact;
    // The tiers are reached with 1, 3 and 5 copies. Two copies are past the first requirement but
    // short of the second, so they stay at tier 1.
    artifact.Tiers = {&first, &second, &third};

    // copies, number of the unlocked tier, unlocked tier
    const std::tuple<int, int, const ArtifactTier*> cases[] = {
        {0, 0, nullptr}, {2, 1, &first}, {4, 2, &second}, {9, 3, &third}};
    for (const auto& [copies, tier, specification] : cases)
    {
        EXPECT_EQ(artifact.GetArtifactTier(copies), tier) << copies << " copies";
        EXPECT_EQ(artifact.GetTierSpecification(copies), specification) << copies << " copies";
    }
}

TEST(SynergySpecificationTest, ChampionsActivateTiers)
{
    SynergyTier tiers[3];
    tiers[0].Requirement = 2;
    tiers[1].Requirement = 4;
    tiers[2].Requirement = 6;
    SynergySpecification synergy;
    synergy.Tiers = {&tiers[0], &tiers[1], &tiers[2]};

    EXPECT_EQ(synergy.GetActiveTier(/*synergyCount=*/1), -1) << "One champion is not enough for a tier.";
    // The requirement is inclusive: exactly 4 champions reach the tier that requires 4.
    EXPECT_EQ(synergy.GetActiveTier(/*synergyCount=*/4), 1) << "This is the second tier. The first has the number 0.";
    EXPECT_EQ(synergy.GetActiveTier(/*synergyCount=*/7), 2);
    // The index 5 is lowered to 2, the last of the three tiers.
    EXPECT_EQ(synergy.GetSynergyForTier(5), &tiers[2]) << "Higher tiers than the last are the same as the last tier.";
}

TEST(ArtifactTypeTest, SurplusChampionsMayCountAsOthers)
{
    ClassSpecification bladeClass;
    bladeClass.Guid = "blade";
    const ClassSpecification sameClass = bladeClass; // Objects with the same Guid mean the same class.
    ChampionSpecification blade;
    // The champion points to the copy and the artifact to the original. The test therefore fails
    // if classes are compared by address.
    blade.ClassSpecification = &sameClass;
    const ChampionSpecification other;
    const HeroSpecification hero;

    ClassOriginArtifactType twoBladesAndAnother;
    twoBladesAndAnother.ClassOriginType = &bladeClass;
    twoBladesAndAnother.RequiredChampions = 2;
    twoBladesAndAnother.RequiredOtherChampions = 1;
    // Two of the three blades fill the required places, the third fills the place for another
    // champion, and the hero is skipped.
    EXPECT_TRUE(twoBladesAndAnother.IsActive({&blade, &blade, &hero, &blade}))
        << "The third blade counts as another champion.";
    EXPECT_FALSE(twoBladesAndAnother.IsActive({&blade, &blade, &hero})) << "A hero is no champion.";

    twoBladesAndAnother.OtherChampionsNeedToHaveDifferentClass = true;
    // The surplus blade no longer counts now. "other" in the next line does, because it has no
    // blade class.
    EXPECT_FALSE(twoBladesAndAnother.IsActive({&blade, &blade, &blade}));
    EXPECT_TRUE(twoBladesAndAnother.IsActive({&blade, &blade, &other}));
}

TEST(ModifierSpecificationTest, HasTheHooksThatItsClassOverrides)
{
    // The class passes itself to its base as a template argument, which lets the base see what the
    // class overrides. The bodies are empty, because a hook depends on the override and not on
    // what it does.
    struct Example : ModifierOf<Example>
    {
        void OnCreate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override {}
        void OnPreUpdate(ModifierComponent&, SimulationSystemData&, EntityFactory&) const override {}
        void OnBeforeDealingDamage(Damage&, SimulationSystemData&, EntityFactory&) const override {}
    };
    const Example modifier;
    EXPECT_TRUE(modifier.HasHook(ModifierHook::Created));
    EXPECT_TRUE(modifier.HasHook(ModifierHook::PreUpdate));
    EXPECT_TRUE(modifier.HasHook(ModifierHook::BeforeDamage));
    // OnUpdate is not overridden. PreUpdate alone must not switch on Update.
    EXPECT_FALSE(modifier.HasHook(ModifierHook::Update));
}

}

}
