#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsValidator.h"

namespace Tovrask::Bravadon::Logic
{

class ConfigurationsValidatorTest : public SteppedTest
{
protected:
    Config::ChestCatalogEntry chest;
    Config::ChestsCatalog chests;
    Config::CurrencyCatalogEntry gold;
    Config::CurrenciesCatalog currencies;
    Config::RaritiesCatalogEntry common;
    Config::RaritiesCatalog rarities;
    Config::EventsCatalogEntry dungeons;
    Config::EventsCatalog events;
    Config::GuildRoleCatalogEntry soldier, general;
    Config::GuildRolesCatalog roles;
    Config::GameTaskCatalogEntry task, rankedTask;
    Config::GameTasksCatalog tasks;
    Config::RankCatalogEntry mythic;
    Config::RanksCatalog ranks;
    Config::IapCatalogEntry product;
    Config::IapsCatalog products;
    Config::ClassOriginLimitModifierConfig limit;
    Config::TournamentModifierCatalogEntry modifier;
    Config::TournamentModifiersCatalog modifiers;
    Config::Catalogs catalogs;

    ConfigurationsValidatorTest()
    {
        chest.backendId = "chest";
        chests.entries = {&chest};
        gold.backendId = "gold";
        currencies.entries = {&gold};
        common.id = "CommonRarity";
        rarities.entries = {&common};
        dungeons.id = "Dungeons";
        events.entries = {&dungeons};
        soldier.id = "soldier";
        general.id = "general";
        roles.entries = {&soldier, &general};
        task.id = task.backendId = "win";
        rankedTask.id = rankedTask.backendId = "rank";
        rankedTask.requirements = Config::GameTaskRequirements::UnlockedRankedMode;
        tasks.entries = {&task, &rankedTask};
        mythic.rankGroupId = "Mythic";
        ranks.entries = {&mythic};
        product.id = "pack";
        products.entries = {&product};
        modifier.id = "limit";
        modifier.config = &limit;
        modifiers.entries = {&modifier};

        catalogs.ChestsCatalog = &chests;
        catalogs.CurrenciesCatalog = &currencies;
        catalogs.RaritiesCatalog = &rarities;
        catalogs.EventsCatalog = &events;
        catalogs.GuildRolesCatalog = &roles;
        catalogs.GameTasksCatalog = &tasks;
        catalogs.RanksCatalog = &ranks;
        catalogs.IapsCatalog = &products;
        catalogs.TournamentModifiersCatalog = &modifiers;
    }

    std::string Check(std::string_view type, std::string_view json)
    {
        BackendConfigs::CdnItemConfigs configs;
        configs.SetItem(type, json);
        return ConfigurationsValidator::ValidateCdnItemConfigs(configs, catalogs).GetMessage();
    }

    std::string Check(std::string_view initialization)
    {
        const auto config =
            ReadJson<BackendConfigs::BackendInitializationConfig>(initialization, BackendConfigs::BackendJson);
        return ConfigurationsValidator::ValidateBackendInitializationConfig(*config, catalogs).GetMessage();
    }
};

// A valid dungeon with two nodes. The tests replace parts of it with mistakes.
const std::string Dungeon = R"({"eCId": "Dungeons", "aOTR": 7, "gMs": [{"id": "limit", "aCs": 1}], "rHRR": 1,
    "mNORs": -1, "mAOTs": 1,
    "wOARIds": [{"v": "CommonRarity"}, {"v": "CommonRarity"}, {"v": "CommonRarity"}, {"v": "CommonRarity"}],
    "m": {"bs": [{"bId": "b", "sId": "s", "ns": [
        {"nId": "A", "p": {"x": 300, "y": -550}, "iId": "i", "nD": 1, "aSL": 3, "pLA": 1, "eTPs": {}, "nRs": {},
            "tOs": [{"nIt": "B", "pPs": [{"x": 1200}]}]},
        {"nId": "B", "iId": "i", "nD": 0.5, "aSL": 10, "pLA": 1, "eTPs": {}, "nRs": {"cA": 7},
            "dAR": {"rD": "Artifact", "r": 1, "m": 5}}]}]}})";

TEST_F(ConfigurationsValidatorTest, FindsWhatBreaksADungeon)
{
    EXPECT_EQ(Check("BRAVADON_DUNGEONS", Dungeon), "");

    const std::tuple<const char*, const char*, const char*> cases[] = {
        {R"("eCId": "Dungeons", )", "",
            "EventBaseConfig => Event creative Id should never be null.\n"
            "EventBaseConfig => Event creative id is not valid. Id: \n"
            "EventBaseConfig => Event creative Id for dungeons event should always be Dungeons. Id is: \n"},
        {R"("aCs": 1)", R"("aCs": 0)",
            "TournamentModifierConfig => Limit modifier can't have allowed champions less than 1.\n"},
        {R"("aOTR": 7)", R"("aOTR": 8)",
            "BattleRewardConfig => Last node (7) should have the same reward amount defined as the event token reward "
            "(8).\n"},
        {R"("x": 300)", R"("x": 301)", "DungeonNodeConfig => Node A from block b is outside available area\n"},
        {R"("nD": 0.5)", R"("nD": 0)",
            "DungeonNodeConfig => Node B from block b has a non-valid node Damage, it should be between 0 and 1, and "
            "current value is 0\n"},
        {R"("r": 1, "m": 5)", R"("m": 5)",
            "BattleRewardConfig => Node B from block b has wrong artifact reward weights. There should never be just "
            "Mythic reward since we can't guarantee to generate so many mythic artifact rewards.\n"},
        {R"("nId": "B")", R"("nId": "B", "tOs": [{"nIt": "A"}])",
            "DungeonBlockConfig => Block with id b has no nodes without transitions, is this a circle?, one node needs "
            "to have no transitions\n"
            "DungeonBlockConfig => block with id b has no nodes, without transitions going in! It's a circle!\n"},
        {R"("ns": [)", R"("ns": [null, )", "ConfigurationsValidator => NullReferenceException"},
    };
    for (const auto& [good, bad, message] : cases)
    {
        std::string dungeon = Dungeon;
        dungeon.replace(dungeon.find(good), std::string_view(good).size(), bad);
        EXPECT_TRUE(Check("BRAVADON_DUNGEONS", dungeon).starts_with(message))
            << Check("BRAVADON_DUNGEONS", dungeon) << "instead of\n"
            << message;
    }
}

TEST_F(ConfigurationsValidatorTest, FindsFaultsOfTables)
{
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"SEASON_REWARDS", R"({"rRs": [{"rGId": "Mythic", "rs": [{"t": "chest", "id": "chest", "nA": 1}]}],
            "pRs": [{"lEP": 3, "rs": [{"t": "chest", "id": "chest", "nA": 1}]},
                {"lEP": 3, "rs": [{"t": "chest", "id": "", "nA": 0}]}]})",
            "RankedSeasonRewardsConfig => Position rewards must be in ascending order.\n"
            "BackendReward => Id should never be null or empty if the filter is Exact.\n"
            "BackendReward => Id () is not valid for reward type: Chest.\n"
            "RewardAmountConfig => Min amount should never be less than 1.\n"},
        {"GUILD_SEASON_REWARDS", R"({"wPRs": [{}], "sPRs": [{"pRS": [{"lEP": 1, "rs": [{"t": "hero"}]}]}]})",
            "GuildsSeasonRewardsConfig => Reward tier group id should be defined.\n"
            "GuildsSeasonRewardsConfig => Reward tier group should be one from the catalogs.\n"
            "RewardAmountConfig => Reward should be either chest or currency. Check if definition changed.\n"},
        {"BRAVADON_SPECIAL_OFFERS", R"({"o": [{"i": "a", "c": "c", "ti": {"en": "A"}, "p": [
            {"i": "pack", "re": [{"f": "random"}]}, {"i": "pack", "re": [{"f": "random", "id": "x"}]}]}]})",
            "SpecialOfferConfig => Starter pack offer should only have 1 pack.\n"
            "SpecialOfferPackConfig => Packs should have unique iap ids (pack).\n"
            "BackendReward => Id should always be null or empty if the filter is Random.\n"},
        {"BRAVADON_QUESTS", R"({"s": [{"i": "win"}, {"i": "rank"}], "da": [[{"i": "win"}]], "we": [[{"i": "win"}]]})",
            "ValidateStartingQuests => Starting quest rank at index 1 has requirements, this is not allowed!\n"
            "IsGameTaskValid => Value must be greater than 0\n"},
        {"BRAVADON_QUESTS", R"({"we": [[{"i": "fly", "a": 1}]]})",
            "QuestConfigurationsValidator => Daily quest with id fly is not found in catalog:\n"
            " ArgumentException: GameTaskCatalogEntry with backendId fly not found: "
            "GameTaskCatalogEntry with backendId fly not found\n"},
        {"BRAVADON_LEAGUE_INTERMEDIATE_REWARDS", R"([{"lId": "C", "minPP": 150, "maxPP": 300, "iRs": [
                {"r": {"id": "gold"}, "a": 1, "pA": 200, "nV": 0.5}, {"r": {"id": "gold"}, "a": 1, "pA": 302, "nV": 0.3}]},
            {"lId": "A", "maxPP": 100}, {"lId": "B", "minPP": 100, "maxPP": 200}])",
            "milestone => Milestone C should have higher prestige points than B.\n"
            "currentReward => Reward gold from milestone C  is outside league prestige limit.\n"
            "wrongNormalizedEntry => Reward gold from milestone C should have higher prestige points than gold from "
            "milestone C.\n"
            "previousReward => Reward gold from milestone C normalized value should be higher than gold from milestone "
            "C.\n"},
    };
    for (const auto& [type, json, message] : cases)
        EXPECT_EQ(Check(type, json), message) << type;
}

TEST_F(ConfigurationsValidatorTest, FindsFaultsOfTheFirstAnswer)
{
    const std::tuple<const char*, const char*> cases[] = {
        {"{}", ""},
        {R"({"sD": {"gD": {"gRs": {"soldier": [], "king": []}}}})",
            "SocialDataBackendConfig => Role id: king is invalid and is not supported on client.\n"
            "SocialDataBackendConfig => Permissions config for role id: general is missing.\n"},
        {R"({"cTk": {"dCC": {"dCUid": "d", "sD": 1000, "eD": 2000}, "tS": {"sD": 1000, "cMI": {"pRs": [{}]}}}})",
            "ConfigTkBackendConfig => Dungeon cycle config should never have end date (01/01/1970 00:00:02) after "
            "token "
            "shop end date().\n"},
        {R"({"cTk": {}})", "DungeonCycleConfig => Check if it's ok that dungeon cycle config is null\n"
                           "TokenShopBackendConfig => Token shop mystery items rewards cannot be empty/null!\n"},
    };
    for (const auto& [config, message] : cases)
        EXPECT_EQ(Check(config), message) << config;
}

}
