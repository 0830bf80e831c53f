#include "Base/Json.h"
#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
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

const JsonFormat FullNames{.memberNames = true, .refuseUnknown = true};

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

    static std::string Replace(std::string text, std::string_view part, const char* replacement)
    {
        return text.replace(text.find(part), part.size(), replacement);
    }

    // Returns messages about the mistakes in the tables.
    std::string CheckTables(std::string_view json) const
    {
        const auto tables = ReadJson<BackendConfigs::CdnItemConfigs>(json, FullNames);
        return ConfigurationsValidator::ValidateCdnItemConfigs(*tables, catalogs).GetMessage();
    }

    // Returns messages about the mistakes in these position rewards of a guild season.
    std::string CheckGuildRewards(const std::string& rewards) const
    {
        return CheckTables(R"({"GuildsSeasonRewardsConfig": {
            "WeeklyPositionRewards": [{}], "SeasonPositionRewards": [{"PositionRewards": [)" +
                           rewards + "]}]}}");
    }

    std::string CheckInitialization(std::string_view json) const
    {
        const auto config = ReadJson<BackendConfigs::BackendInitializationConfig>(json, FullNames);
        return ConfigurationsValidator::ValidateBackendInitializationConfig(*config, catalogs).GetMessage();
    }
};

// A valid dungeon with two nodes. The test replaces parts of it with mistakes.
const std::string Dungeon = R"({"DungeonEventConfig": {
    "EventCreativeId": "Dungeons",
    "AmountOfTokenReward": 7,
    "GlobalModifiers": [{"Id": "limit", "AllowedChampions": 1}],
    "MaxNumberOfRevives": -1,
    "ReviveHealthRestoreRatio": 1,
    "MaxAmountOfTokens": 1,
    "WeightedOpponentArtifactRarityIds": [
        {"Value": "CommonRarity"}, {"Value": "CommonRarity"}, {"Value": "CommonRarity"}, {"Value": "CommonRarity"}],
    "Map": {"Blocks": [{"BlockId": "b", "StageId": "s", "Nodes": [
        {"NodeId": "A", "Position": {"X": 300, "Y": -550}, "IslandId": "i", "NodeDamage": 1, "ArmySizeLimit": 3,
            "PowerLevelAdjustment": 1, "EventTournamentParameters": {}, "NodeRewards": {},
            "TransitionOuts": [{"NodeIdTo": "B", "PathPoints": [{"X": 1200}]}]},
        {"NodeId": "B", "IslandId": "i", "NodeDamage": 0.5, "ArmySizeLimit": 10,
            "PowerLevelAdjustment": 1, "EventTournamentParameters": {}, "NodeRewards": {"CurrencyAmount": 7},
            "DefaultArtifactReward": {"Reward": "Artifact", "Rare": 1, "Mythic": 5}}]}]}}})";

TEST_F(ConfigurationsValidatorTest, FindsMistakesInADungeon)
{
    EXPECT_EQ(CheckTables(Dungeon), "") << "This dungeon has no mistakes.";

    struct Case
    {
        const char* correct; // a part of the dungeon
        const char* mistake; // replaces this part
        std::string message; // the first messages; more messages can follow
    };
    const Case cases[] = {
        {R"("EventCreativeId": "Dungeons",)", "",
            "EventBaseConfig => Event creative Id should never be null.\n"
            "EventBaseConfig => Event creative id is not valid. Id: \n"
            "EventBaseConfig => Event creative Id for dungeons event should always be Dungeons. Id is: \n"},
        {R"("AllowedChampions": 1)", R"("AllowedChampions": 0)",
            "TournamentModifierConfig => Limit modifier can't have allowed champions less than 1.\n"},
        {R"("AmountOfTokenReward": 7)", R"("AmountOfTokenReward": 8)",
            "BattleRewardConfig => Last node (7) should have the same reward amount defined as the event token reward "
            "(8).\n"},
        {R"("X": 300)", R"("X": 301)", "DungeonNodeConfig => Node A from block b is outside available area\n"},
        {R"("NodeDamage": 0.5)", R"("NodeDamage": 0)",
            "DungeonNodeConfig => Node B from block b has a non-valid node Damage, it should be between 0 and 1, and "
            "current value is 0\n"},
        {R"("Rare": 1, "Mythic": 5)", R"("Mythic": 5)",
            "BattleRewardConfig => Node B from block b has wrong artifact reward weights. There should never be just "
            "Mythic reward since we can't guarantee to generate so many mythic artifact rewards.\n"},
        {R"("NodeId": "B")", R"("NodeId": "B", "TransitionOuts": [{"NodeIdTo": "A"}])",
            "DungeonBlockConfig => Block with id b has no nodes without transitions, is this a circle?, one node needs "
            "to have no transitions\n"
            "DungeonBlockConfig => block with id b has no nodes, without transitions going in! It's a circle!\n"},
        {R"("Nodes": [)", R"("Nodes": [null, )", "ConfigurationsValidator => NullReferenceException"},
    };
    for (const auto& [correct, mistake, message] : cases)
        EXPECT_EQ(CheckTables(Replace(Dungeon, correct, mistake)).substr(0, message.size()), message);
}

TEST_F(ConfigurationsValidatorTest, FindsMistakesInRankedRewards)
{
    // The two position rewards end at the same position. The chest of the second reward has neither an id nor an
    // amount. The missing id causes two messages.
    EXPECT_EQ(CheckTables(R"({"RankedSeasonRewardsConfig": {
        "RankRewards": [{"RankGroupId": "Mythic", "Rewards": [{"Type": "Chest", "Id": "chest", "MinAmount": 1}]}],
        "PositionRewards": [
            {"LastEligiblePosition": 3, "Rewards": [{"Type": "Chest", "Id": "chest", "MinAmount": 1}]},
            {"LastEligiblePosition": 3, "Rewards": [{"Type": "Chest", "Id": "", "MinAmount": 0}]}]}})"),
        "RankedSeasonRewardsConfig => Position rewards must be in ascending order.\n"
        "BackendReward => Id should never be null or empty if the filter is Exact.\n"
        "BackendReward => Id () is not valid for reward type: Chest.\n"
        "RewardAmountConfig => Min amount should never be less than 1.\n");
}

TEST_F(ConfigurationsValidatorTest, FindsMistakesInGuildRewards)
{
    EXPECT_EQ(CheckGuildRewards(R"({"LastEligiblePosition": 1, "RewardTierGroupId": "Mythic", "Rewards": [
        {"Type": "Chest", "Id": "chest", "MinAmount": 1}]})"),
        "")
        << "This reward has no mistakes.";

    EXPECT_EQ(CheckGuildRewards(R"({"LastEligiblePosition": 1, "Rewards": [
        {"Type": "Chest", "Id": "chest", "MinAmount": 1}]})"),
        "GuildsSeasonRewardsConfig => Reward tier group id should be defined.\n"
        "GuildsSeasonRewardsConfig => Reward tier group should be one from the catalogs.\n");

    EXPECT_EQ(CheckGuildRewards(R"({"LastEligiblePosition": 1, "RewardTierGroupId": "Mythic", "Rewards": [
        {"Type": "Hero"}]})"),
        "RewardAmountConfig => Reward should be either chest or currency. Check if definition changed.\n");
}

TEST_F(ConfigurationsValidatorTest, FindsMistakesInSpecialOffers)
{
    EXPECT_EQ(CheckTables(R"({"SpecialOffersConfig": {"Offers": [
        {"Id": "offer", "Type": "StarterPack", "CreativePackId": "look", "Title": {"en": "Title"}, "Packs": [
            {"IapId": "pack", "Rewards": [{"Filter": "Random"}]},
            {"IapId": "pack", "Rewards": [{"Filter": "Random", "Id": "an id"}]}]}]}})"),
        "SpecialOfferConfig => Starter pack offer should only have 1 pack.\n"
        "SpecialOfferPackConfig => Packs should have unique iap ids (pack).\n"
        "BackendReward => Id should always be null or empty if the filter is Random.\n");
}

TEST_F(ConfigurationsValidatorTest, FindsMistakesInQuests)
{
    // The quest "rank" requires the ranked mode. The two quests with the amount 0 would cause the same message, so only
    // the first one is reported.
    EXPECT_EQ(CheckTables(R"({"QuestsConfig": {
        "StartingQuestList": [{"Id": "win"}, {"Id": "rank"}],
        "DailyQuestGroups": [[{"Id": "win", "Amount": 0}]],
        "WeeklyQuestsGroups": [[{"Id": "win", "Amount": 0}]]}})"),
        "ValidateStartingQuests => Starting quest rank at index 1 has requirements, this is not allowed!\n"
        "IsGameTaskValid => Value must be greater than 0\n");

    // An unknown quest has the same message in all lists, so the message names a weekly quest "Daily quest", too.
    EXPECT_EQ(CheckTables(R"({"QuestsConfig": {"WeeklyQuestsGroups": [[{"Id": "fly", "Amount": 1}]]}})"),
        "QuestConfigurationsValidator => Daily quest with id fly is not found in catalog:\n"
        " ArgumentException: GameTaskCatalogEntry with backendId fly not found: "
        "GameTaskCatalogEntry with backendId fly not found\n");
}

TEST_F(ConfigurationsValidatorTest, FindsMistakesInMilestones)
{
    // The leagues may be in any order. On the way through league C, the player gets gold and then a chest.
    const std::string leagues = R"({"LeagueIntermediateMilestonesList": [
        {"Id": "C", "MinimumPrestigePoints": 200, "MaximumPrestigePoints": 300, "IntermediateRewards": [
            {"Reward": {"Id": "gold"}, "Amount": 1, "ProgressionAmount": 200, "NormalizedValue": 0.5},
            {"Reward": {"Type": "Chest", "Id": "chest"}, "Amount": 1, "ProgressionAmount": 250,
                "NormalizedValue": 0.8}]},
        {"Id": "A", "MinimumPrestigePoints": 0, "MaximumPrestigePoints": 100},
        {"Id": "B", "MinimumPrestigePoints": 100, "MaximumPrestigePoints": 200}]})";
    EXPECT_EQ(CheckTables(leagues), "") << "These leagues have no mistakes.";

    struct Case
    {
        const char* name;
        const char* correct; // a part of the leagues
        const char* mistake; // replaces this part
        const char* messages;
    };
    const Case cases[] = {
        {"league C begins before the end of league B", R"("MinimumPrestigePoints": 200)",
            R"("MinimumPrestigePoints": 150)", "milestone => Milestone C should have higher prestige points than B.\n"},
        {"the chest is outside of league C", R"("ProgressionAmount": 250)", R"("ProgressionAmount": 302)",
            "currentReward => Reward chest from milestone C  is outside league prestige limit.\n"},
        {"the chest needs more points than the gold, but comes before it on the way", R"("NormalizedValue": 0.8)",
            R"("NormalizedValue": 0.3)",
            "wrongNormalizedEntry => Reward gold from milestone C should have higher prestige points than chest from "
            "milestone C.\n"
            "previousReward => Reward chest from milestone C normalized value should be higher than gold from "
            "milestone C.\n"},
    };
    for (const auto& [name, correct, mistake, messages] : cases)
        EXPECT_EQ(CheckTables(Replace(leagues, correct, mistake)), messages) << name;
}

TEST_F(ConfigurationsValidatorTest, FindsMistakesInGuildRoles)
{
    // The game has the roles "soldier" and "general".
    EXPECT_EQ(CheckInitialization(
                  R"({"SocialDataConfiguration": {"Guilds": {"PermissionsConfig": {"soldier": [], "king": []}}}})"),
        "SocialDataBackendConfig => Role id: king is invalid and is not supported on client.\n"
        "SocialDataBackendConfig => Permissions config for role id: general is missing.\n");
}

TEST_F(ConfigurationsValidatorTest, FindsMistakesInTheTokenCycle)
{
    EXPECT_EQ(CheckInitialization("{}"), "") << "There may be no cycle.";
    EXPECT_EQ(CheckInitialization(R"({"ConfigTk": {}})"),
        "DungeonCycleConfig => Check if it's ok that dungeon cycle config is null\n"
        "TokenShopBackendConfig => Token shop mystery items rewards cannot be empty/null!\n");
    EXPECT_EQ(CheckInitialization(R"({"ConfigTk": {
        "DungeonCycleConfiguration": {"DungeonCycleUid": "cycle", "StartDate": 1000, "EndDate": 2000},
        "TokenShopBackendConfig": {"StartDate": 1000, "ChampionMysteryItem": {"Rewards": [{}]}}}})"),
        "ConfigTkBackendConfig => Dungeon cycle config should never have end date (01/01/1970 00:00:02) after token "
        "shop end date().\n")
        << "The token shop has no end date.";
}

}
