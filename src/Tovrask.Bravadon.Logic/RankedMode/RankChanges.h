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

// The player's rank of the season. Its changes wait in a queue until the rank screens have shown them.
namespace Tovrask::Bravadon::Logic
{

// Outside of a season nothing happens.
void SetClassicRank(Data::PlayerUserData& player, const Data::RankData& rank, const Config::Catalogs& catalogs);
// The rank that a new season starts with only waits, until the player enters the season or another update comes.
void ProcessRankChange(Data::PlayerUserData& player, const Data::RankData& rank, Data::RankChangeType changeType,
    const Config::Catalogs& catalogs);
void ProcessBackendRankUpdate(
    Data::PlayerUserData& player, const Networking::BravadonRankUpdate& update, const Config::Catalogs& catalogs);
// One that makes no sense is reported and stops no other.
void ProcessBackendRankUpdates(Data::PlayerUserData& player, const List<Ref<Networking::BravadonRankUpdate>>& updates,
    const Config::Catalogs& catalogs);

Ref<Data::ClassicRankedSeasonHistoryData> GetClassicRankedSeasonHistory(
    const Data::PlayerUserData& player, std::string_view seasonId); // Null for none.

Ref<Data::RankChangeData> TryGetRankChangeByType(const Data::PlayerUserData& player, Data::RankChangeType changeType);
Ref<Data::RankChangeData> TryGetRankChangeToShow(const Data::PlayerUserData& player);
// On the highest rank it stays: home then opens the boards.
void TryDequeueTournamentRankChange(
    Data::PlayerUserData& player, const BackendConfigs::BackendInitializationConfig* config);
bool IsOnMythicRank(const Data::RankChangeData& change, const BackendConfigs::BackendInitializationConfig* config);

void ResetLeaderboard(Data::ClassicRankedLeaderboardData& leaderboard, const std::string& seasonId);
void SetLeaderboardPosition(Data::ClassicRankedLeaderboardPositionData& position, int currentPosition);

}
