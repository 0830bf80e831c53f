#include "Base/Testing.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/HallOfFameSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Bravadon.Networking/Social/SocialMessage.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Networking
{

TEST(Schema, IsReadAsItWasWritten)
{
    using Roots =
        Classes<BravadonGuildMatchingRequestSchema, BravadonMatchingResponseSchema, BravadonGuildResponseSchema,
            BravadonRankedResponseSchema, RankedHallOfFameResponseSchema, GuildsHallOfFameResponseSchema,
            UserStateSchemaRequest, UserStateSchemaResponse, AcknowledgeInviteLinkSchema, TournamentOpponentSchema,
            EventState, SocialMessage, FriendsListData, GuildJoinRequestResult, GuildsLeaderboardResult,
            GuildQuestClaimRequestResult, GuildFortressDefenseResponse, GuildArmoryInfo, GuildRaidScoutResponse>;

    for (const RecordTable* root : Roots::list)
        ExpectRoundTrip(*root, Storage::BackendDocuments);
}

TEST(Schema, LeavesOutSomeZeros)
{
    // The battle number and all flags are left out if they are zero. The backend always needs the round and the level.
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
        EXPECT_EQ(ReadJson<UserStateSchemaResponse>(json)->ResponseCode, BackendUserStateResponseCodes::Conflict);
}

TEST(UserStateSchemaResponse, SingleRewardNeedsNoList)
{
    const auto response = ReadJson<UserStateSchemaResponse>(R"({"aD": {"aId": "1", "pRs": {"a": 5}}})");
    EXPECT_TRUE(response->HasAdjustments());
    EXPECT_EQ(response->AdjustmentResponse->Rewards[0]->Amount, 5);
}

}
