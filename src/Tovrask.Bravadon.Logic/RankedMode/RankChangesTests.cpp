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

struct RankChangesTest : testing::Test
{
    RankChangesTest() { player.RankedMode = New<RankedModeData>(); }

    void Update(const char* type, const char* rankId, int64_t points)
    {
        Networking::BravadonRankUpdate update;
        update.RankUpdateType = type;
        update.RankingsUser = New<Networking::RankingsUser>();
        update.RankingsUser->RankId = rankId;
        update.RankingsUser->Points = points;
        ProcessBackendRankUpdate(player, update, {});
    }

    static std::string Text(const RankData& rank) { return rank.RankId + std::to_string(rank.Trophies); }

    std::string Queue() const
    {
        std::string text;
        for (const auto& change : player.RankedMode->RankChangeQueue)
            text += Text(*change->FromRank) + ">" + Text(*change->ToRank) + " ";
        return text;
    }

    PlayerUserData player;
};

}

TEST_F(RankChangesTest, ASeasonIsRememberedWithItsBestRank)
{
    Update("match_end", "gold", 50);
    EXPECT_EQ(Text(*player.ClassicRank()), "0") << "there is no season";

    player.RankedMode->CurrentRankedSeasonId = "spring";
    player.RankedMode->RankChangeQueue.Clear();
    Update("match_end", "gold", 50);
    Update("inactivity_decay", "silver", -20);
    EXPECT_EQ(Queue(), "0>gold50 gold50>silver0 ");
    const auto history = GetClassicRankedSeasonHistory(player, "spring");
    EXPECT_EQ(Text(*history->HighestRank), "gold50");
    EXPECT_EQ(Text(*history->LastRank), "silver0");
    EXPECT_TRUE(player.RankedMode->AutoOpenRankedSeasonRewards);
}

TEST_F(RankChangesTest, ANewSeasonStartsWithItsRankAtTheNextUpdate)
{
    player.RankedMode->CurrentRankedSeasonId = "spring";
    Update("no_update", "gold", 50);
    Update("season_end", "silver", 30);
    Update("season_end", "silver", 20);
    EXPECT_EQ(Queue(), "gold50>silver20 ") << "The later change counts.";
    EXPECT_EQ(TryGetRankChangeToShow(player), nullptr);
    EXPECT_EQ(Text(*player.ClassicRank()), "gold50");

    EXPECT_THROW(Update("unknown", "gold", 1), ArgumentOutOfRangeException);
    EXPECT_EQ(Queue(), "gold50>silver20 ") << "An unknown change does not remove the others.";
    Update("match_end", "silver", 35);
    EXPECT_EQ(Queue(), "silver20>silver35 ");
}

TEST_F(RankChangesTest, ChangesOnTheHighestRankStayInTheQueue)
{
    const auto config = ReadJson<BackendConfigs::BackendInitializationConfig>(
        R"({"rCs": [{"rId": "gold", "minT": 5}, {"rId": "mythic", "minT": 9}]})");
    player.RankedMode->CurrentRankedSeasonId = "spring";
    Update("match_end", "mythic", 100);
    Update("match_end", "mythic", 110);
    TryDequeueTournamentRankChange(player, config.Get());
    TryDequeueTournamentRankChange(player, config.Get());
    EXPECT_EQ(Queue(), "mythic100>mythic110 ");
}

TEST(BackendRankProvider, APlayerWithoutARankIsAnAnswerToo)
{
    const auto validate = [](const char* user)
    {
        const std::string answer = R"({"rUs": [{"rUT": "no_update", "rankingsUser": )" + std::string(user) + "}]}";
        BackendRankProvider::ValidateResponse(ReadJson<Networking::BravadonRankedResponseSchema>(answer).Get());
    };
    EXPECT_NO_THROW(validate(R"({"rId": ""})"));
    EXPECT_THROW(validate("{}"), Networking::ApiRequestException);
}

}
