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
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"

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

class PowerLevelProviderTest : public testing::Test
{
protected:
    PowerLevelProviderTest()
    {
        config.powerIncreaseFactor = 1;
        config.heroPointValue = 1;
        config.championPointValue = 10;
    }

    const Testing::BattleCatalogs catalogs;
    Config::PowerLevelConfig config;
    const PowerLevelProvider provider{config, catalogs};
    const Ref<ArmyData> army = MakeArmy(/*heroLevel=*/3, {{"warden", 2}, {"duelist", 4}});
};

}

TEST_F(PowerLevelProviderTest, LevelsGivePoints)
{
    config.heroPointValue = 1;
    config.championPointValue = 10;
    EXPECT_EQ(provider.GetPowerLevel(*MakeArmy(/*heroLevel=*/3, {{"warden", 2}, {"duelist", 4}})), 63)
        << "3 points for the hero, 20 and 40 points for the champions";
    EXPECT_EQ(provider.GetPowerLevel(*MakeArmy(/*heroLevel=*/3, {})), 0) << "A hero alone has no power.";
}

TEST_F(PowerLevelProviderTest, ArtifactTiersGivePoints)
{
    config.artifactPointValue = 100;
    const int withoutArtifacts = provider.GetPowerLevel(*army);
    army->Artifacts.Add(New<ArtifactData>("crown", 3)); // Three crowns reach the second tier.
    EXPECT_EQ(provider.GetPowerLevel(*army), withoutArtifacts + 200);

    army->Artifacts.Add(New<ArtifactData>("whetstone", 3));
    EXPECT_EQ(provider.GetPowerLevel(*army), withoutArtifacts + 200)
        << "The whetstone has no effect, because the army has too few blades.";
}

TEST_F(PowerLevelProviderTest, SynergyTiersGivePoints)
{
    config.synergyPointValue = 1000;
    config.maxTiers = 3; // So the last tier of each synergy counts as the third tier.
    const Simulation::SynergySpecification* guard = Simulation::TestArmies().AllSynergies.At("Guard");
    ASSERT_EQ(guard->Tiers.size(), 2u);

    const int withoutSynergies = provider.GetPowerLevel(*army);
    army->Synergies.List = {{.Id = "Guard", .Synergy = guard, .Tier = -1, .Count = 1}};
    EXPECT_EQ(provider.GetPowerLevel(*army), withoutSynergies) << "This synergy is not active.";

    army->Synergies.List = {{.Id = "Guard", .Synergy = guard, .Tier = 0, .Count = 2}};
    EXPECT_EQ(provider.GetPowerLevel(*army), withoutSynergies + 2000) << "The first of two tiers counts as the second.";
}

TEST_F(PowerLevelProviderTest, WinProbabilityComparesPowerLevels)
{
    const Ref<ArmyData> strongArmy = MakeArmy(/*heroLevel=*/3, {{"warden", 6}});
    const Ref<ArmyData> weakArmy = MakeArmy(/*heroLevel=*/1, {{"warden", 2}});
    EXPECT_EQ(provider.GetWinProbability(*strongArmy, weakArmy.Get()), 75)
        << "All levels of the strong army are three times as high.";
}

TEST_F(PowerLevelProviderTest, WinProbabilityNeedsTwoArmies)
{
    EXPECT_EQ(provider.GetWinProbability(*army, nullptr), 1) << "There is no opponent, and no screen shows this value.";

    const Ref<ArmyData> noChampions = MakeArmy(/*heroLevel=*/1, {});
    EXPECT_EQ(provider.GetWinProbability(*noChampions, noChampions.Get()), 0) << "Neither army has any power.";
}

TEST_F(PowerLevelProviderTest, RoundsPointsToThousandths)
{
    config.powerIncreaseFactor = 1000;
    config.heroPointValue = 0;
    const std::tuple<const char*, float, int> cases[] = {
        {"a half, rounded down to the even number", 2.0005f, 2000},
        {"a half, rounded up to the even number", 2.0015f, 2002},
        {"more than a half", 2.0006f, 2001},
        {"a float has only seven exact digits", 12345.678f, 12345680},
    };
    for (const auto& [name, points, expected] : cases)
    {
        config.championPointValue = points;
        EXPECT_EQ(provider.GetPowerLevel(*MakeArmy(/*heroLevel=*/1, {{"warden", 1}})), expected) << name;
    }
}

TEST(RarityPowerLevelCalculator, AveragesTheStrongestWeakestAndCurrentArmy)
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
    config.raritiesWeight = {{"", 1}, {"rare", 10}}; // The levels of rare champions count ten times.

    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
    player->UnlockedHeroLevels = MakeLevels({3, 0, 1}); // The player does not have the hero with level 0.
    for (const auto& [id, level] : {std::pair("Squire", 2), std::pair("Knight", 4), std::pair("Mage", 4)})
        SetChampionLevel(*player, id, level);
    player->Army = MakeArmy(/*heroLevel=*/2, {{"Squire", 2}});
    player->Onboarding->UnlockedArmySize = 1; // Each army has one champion.

    const float strongest = 300 + 40; // the hero of level 3 and the rare mage of level 4
    const float weakest = 100 + 2;    // the hero of level 1 and the squire of level 2
    const float current = 200 + 2;    // the hero of level 2 and the squire of level 2
    const LeagueIntermediateMilestonesList noMilestones({});
    EXPECT_EQ(RarityPowerLevelCalculator(config, catalogs).Calculate(*player, noMilestones),
        (strongest + weakest + current) / 3);
}

TEST(ArmyLevelAdjuster, ChampionsGetThePlayersBestLevels)
{
    // The multiplier is applied to the sum of the first three levels, which is 40. Multiplied by 1.12, the sum is 44.8,
    // so the army gets four more levels. Multiplied by 0.92, the sum is 36.8, so the army loses four levels.
    const std::vector<int> playersLevels = {10, 20, 10, 21};
    const std::tuple<const char*, std::vector<int>, float, std::vector<int>> cases[] = {
        {"the best three", playersLevels, 1, {21, 20, 10}},
        {"four levels more: the weakest champion rises", playersLevels, 1.12f, {21, 20, 14}},
        {"four levels less: the strongest champions fall", playersLevels, 0.92f, {19, 18, 10}},
        {"levels are between 1 and 50", {60, 0, 0}, 1, {50, 1, 1}},
    };
    for (const auto& [name, levels, multiplier, expected] : cases)
    {
        const Ref<ArmyData> army = MakeArmy(/*heroLevel=*/1, {{"warden", 1}, {"duelist", 1}, {"archer", 1}});
        ArmyLevelAdjuster::AdjustArmyLevel(*army, MakeLevels(levels), /*heroLevelsToMatch=*/{}, multiplier);
        std::vector<int> adjusted;
        for (const auto& champion : army->Champions)
            adjusted.push_back(champion->Level);
        EXPECT_EQ(adjusted, expected) << name;
    }
}

TEST(ArmyLevelAdjuster, HeroGetsThePlayersBestLevel)
{
    const std::tuple<const char*, std::vector<int>, int> cases[] = {
        {"the best hero", {5, 1}, 5},
        {"a hero has at most level 15", {20, 1}, 15},
        {"no hero to match, so the level stays", {}, 3},
    };
    for (const auto& [name, levels, expected] : cases)
    {
        const Ref<ArmyData> army = MakeArmy(/*heroLevel=*/3, {});
        ArmyLevelAdjuster::AdjustArmyLevel(
            *army, /*championLevelsToMatch=*/{}, MakeLevels(levels), /*totalChampionLevelMultiplier=*/1);
        EXPECT_EQ(army->Hero->Level, expected) << name;
    }
}

TEST(ArmyLevelAdjuster, NeedsALevelForEachChampion)
{
    const Ref<ArmyData> army = MakeArmy(/*heroLevel=*/1, {{"warden", 1}});
    EXPECT_THROW(ArmyLevelAdjuster::AdjustArmyLevel(*army, /*championLevelsToMatch=*/{}, MakeLevels({1}),
                     /*totalChampionLevelMultiplier=*/1),
        ArgumentOutOfRangeException);
}

TEST(DpsEnduranceAdjuster, MatchesThePowerOfAnotherArmy)
{
    const Testing::BattleCatalogs catalogs;
    const Ref<ArmyData> strong = MakeArmy(/*heroLevel=*/1, {{"warden", 5}, {"duelist", 5}, {"archer", 5}});
    const Ref<ArmyData> weak = MakeArmy(/*heroLevel=*/1, {{"mender", 1}, {"shade", 2}});
    BackendConfigs::PowerAdjustmentConfig config;
    config.AdjustmentAmount = 1.5f;
    constexpr float Tolerance = 0.0005f; // The game calculates with floats.
    const float expectedDps = DpsEnduranceAdjuster::GetDps(*strong, catalogs) * config.AdjustmentAmount;
    const float expectedEndurance = DpsEnduranceAdjuster::GetEndurance(*strong, catalogs) * config.AdjustmentAmount;
    for (const char* adjustment : {"the first adjustment", "the second adjustment replaces the first"})
    {
        DpsEnduranceAdjuster::AdjustPower(config, *weak, *strong, catalogs);
        EXPECT_NEAR(DpsEnduranceAdjuster::GetDps(*weak, catalogs) / expectedDps, 1, Tolerance) << adjustment;
        EXPECT_NEAR(DpsEnduranceAdjuster::GetEndurance(*weak, catalogs) / expectedEndurance, 1, Tolerance)
            << adjustment;
    }
}

}
