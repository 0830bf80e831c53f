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

// Each digit of a power level shows its source: 1 point for each level of the hero, 10 for each level of a champion,
// 100 for each tier of an artifact, and 1000 for each tier of a synergy.
class PowerLevelProviderTest : public testing::Test
{
protected:
    PowerLevelProviderTest()
    {
        config.powerIncreaseFactor = 1;
        config.heroPointValue = 1;
        config.championPointValue = 10;
        config.artifactPointValue = 100;
        config.synergyPointValue = 1000;
        config.maxTiers = 3;
    }

    const Testing::BattleCatalogs catalogs;
    Config::PowerLevelConfig config;
    const PowerLevelProvider provider{config, catalogs};
    const Ref<ArmyData> army = MakeArmy(/*heroLevel=*/3, {{"warden", 2}, {"duelist", 4}});
};

}

TEST_F(PowerLevelProviderTest, LevelsGivePoints)
{
    EXPECT_EQ(provider.GetPowerLevel(*army), 63);
    EXPECT_EQ(provider.GetPowerLevel(*MakeArmy(/*heroLevel=*/3, {})), 0) << "A hero alone has no power.";
}

TEST_F(PowerLevelProviderTest, ArtifactTiersGivePoints)
{
    army->Artifacts.Add(New<ArtifactData>("crown", 3)); // Three crowns reach the second tier.
    EXPECT_EQ(provider.GetPowerLevel(*army), 263);

    army->Artifacts.Add(New<ArtifactData>("whetstone", 3));
    EXPECT_EQ(provider.GetPowerLevel(*army), 263)
        << "The whetstone has no effect, because the army has too few blades.";
}

TEST_F(PowerLevelProviderTest, SynergyTiersGivePoints)
{
    const Simulation::SynergySpecification* guard = Simulation::TestArmies().AllSynergies.At("Guard"); // has two tiers
    army->Synergies.List = {{.Id = "Guard", .Synergy = guard, .Tier = -1, .Count = 1}};
    EXPECT_EQ(provider.GetPowerLevel(*army), 63) << "This synergy is not active.";

    army->Synergies.List = {{.Id = "Guard", .Synergy = guard, .Tier = 0, .Count = 2}};
    EXPECT_EQ(provider.GetPowerLevel(*army), 2063) << "The last tier counts as the third, so this is the second.";
}

TEST_F(PowerLevelProviderTest, WinProbabilityComparesPowerLevels)
{
    const Ref<ArmyData> weakArmy = MakeArmy(/*heroLevel=*/1, {{"warden", 2}});
    EXPECT_EQ(provider.GetWinProbability(*army, weakArmy.Get()), 75)
        << "The power level 63 is three times as high as 21.";
    EXPECT_EQ(provider.GetWinProbability(*army, nullptr), 1) << "There is no opponent.";

    const Ref<ArmyData> noChampions = MakeArmy(/*heroLevel=*/1, {});
    EXPECT_EQ(provider.GetWinProbability(*noChampions, noChampions.Get()), 0);
}

TEST_F(PowerLevelProviderTest, RoundsPointsToThousandths)
{
    config.powerIncreaseFactor = 1000;
    config.heroPointValue = 0;
    const std::tuple<const char*, float, int> cases[] = {
        {"a half becomes the even number", 2.0005f, 2000},
        {"a half becomes the even number", 2.0015f, 2002},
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
    config.raritiesWeight = {{"", 1}, {"rare", 10}};

    const Ref<PlayerUserData> player = CreatePlayer("Ann", "1", catalogs.progression);
    player->UnlockedHeroLevels = MakeLevels({3, 0, 1}); // The player does not have the hero with level 0.
    player->UnlockedChampionLevels = nullptr;
    for (const auto& [id, level] : {std::pair("Squire", 2), std::pair("Knight", 4), std::pair("Mage", 4)})
        SetChampionLevel(*player, id, level);
    player->Army = MakeArmy(/*heroLevel=*/2, {{"Squire", 2}});
    player->Onboarding->UnlockedArmySize = 1;

    const float strongest = 300 + 40; // the best hero and the mage, whose levels count ten times
    const float weakest = 100 + 2;
    const float current = 200 + 2;
    const LeagueIntermediateMilestonesList noMilestones({});
    EXPECT_EQ(RarityPowerLevelCalculator(config, catalogs).Calculate(*player, noMilestones),
        (strongest + weakest + current) / 3);
}

TEST(ArmyLevelAdjuster, ChampionsGetThePlayersBestLevels)
{
    // The multiplier is applied to the sum of the first three levels, which is 40. The product, 44.8 or 36.8, is
    // rounded down.
    const std::vector<int> playersLevels = {10, 20, 10, 21};
    const std::tuple<const char*, std::vector<int>, float, std::vector<int>> cases[] = {
        {"the best three", playersLevels, 1, {21, 20, 10}},
        {"44 levels: the weakest champion rises", playersLevels, 1.12f, {21, 20, 14}},
        {"36 levels: the strongest champions fall", playersLevels, 0.92f, {19, 18, 10}},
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
        {"the highest level of a hero", {20, 1}, 15},
        {"no hero to match", {}, 3},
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
    for (int time = 0; time < 2; ++time) // The second time changes nothing.
    {
        DpsEnduranceAdjuster::AdjustPower(config, *weak, *strong, catalogs);
        const auto ratio = [&](const auto& get) { return get(*weak, catalogs) / get(*strong, catalogs); };
        EXPECT_NEAR(ratio(DpsEnduranceAdjuster::GetDps), config.AdjustmentAmount, 0.001f);
        EXPECT_NEAR(ratio(DpsEnduranceAdjuster::GetEndurance), config.AdjustmentAmount, 0.001f);
    }
}

}
