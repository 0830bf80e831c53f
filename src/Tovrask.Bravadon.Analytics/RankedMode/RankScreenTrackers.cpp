#include "Tovrask.Bravadon.Analytics/RankedMode/RankProgressTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankChangeStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonEndStateController.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedSeasonStartStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankChanges.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"

#include <random>

namespace Tovrask::Bravadon::Analytics
{

namespace
{

std::string GetRankId(const Data::PlayerUserData& player) // Empty without a rank.
{
    const Ref<Data::RankData> rank = player.ClassicRank();
    return rank ? rank->RankId : "";
}

class RankChangeScreenTracker : public ScreenTracker<Controllers::RankChangeStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Data::RankChangeData& change = *StateController().StateArgs.RankChangeData;
        const Data::RankData& rank = *change.ToRank;
        const Data::TrophySpan span = Logic::RankedBackend(Context().Application).GetTrophySpan(rank.RankId);
        const bool isHighest = span.Next <= span.Minimum; // For the highest rank, both limits are the same.
        AddRankProgressEvent(Context(), change, isHighest ? std::nullopt : std::optional(span.Next - rank.Trophies));
    }
};

class RankedSeasonEndScreenTracker : public ScreenTracker<Controllers::RankedSeasonEndStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Logic::RankedSeasonEndStateModel& model = StateController().Model;
        const auto history = Logic::GetClassicRankedSeasonHistory(Player(), model.EndingSeasonId);
        EventFields fields{.p5 = model.EndingSeasonId};
        if (history && history->LastRank)
        {
            fields.p2 = NoneIfEmpty(history->LastRank->RankId);
            fields.p4 = history->LastRank->Trophies;
        }
        Schema::RankedSeasonEndEventData data;
        data.NextRank = GetRankId(Player());
        AddSeasonEndEvent("show", fields, data);
        if (history && Logic::RankedBackend(Context().Application).SeasonRewards().IsEnabled)
            AddRewardInfoEvent(*history, fields);
    }

    void AddRewardInfoEvent(const Data::ClassicRankedSeasonHistoryData& history, EventFields fields)
    {
        const Logic::RankedSeasonEndStateModel& model = StateController().Model;
        const int position = model.GetLastGlobalPosition();
        if (position > 0) // 0 or less if the player has no position
            fields.p3 = position;

        Schema::RankedSeasonEndRewardEventData data;
        data.RankedStats = GetStatistics(history);
        data.Rewards = List<Ref<Schema::RewardData>>::New();
        // AddRewards throws if the backend has no rewards for this rank. The event is then sent without rewards.
        Analytics().Try(std::source_location::current(),
            [&] { AddRewards(model.GetLastRank().rankGroupId, position, data.Rewards); });
        AddSeasonEndEvent("reward-info", fields, data);
    }

    static Ref<Schema::TournamentStatsData> GetStatistics(const Data::ClassicRankedSeasonHistoryData& history)
    {
        const auto data = New<Schema::TournamentStatsData>();
        if (const Ref<Data::GeneralStatisticsData>& statistics = history.GeneralRankedStatistics)
        {
            data->TN = statistics->TournamentsPlayed;
            data->BN = statistics->BattlesPlayed;
            data->Wins = statistics->BattlesWon;
        }
        return data;
    }

    void AddRewards(const std::string& rankGroupId, int position, List<Ref<Schema::RewardData>>& rewards)
    {
        const BackendConfigs::RankedSeasonRewardsConfig& config =
            Logic::RankedBackend(Context().Application).SeasonRewards();
        for (const auto& chest : Logic::GetRewardsForRank(config, rankGroupId, position))
        {
            const auto reward = New<Schema::RewardData>();
            reward->Type = Schema::RewardAnalyticsType::Chest;
            reward->ItemId = chest->Id;
            reward->Amount = DrawAmount(*chest);
            rewards.Add(reward);
        }
    }

    // The backend expects a new random amount here, not the amount that the player got. The tracker has its own
    // generator, so the random numbers of the game do not change.
    int DrawAmount(const BackendConfigs::RewardAmountConfig& chest)
    {
        if (chest.MaxAmount <= chest.MinAmount)
            return chest.MinAmount;
        return std::uniform_int_distribution(chest.MinAmount, chest.MaxAmount)(random);
    }

    static void AddSeasonEndEvent(const char* eventId, EventFields fields, const Record& data)
    {
        fields.data = data;
        Post("season-end", eventId, fields);
    }

    std::minstd_rand random{std::random_device()()};
};

class RankedSeasonStartScreenTracker : public ScreenTracker<Controllers::RankedSeasonStartStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnSeasonStarted, &RankedSeasonStartScreenTracker::AddScreenShowEvent);
    }

    void AddScreenShowEvent()
    {
        EventFields fields{.p2 = NoneIfEmpty(GetRankId(Player()))};
        Schema::RankedSeasonStartBqData data;
        if (const auto* season = Logic::RankedBackend(Context().Application).Season())
        {
            const double days = Logic::GetTotalSeasonDurationInDays(*season);
            data.SeasonStart = Logic::GetStartDate(*season).Date();
            data.SeasonLength = Format("{0}", days);
            fields.p3 = static_cast<int64_t>(days);
            fields.p5 = season->SeasonId;
            fields.data = data;
        }
        Post("season-start", "show", fields);
    }
};

}

void AddRankTrackers(ScreenTrackerTable& table)
{
    table.Add<RankChangeScreenTracker>();
    table.Add<RankedSeasonEndScreenTracker>();
    table.Add<RankedSeasonStartScreenTracker>();
}

}
