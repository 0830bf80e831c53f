#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
enum class RankChangeType;
struct ClassicRankedLeaderboardData;
struct ClassicRankedLeaderboardPositionData;
struct ClassicRankedSeasonHistoryData;
struct PlayerUserData;
struct RankChangeData;
struct RankData;
}

namespace Tovrask::Bravadon::Networking
{
struct BravadonRankUpdate;
}

// Functions for the player's rank in the current season. Rank changes stay in a queue until the rank screens have shown
// them.
namespace Tovrask::Bravadon::Logic
{

// Does nothing outside of a season.
void SetClassicRank(Data::PlayerUserData& player, const Data::RankData& rank, const Config::Catalogs& catalogs);
// An inherited rank for a new season is only added to the queue. It is applied when the player enters the season, or
// when another update arrives.
void ProcessRankChange(Data::PlayerUserData& player, const Data::RankData& rank, Data::RankChangeType changeType,
    const Config::Catalogs& catalogs);
void ProcessBackendRankUpdate(
    Data::PlayerUserData& player, const Networking::BravadonRankUpdate& update, const Config::Catalogs& catalogs);
// Invalid updates are reported and skipped.
void ProcessBackendRankUpdates(Data::PlayerUserData& player, const List<Ref<Networking::BravadonRankUpdate>>& updates,
    const Config::Catalogs& catalogs);

Ref<Data::ClassicRankedSeasonHistoryData> GetClassicRankedSeasonHistory(
    const Data::PlayerUserData& player, std::string_view seasonId); // null if there is no history of that season

Ref<Data::RankChangeData> TryGetRankChangeByType(const Data::PlayerUserData& player, Data::RankChangeType changeType);
Ref<Data::RankChangeData> TryGetRankChangeToShow(const Data::PlayerUserData& player);
// Removes a tournament's rank change from the queue. A change within the highest rank stays there, so that the home
// screen opens the leaderboards.
void TryDequeueTournamentRankChange(
    Data::PlayerUserData& player, const BackendConfigs::BackendInitializationConfig* config);
bool IsOnMythicRank(const Data::RankChangeData& change, const BackendConfigs::BackendInitializationConfig* config);

void ResetLeaderboard(Data::ClassicRankedLeaderboardData& leaderboard, const std::string& seasonId);
void SetLeaderboardPosition(Data::ClassicRankedLeaderboardPositionData& position, int currentPosition);

}
