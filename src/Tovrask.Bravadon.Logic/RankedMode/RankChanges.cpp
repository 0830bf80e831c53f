#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Mappers/SchemaMapper.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr int NoPosition = -1;

Ref<ClassicRankedSeasonHistoryData> GetOrAddCurrentSeason(PlayerUserData& player, const RankData& startingRank)
{
    const std::string& seasonId = player.RankedMode->CurrentRankedSeasonId;
    if (const auto history = GetClassicRankedSeasonHistory(player, seasonId))
        return history;

    auto history = New<ClassicRankedSeasonHistoryData>();
    history->SeasonId = seasonId;
    history->HighestRank = Clone(&startingRank);
    player.RankedMode->ClassicRankedSeasonsHistory.Add(history);
    return history;
}

void EnqueueRankChange(PlayerUserData& player, const RankData& rank, RankChangeType changeType)
{
    auto change = New<RankChangeData>();
    change->FromRank = Clone(player.RankedMode->ClassicRank);
    change->ToRank = Clone(&rank);
    change->ChangeType = changeType;
    player.RankedMode->RankChangeQueue.Add(std::move(change));
}

Ref<RankChangeData> TryDequeueInheritance(PlayerUserData& player)
{
    Ref<RankChangeData> inheritance = TryGetRankChangeByType(player, RankChangeType::Inheritance);
    if (inheritance)
        player.RankedMode->RankChangeQueue.Remove(inheritance);
    return inheritance;
}

Ref<ClassicRankedLeaderboardPositionData> NewLeaderboardPosition()
{
    const auto position = New<ClassicRankedLeaderboardPositionData>();
    position->HighestPosition = NoPosition;
    position->LastPosition = NoPosition;
    return position;
}

}

void SetClassicRank(PlayerUserData& player, const RankData& rank, const Config::Catalogs& catalogs)
{
    if (player.RankedMode->CurrentRankedSeasonId.empty()) // The player is in no season.
        return;

    player.RankedMode->ClassicRank = Clone(&rank);
    ClassicRankedSeasonHistoryData& history = *GetOrAddCurrentSeason(player, rank);
    history.LastRank = Clone(&rank);
    if (history.HighestRank->Trophies < rank.Trophies)
        history.HighestRank = Clone(&rank);

    for (const auto& quest : GetAllActiveQuests(player))
        quest->OnRankReached(rank.RankId, catalogs);
}

void ProcessRankChange(
    PlayerUserData& player, const RankData& rank, RankChangeType changeType, const Config::Catalogs& catalogs)
{
    const Ref<RankData> newRank = Clone(&rank);
    newRank->Trophies = std::max(0, rank.Trophies);
    player.ScheduleSendingUserData();
    if (changeType == RankChangeType::Inheritance)
    {
        TryDequeueInheritance(player);
        return EnqueueRankChange(player, *newRank, changeType);
    }

    const bool isOtherRank = player.ClassicRank()->RankId != rank.RankId;
    EnqueueRankChange(player, *newRank, changeType);
    SetClassicRank(player, *newRank, catalogs);
    player.RankedMode->AutoOpenRankedSeasonRewards |= isOtherRank;
}

void ProcessBackendRankUpdate(
    PlayerUserData& player, const Networking::BravadonRankUpdate& update, const Config::Catalogs& catalogs)
{
    namespace Types = Networking::BravadonRankUpdateRankUpdateType;
    std::optional<RankChangeType> changeType;
    if (update.RankUpdateType != Types::No_update && update.RankUpdateType != Types::Debug_mode)
        changeType = MapSchemaToRankChangeType(update.RankUpdateType);

    const Networking::RankingsUser& user = *update.RankingsUser;
    player.RankedMode->CountryCode = user.CountryCode;
    player.RankedMode->WinRate = user.WinRate;
    if (changeType != RankChangeType::Inheritance)
        if (const Ref<RankChangeData> inheritance = TryDequeueInheritance(player))
            player.RankedMode->ClassicRank = inheritance->ToRank;

    RankData rank;
    rank.RankId = user.RankId.value_or("");
    rank.Trophies = static_cast<int>(std::clamp<int64_t>(user.Points, INT_MIN, INT_MAX));
    if (changeType)
        ProcessRankChange(player, rank, *changeType, catalogs);
    else
        SetClassicRank(player, rank, catalogs);
}

void ProcessBackendRankUpdates(
    PlayerUserData& player, const List<Ref<Networking::BravadonRankUpdate>>& updates, const Config::Catalogs& catalogs)
{
    for (const auto& update : updates)
        Guard([&] { ProcessBackendRankUpdate(player, *update, catalogs); });
}

Ref<ClassicRankedSeasonHistoryData> GetClassicRankedSeasonHistory(
    const PlayerUserData& player, std::string_view seasonId)
{
    for (const auto& history : player.RankedMode->ClassicRankedSeasonsHistory)
        if (history->SeasonId == seasonId)
            return history;
    return nullptr;
}

Ref<RankChangeData> TryGetRankChangeByType(const PlayerUserData& player, RankChangeType changeType)
{
    for (const auto& change : player.RankedMode->RankChangeQueue)
        if (change->ChangeType == changeType)
            return change;
    return nullptr;
}

Ref<RankChangeData> TryGetRankChangeToShow(const PlayerUserData& player)
{
    for (const auto& change : player.RankedMode->RankChangeQueue)
        if (change->ChangeType != RankChangeType::Inheritance) // The end of the season shows the inherited rank.
            return change;
    return nullptr;
}

void TryDequeueTournamentRankChange(PlayerUserData& player, const BackendConfigs::BackendInitializationConfig* config)
{
    const Ref<RankChangeData> change = TryGetRankChangeByType(player, RankChangeType::Tournament);
    // A change within the highest rank stays in the queue, so that the home screen opens the leaderboards.
    if (change && !IsOnMythicRank(*change, config))
        player.RankedMode->RankChangeQueue.Remove(change);
}

bool IsOnMythicRank(const RankChangeData& change, const BackendConfigs::BackendInitializationConfig* config)
{
    const auto last = GetLastRankConfig(config);
    return last && change.FromRank->RankId == last->RankId && change.ToRank->RankId == last->RankId;
}

void ResetLeaderboard(ClassicRankedLeaderboardData& leaderboard, const std::string& seasonId)
{
    leaderboard.CurrentSeasonId = seasonId;
    leaderboard.Local = NewLeaderboardPosition();
    leaderboard.Global = NewLeaderboardPosition();
}

void SetLeaderboardPosition(ClassicRankedLeaderboardPositionData& position, int currentPosition)
{
    // Position 1 is the highest.
    if (position.HighestPosition == NoPosition || currentPosition < position.HighestPosition)
        position.HighestPosition = currentPosition;
    position.LastPosition = currentPosition;
}

}
