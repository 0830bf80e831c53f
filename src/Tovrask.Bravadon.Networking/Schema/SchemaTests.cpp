#include "Base/Testing.h"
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

TEST(Schema, LeavesOutWhatIsZeroOnlyWhereTheBackendExpectsIt)
{
    const JsonFormat backend{.enumTexts = true, .skipNulls = true};
    EXPECT_EQ(WriteJson(New<BattleSchema>(), backend), R"({"rN":0})");
    EXPECT_EQ(WriteJson(New<ChampionSchema>(), backend), R"({"l":0})");
}

TEST(RequestResult, KnowsItsOwnReasonsOnly)
{
    using enum GuildJoinRequestResultType;
    const std::pair<const char*, GuildJoinRequestResultType> cases[] = {
        {R"({"d": {}})", Success},
        {R"({"e": "guild-full"})", GuildIsFull},
        {R"({"e": "nothing-to-claim"})", UnknownError},
        {R"({"e": "Success"})", UnknownError},
        {R"({"e": ""})", UnknownError},
    };
    for (const auto& [text, type] : cases)
        EXPECT_EQ(ReadJson<GuildJoinRequestResult>(text)->ResultType(), type) << text;
}

TEST(UserStateSchemaResponse, TakesCodesAsNamesOrNumbersAndASingleReward)
{
    for (const char* text : {R"({"responseCode": 409})", R"({"responseCode": "Conflict"})"})
        EXPECT_EQ(ReadJson<UserStateSchemaResponse>(text)->ResponseCode, BackendUserStateResponseCodes::Conflict);

    const auto response = ReadJson<UserStateSchemaResponse>(R"({"aD": {"aId": "1", "pRs": {"a": 5}}})");
    EXPECT_TRUE(response->HasAdjustments());
    EXPECT_EQ(response->AdjustmentResponse->Rewards[0]->Amount, 5);
}

}
