#include "Base/Errors.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

#include <gtest/gtest.h>

#include <tuple>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

TEST(HeroSpecificationTest, AttackGrowsWithTheLevel)
{
    HeroLevelMultipliersSpecification multipliers;
    multipliers.AttackPercentageGain = 10;
    HeroSpecification hero;
    hero.InitialAttack = 50;
    hero.LevelMultipliers = &multipliers;

    // The results are exact, because stored battles depend on their rounding.
    EXPECT_EQ(hero.GetLeveledAttack(3), Fix::FromText("59.9945068359375")) << "Two more levels add 20 %.";
    EXPECT_EQ(hero.GetLeveledAttack(Fix::FromText("2.5")), Fix::FromText("57.495880126953125"))
        << "One and a half more levels add 15 %.";
}

TEST(HeroSpecificationTest, HealthComesFromTheTableOfLevels)
{
    HeroLevelMultipliersSpecification multipliers;
    multipliers.HealthMultiplier = {1, SingleFix::FromText("1.5")};
    HeroSpecification hero;
    hero.InitialMaxHealth = 1001;
    hero.LevelMultipliers = &multipliers;

    EXPECT_EQ(hero.GetMaxHealth(2), 1502) << "1501.5 is rounded up.";
    EXPECT_EQ(hero.GetMaxHealth(0), 1001) << "as level 1";
    EXPECT_EQ(hero.GetMaxHealth(99), 1502) << "as the last level";
}

TEST(ChampionSpecificationTest, RejectsLevelsOutsideItsTable)
{
    ChampionLevelMultipliersSpecification multipliers;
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
    ArtifactTier tiers[3];
    tiers[0].CountRequirement = 1;
    tiers[1].CountRequirement = 3;
    tiers[2].CountRequirement = 5;
    ArtifactSpecification artifact;
    artifact.Tiers = {&tiers[0], &tiers[1], &tiers[2]};

    // Tiers are counted from 1. Without a copy, the tier is 0.
    for (const auto& [copies, tier] : {std::pair(0, 0), {2, 1}, {4, 2}, {9, 3}})
        EXPECT_EQ(artifact.GetArtifactTier(copies), tier) << copies;
    EXPECT_EQ(artifact.GetTierSpecification(0), nullptr);
    EXPECT_EQ(artifact.GetTierSpecification(4), &tiers[1]);
}

TEST(SynergySpecificationTest, ChampionsActivateTiers)
{
    SynergyTier tiers[3];
    tiers[0].Requirement = 2;
    tiers[1].Requirement = 4;
    tiers[2].Requirement = 6;
    SynergySpecification synergy;
    synergy.Tiers = {&tiers[0], &tiers[1], &tiers[2]};

    // Tiers are counted from 0. Without enough champions, the tier is -1.
    for (const auto& [champions, tier] : {std::pair(1, -1), {4, 1}, {7, 2}})
        EXPECT_EQ(synergy.GetActiveTier(champions), tier) << champions;
    EXPECT_EQ(synergy.GetSynergyForTier(5), &tiers[2]) << "as the last tier";
}

TEST(ArtifactTypeTest, SurplusChampionsMayCountAsOthers)
{
    ClassSpecification bladeClass;
    bladeClass.Guid = "blade";
    const ClassSpecification sameClass = bladeClass; // Objects with the same Guid mean the same class.
    ChampionSpecification blade;
    blade.ClassSpecification = &sameClass;
    const ChampionSpecification other;
    const HeroSpecification hero;

    ClassOriginArtifactType type;
    type.ClassOriginType = &bladeClass;
    type.RequiredChampions = 2;
    type.RequiredOtherChampions = 1;
    EXPECT_TRUE(type.IsActive({&blade, &blade, &hero, &blade})) << "The third blade counts as another champion.";
    EXPECT_FALSE(type.IsActive({&blade, &blade, &hero})) << "A hero is no champion.";

    type.OtherChampionsNeedToHaveDifferentClass = true;
    EXPECT_FALSE(type.IsActive({&blade, &blade, &blade}));
    EXPECT_TRUE(type.IsActive({&blade, &blade, &other}));
}

TEST(ModifierSpecificationTest, HasTheHooksThatItsClassOverrides)
{
    const MaxHealthModifierSpecification maxHealth;
    EXPECT_TRUE(maxHealth.HasHook(ModifierHook::Created));
    EXPECT_TRUE(maxHealth.HasHook(ModifierHook::PreUpdate));
    EXPECT_FALSE(maxHealth.HasHook(ModifierHook::Update));

    const DamageDealtModifierSpecification damageDealt;
    EXPECT_TRUE(damageDealt.HasHook(ModifierHook::BeforeDamage));
}

}

}
