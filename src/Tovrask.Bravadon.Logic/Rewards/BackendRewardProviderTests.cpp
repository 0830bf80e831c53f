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
    Config::OriginsCatalogEntry forest, desert;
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
        desert.backendId = "desert";
        origins.entries = {&forest, &desert};
        gold.id = "Gold";
        gold.backendId = "gold";
        currencies.entries = {&gold};
        chest.id = "Chest";
        chest.backendId = "chest";
        chests.entries = {&chest};
        AddChampion(knight, "knight", common, forest);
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
        const auto row = ReadJson<BackendConfigs::BackendReward>(reward);
        std::set<std::string> drawn;
        for (int i = 0; i < 100; i++)
            if (const auto* entry = provider.TryGetReward(*row))
                drawn.insert(entry->id);

        std::string all;
        for (const std::string& id : drawn)
            all += id + " ";
        return all;
    }
};

TEST_F(BackendRewardProviderTest, DrawsFromAllThatTheFilterAllows)
{
    const std::tuple<const char*, const char*> cases[] = {
        {R"({"t": "currency", "f": "exact", "id": "gold"})", "Gold "},
        {R"({"t": "chest", "f": "random"})", "Chest "},
        {R"({"t": "chest", "f": "exact", "id": "none"})", ""},
        {R"({"t": "champion", "f": "exact", "id": "ghost"})", "ghost "},
        {R"({"t": "champion", "f": "random"})", "ghost knight ranger "},
        {R"({"t": "champion", "f": "random_unlocked"})", "knight ranger "},
        {R"({"t": "champion", "f": "random_rarity", "id": "rare"})", "ghost ranger "},
        {R"({"t": "champion", "f": "random_unlocked_rarity", "id": "rare"})", "ranger "},
        {R"({"t": "champion", "f": "random_unlocked_origin", "id": "forest"})", "knight ranger "},
        {R"({"t": "champion", "f": "random_unlocked_origin", "id": "desert"})", "knight ranger "},
        {R"({"t": "champion", "f": "random_unlocked_origin", "id": "none"})", "knight ranger "},
    };
    for (const auto& [reward, drawn] : cases)
        EXPECT_EQ(Draw(reward), drawn) << reward;

    provider.ChampionsPredicate = [](const auto& champion) { return champion.id == "ghost"; };
    EXPECT_EQ(Draw(R"({"t": "champion", "f": "random"})"), "ghost ");
    EXPECT_EQ(Draw(R"({"t": "champion", "f": "random_unlocked"})"), "");
    EXPECT_THROW(Draw(R"({"t": "currency", "f": "random_unlocked"})"), ArgumentOutOfRangeException);
    EXPECT_THROW(Draw(R"({"t": "unlockable"})"), NotSupportedException);

    player.League->UnlockedLeagues.Clear();
    EXPECT_FALSE(provider.IsRewardableChampion(knight));
}

TEST_F(BackendRewardProviderTest, LeaguesListTheirMilestones)
{
    const LeagueIntermediateMilestonesList leagues(
        ReadJson<List<Ref<BackendConfigs::LeagueIntermediateMilestones>>>(R"([
            {"lId": "first", "minPP": 0, "maxPP": 99},
            {"lId": "second", "minPP": 100, "maxPP": 199, "iRs": [
                {"r": {"t": "currency", "f": "random"}, "a": 5, "pA": 120},
                {"r": {"t": "champion", "id": "knight"}, "pA": 130},
                {"r": {"t": "unlockable", "id": "guilds"}, "a": 1, "pA": 150}]},
            {"lId": "third", "minPP": 200, "maxPP": 300, "iRs": [
                {"r": {"t": "unlockable", "id": "guilds"}, "pA": 250}]}])"));

    const auto rewards = leagues.GetIntermediateRewardsById("second", provider);
    ASSERT_EQ(rewards.size(), 3u);
    EXPECT_EQ(rewards[0].RewardId, "Gold");
    EXPECT_EQ(rewards[0].RewardType, Data::LeaguesMapMilestoneType::Currency);
    EXPECT_EQ(rewards[0].LeagueMapData.PrestigeAmountToUnlock, 100);
    EXPECT_EQ(leagues.GetAllIntermediateRewards(provider).size(), 4u);
    EXPECT_EQ(leagues.GetAllCharactersMilestones(provider)[0].RewardId, "knight");
    EXPECT_EQ(leagues.GetAllUnlockables().size(), 2u);
    EXPECT_EQ(leagues.GetAllUnlockablesById("first").size(), 0u);

    EXPECT_TRUE(leagues.IsMilestoneReached(150, {"second"}, "guilds"));
    EXPECT_FALSE(leagues.IsMilestoneReached(149, {"second"}, "guilds"));
    EXPECT_FALSE(leagues.IsMilestoneReached(249, {"third"}, "guilds"));
    EXPECT_EQ(leagues.FindPointsRequiredById("guilds"), 150);
    EXPECT_EQ(leagues.FindPointsRequiredById("none"), -1);

    player.League->ActiveLeagueId = "second";
    EXPECT_EQ(leagues.GetCurrentProgressionRange(player), std::pair(100, 200));
    EXPECT_EQ(leagues.GetMaxPrestigePointsAmount(), 300);
    EXPECT_THROW(leagues.GetLeaguePrestigeRange("none"), ArgumentException);
}

TEST_F(BackendRewardProviderTest, BattlePassesBecomeThePlayers)
{
    const auto read = [](const char* text) { return ReadJson<List<Ref<BackendConfigs::BattlePassValues>>>(text); };
    const BattlePassConfigs passes(read(R"([
        {"ba": "spring", "a": 100, "t": [
            {"f": {"r": {"t": "champion", "id": "knight"}, "a": 3}},
            {"f": {"r": {"t": "chest", "id": "chest"}, "a": 1}, "p": {"r": {"t": "currency", "id": "gold"}, "a": 50}}]},
        {"ba": "backwards", "s": 2000, "e": 1000}])"));

    const auto pass = passes.GetBattlePassById("spring", provider);
    EXPECT_EQ(pass->AmountPerRank, 100);
    EXPECT_EQ(As<Data::ChampionBattlePassRewardData>(pass->FreeRewards[0])->Champion, &knight);
    EXPECT_EQ(pass->FreeRewards[0]->Amount(), 3);
    EXPECT_EQ(pass->FreeRewards[1]->Id(), "Chest");
    EXPECT_EQ(pass->PremiumRewards[0], nullptr);
    EXPECT_EQ(pass->PremiumRewards[1]->Amount(), 50);
    EXPECT_EQ(passes.GetBattlePassById("none", provider), nullptr);
    EXPECT_EQ(passes.GetAllBattlePassDatas(provider).size(), 1u);
    EXPECT_THROW(BattlePassConfigs(read(R"([{"ba": "a"}, {"ba": "a"}])")), ArgumentException);
}

TEST_F(BackendRewardProviderTest, TheLastHoursOfABattlePassHelpThoseBehind)
{
    const auto config = ReadJson<BackendConfigs::BattlePassCatchUpConfig>(R"({
        "d": 48, "mCs": [{"minT": 0, "maxT": 5, "m": 2}, {"minT": 5, "maxT": 10, "m": 1.5}],
        "gTC": {"i": "win", "minT": 1, "maxT": 3}})");
    player.BattlePass = New<Data::BattlePassData>();
    player.BattlePass->AmountPerRank = 100;
    player.BattlePass->FreeRewards.Resize(30);
    player.Currencies["Gold"] = New<Data::CurrencyValueData>();

    const std::tuple<double, int, float, bool> cases[] = {
        {48.1, 1, 1, false}, // hours before the end, tier, multiplier, whether there is a quest
        {48, 1, 2, true},
        {0, 2, 2, true},
        {1, 3, 2, false},
        {1, 5, 1.5f, false},
        {1, 10, 1, false},
        {-0.1, 1, 1, false},
    };
    for (const auto& [hours, tier, multiplier, hasQuest] : cases)
    {
        player.BattlePass->EndTime = DateTime::UtcNow().AddHours(hours);
        player.Currencies["Gold"]->Balance = tier * 100;
        EXPECT_EQ(GetQuestPointsMultiplier(config.Get(), player.BattlePass.Get(), tier), multiplier) << hours << tier;
        EXPECT_EQ(GetCatchUpQuest(config.Get(), player, gold) != nullptr, hasQuest) << hours << tier;
    }
    EXPECT_EQ(GetQuestPointsMultiplier(nullptr, player.BattlePass.Get(), 1), 1);
}

}
