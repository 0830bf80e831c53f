#include "Tovrask.Bravadon.BackendConfigs/Opponents/OpponentsGenerationConfig.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/PowerLevel/PowerLevelConfigs.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/ArmyLevelAdjuster.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/DpsEnduranceAdjuster.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/PowerLevelProvider.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/RarityPowerLevelCalculator.h"
#include "Tovrask.Bravadon.Logic/Testing/BattleCatalogs.h"
#include "Tovrask.Bravadon.Logic/Testing/MakeArmy.h"
#include "Tovrask.Bravadon.Logic/Testing/TestCatalogs.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

Ref<ArmyData> MakeArmy(int heroLevel, const std::vector<std::pair<const char*, int>>& champions)
{
    const Ref<ArmyData> army = Testing::MakeArmy("captain", {}, false);
    army->Hero->Level = heroLevel;
    for (const auto& [id, level] : champions)
        army->AddChampion(New<PlacedChampionData>(id, level));
    return army;
}

std::vector<int> LevelsOf(const ArmyData& army)
{
    std::vector<int> levels{army.Hero->Level};
    for (const auto& champion : army.Champions)
        levels.push_back(champion->Level);
    return levels;
}

ArmyLevelAdjuster::Levels MakeLevels(const std::vector<int>& levels)
{
    ArmyLevelAdjuster::Levels characters;
    for (const int level : levels)
    {
        auto data = New<CharacterLevelData>();
        data->Level = level;
        characters[std::to_string(characters.size())] = std::move(data);
    }
    return characters;
}

}

TEST(PowerLevelProvider, AddsPointsForLevelsAndTiers)
{
    const Testing::BattleCatalogs catalogs;
    Config::PowerLevelConfig config;
    config.powerIncreaseFactor = 1;
    config.heroPointValue = 10;
    config.championPointValue = 5;
    config.artifactPointValue = 100;
    config.synergyPointValue = 1000;
    config.maxTiers = 3;
    const PowerLevelProvider provider(config, catalogs);
    EXPECT_EQ(provider.GetPowerLevel(*MakeArmy(3, {})), 0);

    const Ref<ArmyData> army = MakeArmy(3, {{"warden", 2}, {"duelist", 4}});
    EXPECT_EQ(provider.GetPowerLevel(*army), 60);
    EXPECT_EQ(provider.GetWinProbability(*army, MakeArmy(1, {{"warden", 2}}).Get()), 75);
    EXPECT_EQ(provider.GetWinProbability(*army, nullptr), 1);
    EXPECT_EQ(provider.GetWinProbability(*MakeArmy(1, {}), MakeArmy(1, {}).Get()), 0);

    for (const char* id : {"crown", "whetstone"}) // The whetstone has no effect: the army has too few blades.
        army->Artifacts.Add(New<ArtifactData>(id, 3));
    EXPECT_EQ(provider.GetPowerLevel(*army), 260);

    const Simulation::SynergySpecification* guard = Simulation::TestArmies().AllSynergies.At("Guard"); // Has two tiers.
    army->Synergies.List = {{"Guard", guard, 0, 2}, {"Guard", guard, -1, 1}};
    EXPECT_EQ(provider.GetPowerLevel(*army), 2260);
}

TEST(PowerLevelProvider, CountsHalvesOfAThousandthAsTheyAreShown)
{
    const Testing::BattleCatalogs catalogs;
    const std::tuple<float, int> cases[] = {{2.0005f, 2000}, {2.0015f, 2002}, {2.0006f, 2001}, {12345.678f, 12345680}};
    for (const auto& [points, expected] : cases)
    {
        Config::PowerLevelConfig config;
        config.powerIncreaseFactor = 1000;
        config.heroPointValue = 0;
        config.championPointValue = points;
        EXPECT_EQ(PowerLevelProvider(config, catalogs).GetPowerLevel(*MakeArmy(1, {{"warden", 1}})), expected);
    }
}

TEST(RarityPowerLevelCalculator, RatesAPlayerByTheStrongestTheWeakestAndThePresentArmy)
{
    Testing::TestCatalogs catalogs;
    Config::RaritiesCatalogEntry rare;
    rare.backendId = "rare";
    Config::ChampionCatalogEntry mage, squire;
    mage.id = "Mage";
    mage.rarity = &rare;
    squire.id = "Squire";
    catalogs.knight.rarity = squire.rarity = &catalogs.common;
    catalogs.champions.entries = {&catalogs.knight, &mage, &squire};
    Config::RarityPowerLevelConfig config;
    config.heroWeight = 100;
    config.championsWeight = 1;
    config.raritiesWeight = {{"", 1}, {"rare", 10}};

    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
    player->UnlockedHeroLevels = MakeLevels({3, 0, 1});
    player->UnlockedChampionLevels = nullptr;
    for (const auto& [id, level] : {std::pair("Squire", 2), std::pair("Knight", 4), std::pair("Mage", 4)})
        SetChampionLevel(*player, id, level);
    player->Army = MakeArmy(2, {{"Squire", 2}});
    player->Onboarding->UnlockedArmySize = 1;

    const LeagueIntermediateMilestonesList noMilestones({});
    EXPECT_EQ(RarityPowerLevelCalculator(config, catalogs).Calculate(*player, noMilestones),
        (300 + 40 + 100 + 2 + 200 + 2) / 3.f);
}

TEST(ArmyLevelAdjuster, FollowsThePlayersBestLevelsAndTheMultiplier)
{
    const std::tuple<const char*, std::vector<int>, float, int, std::vector<int>> cases[] = {
        {"the weakest rise", {10, 8, 3, 12}, 1.1f, 5, {5, 12, 10, 10}},
        {"the strongest fall", {10, 8, 3, 12}, 0.9f, 5, {5, 10, 9, 8}},
        {"within the limits", {60, 0, 0}, 1, 20, {15, 50, 1, 1}},
    };
    for (const auto& [name, levels, multiplier, heroLevel, expected] : cases)
    {
        const Ref<ArmyData> army = MakeArmy(1, {{"warden", 1}, {"duelist", 1}, {"archer", 1}});
        ArmyLevelAdjuster::AdjustArmyLevel(*army, MakeLevels(levels), MakeLevels({heroLevel, 1}), multiplier);
        EXPECT_EQ(LevelsOf(*army), expected) << name;
    }
    const Ref<ArmyData> unmatched = MakeArmy(3, {});
    ArmyLevelAdjuster::AdjustArmyLevel(*unmatched, {}, {}, 1);
    EXPECT_EQ(unmatched->Hero->Level, 3) << "no hero to match";
    EXPECT_THROW(ArmyLevelAdjuster::AdjustArmyLevel(*MakeArmy(1, {{"warden", 1}}), {}, MakeLevels({1}), 1),
        ArgumentOutOfRangeException);
}

TEST(DpsEnduranceAdjuster, BringsAnArmyToThePowerOfAnother)
{
    const Testing::BattleCatalogs catalogs;
    const Ref<ArmyData> strong = MakeArmy(1, {{"warden", 5}, {"duelist", 5}, {"archer", 5}});
    const Ref<ArmyData> weak = MakeArmy(1, {{"mender", 1}, {"shade", 2}});
    BackendConfigs::PowerAdjustmentConfig config;
    config.AdjustmentAmount = 1.5f;
    for (int time = 0; time < 2; ++time) // The second time changes nothing.
    {
        DpsEnduranceAdjuster::AdjustPower(config, *weak, *strong, catalogs);
        const auto ratio = [&](const auto& get) { return get(*weak, catalogs) / get(*strong, catalogs); };
        EXPECT_NEAR(ratio(DpsEnduranceAdjuster::GetDps), 1.5f, 0.001f);
        EXPECT_NEAR(ratio(DpsEnduranceAdjuster::GetEndurance), 1.5f, 0.001f);
    }
}

}
