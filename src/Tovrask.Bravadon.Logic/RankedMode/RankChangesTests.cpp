#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/RankedMode/BackendRankProvider.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Data;

// The player has no rank yet, and the season "spring" is running.
struct RankChangesTest : testing::Test
{
    RankChangesTest()
    {
        player.RankedMode = New<RankedModeData>();
        player.RankedMode->CurrentRankedSeasonId = "spring";
    }

    void Update(const char* type, const char* rankId, int64_t trophies)
    {
        Networking::BravadonRankUpdate update;
        update.RankUpdateType = type;
        update.RankingsUser = New<Networking::RankingsUser>();
        update.RankingsUser->RankId = rankId;
        update.RankingsUser->Points = trophies;
        ProcessBackendRankUpdate(player, update, {});
    }

    static std::string Text(const RankData& rank)
    {
        const bool isUnranked = rank.RankId.empty() && rank.Trophies == 0;
        return isUnranked ? "unranked" : rank.RankId + " " + std::to_string(rank.Trophies);
    }

    using Changes = std::vector<std::string>;

    Changes QueuedChanges() const
    {
        Changes changes;
        for (const auto& change : player.RankedMode->RankChangeQueue)
            changes.push_back("from " + Text(*change->FromRank) + " to " + Text(*change->ToRank));
        return changes;
    }

    PlayerUserData player;
};

}

TEST_F(RankChangesTest, ASeasonKeepsItsBestAndLastRank)
{
    Update("match_end", "silver", 10);
    Update("match_end", "gold", 50);
    Update("inactivity_decay", "silver", 20);
    const auto history = GetClassicRankedSeasonHistory(player, player.RankedMode->CurrentRankedSeasonId);
    EXPECT_EQ(Text(*history->HighestRank), "gold 50");
    EXPECT_EQ(Text(*history->LastRank), "silver 20");
}

TEST_F(RankChangesTest, TrophiesAreNeverNegative)
{
    Update("inactivity_decay", "silver", -20);
    EXPECT_EQ(QueuedChanges(), Changes{"from unranked to silver 0"});
    EXPECT_EQ(Text(*player.ClassicRank()), "silver 0");
}

TEST_F(RankChangesTest, ChangesWaitInTheirOrder)
{
    Update("match_end", "gold", 50);
    Update("inactivity_decay", "silver", 20);
    EXPECT_EQ(QueuedChanges(), (Changes{"from unranked to gold 50", "from gold 50 to silver 20"}));
}

TEST_F(RankChangesTest, ANewRankOpensTheRewardsOfTheSeason)
{
    bool& opensRewards = player.RankedMode->AutoOpenRankedSeasonRewards;
    Update("match_end", "gold", 50);
    EXPECT_TRUE(opensRewards);

    opensRewards = false;
    Update("match_end", "gold", 60);
    EXPECT_FALSE(opensRewards) << "The player still has the rank gold.";
}

TEST_F(RankChangesTest, OutsideASeasonTheRankStays)
{
    player.RankedMode->CurrentRankedSeasonId.clear(); // There is no season.
    Update("match_end", "gold", 50);
    EXPECT_EQ(Text(*player.ClassicRank()), "unranked");
}

TEST_F(RankChangesTest, TheRankForTheNextSeasonWaits)
{
    Update("no_update", "gold", 50); // the current rank
    Update("season_end", "silver", 30);
    Update("season_end", "silver", 20);
    EXPECT_EQ(QueuedChanges(), Changes{"from gold 50 to silver 20"}) << "The later change replaces the earlier one.";
    EXPECT_EQ(TryGetRankChangeToShow(player), nullptr) << "The end of the season shows this change.";
    EXPECT_EQ(Text(*player.ClassicRank()), "gold 50");

    // The next season has begun.
    Update("match_end", "silver", 35);
    EXPECT_EQ(QueuedChanges(), Changes{"from silver 20 to silver 35"}) << "The waiting rank is applied first.";
}

TEST_F(RankChangesTest, AnUnknownUpdateKeepsTheQueue)
{
    Update("no_update", "gold", 50); // the current rank
    Update("season_end", "silver", 20);
    EXPECT_THROW(Update("unknown", "gold", 1), ArgumentOutOfRangeException);
    EXPECT_EQ(QueuedChanges(), Changes{"from gold 50 to silver 20"});
}

TEST_F(RankChangesTest, ChangesWithinTheHighestRankStayQueued)
{
    const auto config = ReadJson<BackendConfigs::BackendInitializationConfig>(
        R"({"RankConfigurations": [{"RankId": "gold", "MinTrophies": 5}, {"RankId": "mythic", "MinTrophies": 9}]})",
        {.memberNames = true});
    Update("match_end", "mythic", 100);
    Update("match_end", "mythic", 110);
    EXPECT_EQ(QueuedChanges(), (Changes{"from unranked to mythic 100", "from mythic 100 to mythic 110"}));

    TryDequeueTournamentRankChange(player, config.Get()); // removes the first change
    TryDequeueTournamentRankChange(player, config.Get()); // does not remove the second change
    EXPECT_EQ(QueuedChanges(), Changes{"from mythic 100 to mythic 110"})
        << "Within the highest rank, only the position counts. So the home screen removes this change later, and opens "
           "the leaderboards.";
}

TEST(BackendRankProvider, AcceptsPlayersWithoutARank)
{
    const auto validate = [](const char* user)
    {
        const std::string answer = R"({"rUs": [{"rUT": "no_update", "rankingsUser": )" + std::string(user) + "}]}";
        BackendRankProvider::ValidateResponse(ReadJson<Networking::BravadonRankedResponseSchema>(answer).Get());
    };
    EXPECT_NO_THROW(validate(R"({"rId": ""})"));
    EXPECT_THROW(validate("{}"), Networking::ApiRequestException) << "The rank's id is missing.";
}

}
