#include "Tovrask.Bravadon.Logic/Rewards/BackendRewardProvider.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BattlePass/BattlePassCatchUpConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassCatchUp.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassConfigs.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

namespace Tovrask::Bravadon::Logic
{

// The knight and the ranger are unlocked, the ghost is not.
class BackendRewardProviderTest : public SteppedTest
{
protected:
    Config::LeagueCatalogEntry league;
    Config::RaritiesCatalogEntry common, rare;
    Config::OriginsCatalogEntry forest, mountain, desert;
    Config::CurrencyCatalogEntry gold;
    Config::ChestCatalogEntry chest;
    Config::ChampionCatalogEntry knight, ranger, ghost;
    Config::RaritiesCatalog rarities;
    Config::OriginsCatalog origins;
    Config::CurrenciesCatalog currencies;
    Config::ChestsCatalog chests;
    Config::ChampionsCatalog champions;
    Config::Catalogs catalogs;
    Data::PlayerUserData player;
    BackendRewardProvider provider{player, catalogs};

    BackendRewardProviderTest()
    {
        catalogs.ChampionsCatalog = &champions;
        catalogs.CurrenciesCatalog = &currencies;
        catalogs.ChestsCatalog = &chests;
        catalogs.OriginsCatalog = &origins;
        catalogs.RaritiesCatalog = &rarities;
        league.id = "first";
        common.backendId = "common";
        rare.backendId = "rare";
        rarities.entries = {&common, &rare};
        forest.backendId = "forest";
        mountain.backendId = "mountain";
        desert.backendId = "desert";
        origins.entries = {&forest, &mountain, &desert};
        gold.id = "Gold";
        gold.backendId = "gold";
        currencies.entries = {&gold};
        chest.id = "Chest";
        chest.backendId = "chest";
        chests.entries = {&chest};
        AddChampion(knight, "knight", common, mountain);
        AddChampion(ranger, "ranger", rare, forest);
        AddChampion(ghost, "ghost", rare, desert);

        player.League = New<Data::LeagueData>();
        player.League->UnlockedLeagues = {"first"};
        for (const char* id : {"knight", "ranger"})
            player.UnlockedChampionLevels[id] = New<Data::CharacterLevelData>();
    }

    void AddChampion(Config::ChampionCatalogEntry& champion, const char* id, const Config::RaritiesCatalogEntry& rarity,
        const Config::OriginsCatalogEntry& origin)
    {
        champion.id = champion.backendId = id;
        champion.rarity = &rarity;
        champion.origin = &origin;
        champion.unlockLeague = &league;
        champion.upgradeCurrency = &gold;
        champions.entries.push_back(&champion);
    }

    // Returns the ids of all entries that can be drawn, in alphabetical order.
    std::string Draw(const std::string& reward)
    {
        const auto row = ReadJson<BackendConfigs::BackendReward>(reward, {.memberNames = true});
        std::set<std::string> drawn;
        for (int i = 0; i < 100; i++)
            if (const auto* entry = provider.TryGetReward(*row))
                drawn.insert(entry->id);

        std::string all;
        for (const std::string& id : drawn)
            all += (all.empty() ? "" : ", ") + id;
        return all;
    }
};

TEST_F(BackendRewardProviderTest, DrawsFromAllEntriesThatPassTheFilter)
{
    // The knight is common and comes from the mountain. The ranger is rare and comes from the forest. The ghost is
    // rare, comes from the desert, and is locked.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"a currency", R"({"Type": "currency", "Filter": "exact", "Id": "gold"})", "Gold"},
        {"any chest", R"({"Type": "chest", "Filter": "random"})", "Chest"},
        {"an unknown chest", R"({"Type": "chest", "Filter": "exact", "Id": "unknown"})", ""},
        {"a locked champion", R"({"Type": "champion", "Filter": "exact", "Id": "ghost"})", "ghost"},
        {"any champion", R"({"Type": "champion", "Filter": "random"})", "ghost, knight, ranger"},
        {"any unlocked champion", R"({"Type": "champion", "Filter": "random_unlocked"})", "knight, ranger"},
        {"any rare champion", R"({"Type": "champion", "Filter": "random_rarity", "Id": "rare"})", "ghost, ranger"},
        {"any unlocked rare champion", R"({"Type": "champion", "Filter": "random_unlocked_rarity", "Id": "rare"})",
            "ranger"},
        {"any unlocked champion of the forest",
            R"({"Type": "champion", "Filter": "random_unlocked_origin", "Id": "forest"})", "ranger"},
        {"all champions of the desert are locked, so any unlocked champion",
            R"({"Type": "champion", "Filter": "random_unlocked_origin", "Id": "desert"})", "knight, ranger"},
        {"an unknown origin, so any unlocked champion",
            R"({"Type": "champion", "Filter": "random_unlocked_origin", "Id": "unknown"})", "knight, ranger"},
    };
    for (const auto& [name, reward, drawn] : cases)
        EXPECT_EQ(Draw(reward), drawn) << name;
}

TEST_F(BackendRewardProviderTest, ThePredicateExcludesChampions)
{
    provider.ChampionsPredicate = [](const auto& champion) { return champion.id == "ghost"; };
    EXPECT_EQ(Draw(R"({"Type": "champion", "Filter": "random"})"), "ghost");
    EXPECT_EQ(Draw(R"({"Type": "champion", "Filter": "random_unlocked"})"), "") << "The ghost is locked.";
}

TEST_F(BackendRewardProviderTest, RejectsImpossibleRewards)
{
    EXPECT_THROW(Draw(R"({"Type": "currency", "Filter": "random_unlocked"})"), ArgumentOutOfRangeException)
        << "Currencies are never locked.";
    EXPECT_THROW(Draw(R"({"Type": "unlockable"})"), NotSupportedException) << "Only leagues give unlockables.";
}

TEST_F(BackendRewardProviderTest, ChampionsNeedTheirLeague)
{
    EXPECT_TRUE(provider.IsRewardableChampion(knight));
    player.League->UnlockedLeagues.Clear();
    EXPECT_FALSE(provider.IsRewardableChampion(knight)) << "The league of the knight is locked.";
}

class LeagueMilestonesTest : public BackendRewardProviderTest
{
protected:
    static LeagueIntermediateMilestonesList Read(const char* json)
    {
        return LeagueIntermediateMilestonesList(
            ReadJson<List<Ref<BackendConfigs::LeagueIntermediateMilestones>>>(json, {.memberNames = true}));
    }

    using Ids = std::vector<std::string>;

    static Ids IdsOf(const LeagueIntermediateMilestonesList::Rewards& rewards)
    {
        Ids ids;
        for (const Data::LeagueIntermediateRewardData& reward : rewards)
            ids.push_back(reward.RewardId);
        return ids;
    }
};

TEST_F(LeagueMilestonesTest, ListsTheRewardsOfALeague)
{
    const LeagueIntermediateMilestonesList leagues = Read(R"([
        {"Id": "first", "IntermediateRewards": [{"Reward": {"Type": "chest", "Id": "chest"}}]},
        {"Id": "second", "MinimumPrestigePoints": 100, "IntermediateRewards": [
            {"Reward": {"Type": "currency", "Id": "gold"}},
            {"Reward": {"Type": "champion", "Id": "knight"}},
            {"Reward": {"Type": "unlockable", "Id": "guilds"}}]}])");
    const auto rewards = leagues.GetIntermediateRewardsById("second", provider);
    ASSERT_EQ(IdsOf(rewards), (Ids{"Gold", "knight", "guilds"}));
    EXPECT_EQ(rewards[0].RewardType, Data::LeaguesMapMilestoneType::Currency);
    EXPECT_EQ(rewards[1].RewardType, Data::LeaguesMapMilestoneType::CardUnlock);
    EXPECT_EQ(rewards[2].RewardType, Data::LeaguesMapMilestoneType::Unlockable);
    EXPECT_EQ(rewards[0].LeagueMapData.PrestigeAmountToUnlock, 100) << "The league begins at 100 points.";
}

TEST_F(LeagueMilestonesTest, ListsRewardsByKind)
{
    const LeagueIntermediateMilestonesList leagues = Read(R"([
        {"Id": "first"},
        {"Id": "second", "IntermediateRewards": [
            {"Reward": {"Type": "currency", "Filter": "random"}},
            {"Reward": {"Type": "champion", "Id": "knight"}},
            {"Reward": {"Type": "unlockable", "Id": "guilds"}}]},
        {"Id": "third", "IntermediateRewards": [{"Reward": {"Type": "unlockable", "Id": "guilds"}}]}])");
    EXPECT_EQ(IdsOf(leagues.GetAllIntermediateRewards(provider)), (Ids{"Gold", "knight", "guilds", "guilds"}));
    EXPECT_EQ(IdsOf(leagues.GetAllCharactersMilestones(provider)), Ids{"knight"});
    EXPECT_EQ(IdsOf(leagues.GetAllUnlockables()), (Ids{"guilds", "guilds"}));
    EXPECT_EQ(IdsOf(leagues.GetAllUnlockablesById("first")), Ids{});
    EXPECT_EQ(IdsOf(leagues.GetAllUnlockablesById("third")), Ids{"guilds"});
}

// The second league unlocks the guilds at 150 points, and the third league at 250 points.
static constexpr const char* GuildsInTwoLeagues = R"([
    {"Id": "second", "IntermediateRewards": [
        {"Reward": {"Type": "unlockable", "Id": "guilds"}, "ProgressionAmount": 150}]},
    {"Id": "third", "IntermediateRewards": [
        {"Reward": {"Type": "unlockable", "Id": "guilds"}, "ProgressionAmount": 250}]}])";

TEST_F(LeagueMilestonesTest, UnlockablesNeedPointsAndALeague)
{
    const LeagueIntermediateMilestonesList leagues = Read(GuildsInTwoLeagues);
    EXPECT_TRUE(leagues.IsMilestoneReached(150, {"second"}, "guilds"));
    EXPECT_FALSE(leagues.IsMilestoneReached(149, {"second"}, "guilds"));
    EXPECT_FALSE(leagues.IsMilestoneReached(249, {"third"}, "guilds")) << "The third league requires 250 points.";
}

TEST_F(LeagueMilestonesTest, FindsThePointsForAnUnlockable)
{
    const LeagueIntermediateMilestonesList leagues = Read(GuildsInTwoLeagues);
    EXPECT_EQ(leagues.FindPointsRequiredById("guilds"), 150) << "The first league that has the guilds counts.";
    EXPECT_EQ(leagues.FindPointsRequiredById("unknown"), -1);
}

TEST_F(LeagueMilestonesTest, LeaguesHaveARangeOfPoints)
{
    const LeagueIntermediateMilestonesList leagues = Read(R"([
        {"Id": "second", "MinimumPrestigePoints": 100, "MaximumPrestigePoints": 199},
        {"Id": "third", "MinimumPrestigePoints": 200, "MaximumPrestigePoints": 300}])");
    EXPECT_EQ(leagues.GetLeaguePrestigeRange("second"), std::pair(100, 199));
    EXPECT_EQ(leagues.GetLeaguePrestigeRange("third"), std::pair(200, 300));

    player.League->ActiveLeagueId = "second";
    EXPECT_EQ(leagues.GetCurrentProgressionRange(player), std::pair(100, 200)) << "The third league begins at 200.";
}

TEST_F(LeagueMilestonesTest, AnUnknownLeagueHasNoRangeOfPoints)
{
    const LeagueIntermediateMilestonesList leagues = Read(R"([{"Id": "second"}])");
    EXPECT_THROW(leagues.GetLeaguePrestigeRange("unknown"), ArgumentException);
}

TEST_F(LeagueMilestonesTest, FindsTheHighestPointsOfAllLeagues)
{
    const LeagueIntermediateMilestonesList leagues = Read(R"([
        {"Id": "second", "MaximumPrestigePoints": 199},
        {"Id": "third", "MaximumPrestigePoints": 300}])");
    EXPECT_EQ(leagues.GetMaxPrestigePointsAmount(), 300);
}

class BattlePassConfigsTest : public BackendRewardProviderTest
{
protected:
    static BattlePassConfigs Read(const char* json)
    {
        return BattlePassConfigs(ReadJson<List<Ref<BackendConfigs::BattlePassValues>>>(json, {.memberNames = true}));
    }
};

TEST_F(BattlePassConfigsTest, FindsTheRewardsInTheCatalogs)
{
    const BattlePassConfigs passes = Read(R"([{"Id": "spring", "AmountPerRank": 100, "TierRewards": [
        {"FreeReward": {"Reward": {"Type": "champion", "Id": "knight"}, "Amount": 3}},
        {"FreeReward": {"Reward": {"Type": "chest", "Id": "chest"}, "Amount": 1},
            "PremiumReward": {"Reward": {"Type": "currency", "Id": "gold"}, "Amount": 50}}]}])");
    const auto pass = passes.GetBattlePassById("spring", provider);
    EXPECT_EQ(pass->AmountPerRank, 100);
    EXPECT_EQ(As<Data::ChampionBattlePassRewardData>(pass->FreeRewards[0])->Champion, &knight);
    EXPECT_EQ(pass->FreeRewards[0]->Amount(), 3);
    EXPECT_EQ(pass->FreeRewards[1]->Id(), "Chest");
    EXPECT_EQ(pass->PremiumRewards[0], nullptr) << "The first tier has no premium reward.";
    EXPECT_EQ(pass->PremiumRewards[1]->Amount(), 50);
}

TEST_F(BattlePassConfigsTest, AnUnknownPassIsNull)
{
    const BattlePassConfigs passes = Read(R"([{"Id": "spring"}])");
    EXPECT_EQ(passes.GetBattlePassById("unknown", provider), nullptr);
}

TEST_F(BattlePassConfigsTest, LeavesOutInvalidPasses)
{
    const BattlePassConfigs passes =
        Read(R"([{"Id": "spring"}, {"Id": "endsBeforeItsStart", "StartTime": 2000, "EndTime": 1000}])");
    const auto valid = passes.GetAllBattlePassDatas(provider);
    ASSERT_EQ(valid.size(), 1u);
    EXPECT_EQ(valid[0]->Id, "spring");
}

TEST_F(BattlePassConfigsTest, RejectsRepeatedIds)
{
    EXPECT_THROW(Read(R"([{"Id": "spring"}, {"Id": "spring"}])"), ArgumentException);
}

using BattlePassCatchUpTest = BackendRewardProviderTest;

TEST_F(BattlePassCatchUpTest, HelpsInTheLastHours)
{
    // The help begins 48 hours before the end. MaxTier is the first tier that gets no help.
    const auto config = ReadJson<BackendConfigs::BattlePassCatchUpConfig>(R"({
        "Duration": 48,
        "MultiplierConfigs": [
            {"MinTier": 0, "MaxTier": 5, "Multiplier": 2}, {"MinTier": 5, "MaxTier": 10, "Multiplier": 1.5}],
        "GameTaskConfig": {"Id": "win", "MinTier": 1, "MaxTier": 3}})",
        {.memberNames = true});
    player.BattlePass = New<Data::BattlePassData>();
    player.BattlePass->AmountPerRank = 100;
    player.BattlePass->FreeRewards.Resize(30);                  // The pass has 30 tiers.
    player.Currencies["Gold"] = New<Data::CurrencyValueData>(); // the points for the battle pass

    struct Case
    {
        const char* name;
        double hoursLeft;
        int tier;
        float multiplier;
        bool hasQuest;
    };
    const Case cases[] = {
        {"more than 48 hours left", 48.1, 1, 1, false},
        {"48 hours left", 48, 1, 2, true},
        {"the last moment", 0, 2, 2, true},
        {"too far for the quest", 1, 3, 2, false},
        {"a lower multiplier", 1, 5, 1.5f, false},
        {"too far for help", 1, 10, 1, false},
        {"after the end", -0.1, 1, 1, false},
    };
    for (const auto& [name, hoursLeft, tier, multiplier, hasQuest] : cases)
    {
        player.BattlePass->EndTime = DateTime::UtcNow().AddHours(hoursLeft);
        player.Currencies["Gold"]->Balance = tier * player.BattlePass->AmountPerRank;
        EXPECT_EQ(GetQuestPointsMultiplier(config.Get(), player.BattlePass.Get(), tier), multiplier) << name;
        EXPECT_EQ(GetCatchUpQuest(config.Get(), player, gold) != nullptr, hasQuest) << name;
    }
}

TEST_F(BattlePassCatchUpTest, NeedsAConfiguration)
{
    player.BattlePass = New<Data::BattlePassData>();
    player.BattlePass->EndTime = DateTime::UtcNow().AddHours(1);
    EXPECT_EQ(GetQuestPointsMultiplier(/*config=*/nullptr, player.BattlePass.Get(), /*battlePassTier=*/1), 1);
}

}
