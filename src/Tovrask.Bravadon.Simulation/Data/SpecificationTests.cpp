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

TEST(HeroSpecificationTest, GrowsWithItsLevel)
{
    HeroLevelMultipliersSpecification multipliers;
    multipliers.AttackPercentageGain = 10;
    multipliers.HealthMultiplier = {1, SingleFix::FromText("1.5")};
    HeroSpecification hero;
    hero.InitialAttack = 50;
    hero.InitialMaxHealth = 1001;
    hero.LevelMultipliers = &multipliers;

    EXPECT_EQ(hero.GetLeveledAttack(3), Fix::FromText("59.9945068359375"));
    EXPECT_EQ(hero.GetLeveledAttack(Fix::FromText("2.5")), Fix::FromText("57.495880126953125"));
    EXPECT_EQ(hero.GetMaxHealth(2), 1502) << "rounded up";
    EXPECT_EQ(hero.GetMaxHealth(0), 1001) << "as level 1";
    EXPECT_EQ(hero.GetMaxHealth(99), 1502) << "as the last level";
}

TEST(ChampionSpecificationTest, RefusesLevelsBeyondItsTable)
{
    ChampionLevelMultipliersSpecification multipliers;
    multipliers.AttackMultiplier = {1, 2};
    ChampionSpecification champion;
    champion.Attack = 40;
    champion.LevelMultipliers = &multipliers;

    EXPECT_EQ(champion.GetLeveledAttack(2), SingleFix(80));
    EXPECT_THROW(champion.GetLeveledAttack(0), ArgumentOutOfRangeException);
    EXPECT_THROW(champion.GetLeveledAttack(3), ArgumentOutOfRangeException);
}

TEST(ArtifactSpecificationTest, ReachesTiersByCount)
{
    ArtifactTier tiers[3];
    tiers[0].CountRequirement = 1;
    tiers[1].CountRequirement = 3;
    tiers[2].CountRequirement = 5;
    ArtifactSpecification artifact;
    artifact.Tiers = {&tiers[0], &tiers[1], &tiers[2]};

    for (const auto& [count, tier] : {std::pair(0, 0), {2, 1}, {4, 2}, {9, 3}})
        EXPECT_EQ(artifact.GetArtifactTier(count), tier) << count;
    EXPECT_EQ(artifact.GetTierSpecification(0), nullptr);
    EXPECT_EQ(artifact.GetTierSpecification(4), &tiers[1]);
}

TEST(SynergySpecificationTest, ReachesTiersByChampions)
{
    SynergyTier tiers[3];
    tiers[0].Requirement = 2;
    tiers[1].Requirement = 4;
    tiers[2].Requirement = 6;
    SynergySpecification synergy;
    synergy.Tiers = {&tiers[0], &tiers[1], &tiers[2]};

    for (const auto& [count, tier] : {std::pair(1, -1), {4, 1}, {7, 2}})
        EXPECT_EQ(synergy.GetActiveTier(count), tier) << count;
    EXPECT_EQ(synergy.GetSynergyForTier(5), &tiers[2]);
}

TEST(ArtifactTypeTest, SurplusChampionsMayCountAsOthers)
{
    ClassSpecification blade;
    blade.Guid = "blade";
    ClassSpecification sameBlade;
    sameBlade.Guid = "blade";
    ChampionSpecification champion;
    champion.ClassSpecification = &sameBlade;
    const HeroSpecification hero;

    ClassOriginArtifactType type;
    type.ClassOriginType = &blade;
    type.RequiredChampions = 2;
    type.RequiredOtherChampions = 1;
    EXPECT_TRUE(type.IsActive({&champion, &champion, &hero, &champion}));
    EXPECT_FALSE(type.IsActive({&champion, &champion, &hero}));
    type.OtherChampionsNeedToHaveDifferentClass = true;
    EXPECT_FALSE(type.IsActive({&champion, &champion, &champion}));
}

TEST(ModifierSpecificationTest, KnowsTheHooksOfItsKind)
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
