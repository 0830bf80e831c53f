#include "Base/RecordValues.h"
#include "Base/RepositoryFiles.h"
#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/BravadonBackendConfiguration.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsRaidsBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildSmithy/GuildBlacksmithBackendConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/HallOfFameSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/LeaderboardSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"

#include <gtest/gtest.h>

#include <set>
#include <sstream>

namespace Tovrask::Bravadon::Networking
{

namespace
{

// What the game exchanges with the server, including the saved player. Add new requests and answers here, but not the
// classes of their members: the tests find those by themselves.
using Roots = Classes<BackendConfigs::BackendInitializationConfig, BackendConfigs::BravadonBackendConfiguration,
    BackendConfigs::CdnItemConfigs, BackendConfigs::GuildBlacksmithBackendConfig,
    BackendConfigs::GuildsFortressBackendConfig, BackendConfigs::GuildsRaidsBackendConfig,
    BravadonGuildMatchingRequestSchema, BravadonMatchingResponseSchema, BravadonGuildResponseSchema,
    BravadonRankedResponseSchema, LeaderboardBackendData, RankedHallOfFameResponseSchema,
    GuildsHallOfFameResponseSchema, UserStateSchemaRequest, UserStateSchemaResponse, AcknowledgeInviteLinkSchema,
    TournamentOpponentSchema, EventState, SocialMessage, TextMessage, StatusUpdate, FriendsListData,
    CreateUpdateGuildParams, GuildCreateUpdateRequestResult, GuildJoinRequestResult, GuildLeaveRequestResult,
    GuildAcceptJoinRequestRequestResult, GuildRejectJoinRequestRequestsResult, GuildGetJoinRequestsRequestResult,
    GuildInviteRequestResult, GuildRaidClaimStashResponse, GuildQuestClaimRequestResult, GuildsLeaderboardResult,
    GuildWeeklySplitConfigResult, GuildFortressDefenseResponse, GuildFortressDonationRequest,
    GuildFortressSetDefenseRequest, GuildArmoryInfo, GuildArtifactContributionRequest, GuildRaidScoutResponse,
    GuildRaidDaysEndedResponse>;

using KeysByClass = std::map<std::string, std::set<std::string>>;

// Adds the JSON keys of a class, and of all classes that its members can hold.
void AddKeys(const RecordTable& table, KeysByClass& keysByClass)
{
    const auto [entry, isNew] = keysByClass.try_emplace(std::string(table.name));
    if (!isNew)
        return;

    std::set<std::string>& keys = entry->second;
    Details::ForEachMember(table,
        [&](const RecordMember& member)
        {
            keys.emplace(member.key);
            // The records in a list or map are described by the type of its elements.
            for (const ValueType* type = member.type; type; type = type->element)
                if (type->record)
                    AddKeys(*type->record, keysByClass);
        });
    for (const RecordTable* derived : std::span(table.classes, table.classCount))
        AddKeys(*derived, keysByClass);
}

// Returns one line for each class, such as "ArmySchema: as cs hero".
std::string ToText(const KeysByClass& keysByClass)
{
    std::string text;
    for (const auto& [name, keys] : keysByClass)
    {
        text += name + ":";
        for (const std::string& key : keys)
            text += " " + key;
        text += "\n";
    }
    return text;
}

// Returns the keys that are in the text, but not in the classes: one line for each key, such as "ArmySchema: hero".
std::string FindMissingKeys(const std::string& text, KeysByClass& keysByClass)
{
    std::string missing;
    std::string name;
    std::istringstream words(text);
    for (std::string word; words >> word;)
    {
        if (word.ends_with(':'))
            name = word.substr(0, word.size() - 1);
        else if (!keysByClass[name].contains(word))
            missing += name + ": " + word + "\n";
    }
    return missing;
}

}

TEST(Schema, IsReadAsItWasWritten)
{
    // The roots are all data that the game exchanges with its server.
    for (const RecordTable* root : Roots::list)
        ExpectRoundTrip(*root, Storage::BackendDocuments);
}

// Keys.txt lists the JSON keys of released versions. New keys may still change, so they are not in the file until the
// next release: see "A release" in docs/tools.md.
TEST(Schema, KeysOfReleasedVersionsStayTheSame)
{
    KeysByClass keysByClass;
    for (const RecordTable* root : Roots::list)
        AddKeys(*root, keysByClass);

    const std::filesystem::path file = FindInRepository("src/Tovrask.Bravadon.Networking/Schema") / "Keys.txt";
    if (!std::filesystem::exists(file))
    {
        WriteFile(file, ToText(keysByClass));
        FAIL() << file << " was missing, so it was written. Check its changes.";
    }

    EXPECT_EQ(FindMissingKeys(ReadFile(file), keysByClass), "")
        << "These JSON keys were renamed or removed. The game's server and the saves of older versions still use them. "
        << "Restore the keys. If the game no longer needs a member, delete its key from " << file << ".";
}

TEST(Schema, LeavesOutZerosExceptRoundAndLevel)
{
    // A battle number of 0 and flags that are false are left out. The round (rN) and the level (l) are always written.
    EXPECT_EQ(WriteJson(New<BattleSchema>(), BackendConfigs::BackendJson), R"({"rN":0})");
    EXPECT_EQ(WriteJson(New<ChampionSchema>(), BackendConfigs::BackendJson), R"({"l":0})");
}

TEST(RequestResult, ErrorsOfOtherRequestsAreUnknown)
{
    using enum GuildJoinRequestResultType;
    const std::tuple<const char*, const char*, GuildJoinRequestResultType> cases[] = {
        {"no error", R"({"d": {}})", Success},
        {"an error of this request", R"({"e": "guild-full"})", GuildIsFull},
        {"an error of another request", R"({"e": "nothing-to-claim"})", UnknownError},
        {"an error that is named like a success", R"({"e": "Success"})", UnknownError},
        {"an error without a name", R"({"e": ""})", UnknownError},
    };
    for (const auto& [name, json, type] : cases)
        EXPECT_EQ(ReadJson<GuildJoinRequestResult>(json)->ResultType(), type) << name;
}

TEST(UserStateSchemaResponse, CodeMayBeANumberOrAName)
{
    for (const char* json : {R"({"responseCode": 409})", R"({"responseCode": "Conflict"})"})
        EXPECT_EQ(ReadJson<UserStateSchemaResponse>(json)->ResponseCode, BackendUserStateResponseCodes::Conflict)
            << json;
}

TEST(UserStateSchemaResponse, SingleRewardNeedsNoList)
{
    // The key pRs usually contains a list of rewards.
    const auto response = ReadJson<UserStateSchemaResponse>(R"({"aD": {"aId": "1", "pRs": {"a": 5}}})");
    EXPECT_TRUE(response->HasAdjustments());
    EXPECT_EQ(response->AdjustmentResponse->Rewards[0]->Amount, 5);
}

}
