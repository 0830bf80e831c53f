#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Statistics/TournamentsPlayedAnalyticData.h"
#include "Tovrask.Bravadon.Analytics/Stopwatch.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeagueCollectionStateController.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesMapStateController.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

class LeaguesMapScreenTracker : public ScreenTracker<Controllers::LeaguesMapStateController>
{
    using ScreenTracker::ScreenTracker;
    using Reward = Data::LeagueIntermediateRewardData;

    void AfterCreated() override
    {
        Controllers::LeaguesMapStateController& controller = StateController();
        Observe(controller.OnLeagueUnlock, &LeaguesMapScreenTracker::AddLeagueUnlockedEvent);
        Observe(controller.OnScrollToEntryStart, &LeaguesMapScreenTracker::AddLeagueScrollToEntryEvent);
        Observe(controller.OnCollectionPresented,
            [](const std::string& leagueId) { Post("league-info", "league-collection", {.p1 = leagueId}); });
        Observe(controller.Model().OnCurrencyRewardClaimed, &LeaguesMapScreenTracker::AddCurrencyRewardGcEvent);
        PostIfActive("leagues-screen", "screen-enter", {.p3 = Model().ProgressionAmount(), .data = GetRewardsData()});
    }

    const Logic::LeaguesMapStateModel& Model() { return StateController().Model(); }

    Ref<Schema::LeagueMapRewardsData> GetRewardsData()
    {
        const auto data = New<Schema::LeagueMapRewardsData>();
        data->ClaimedRewards = List<Ref<Schema::LeagueMapRewardData>>::New();
        data->WaitingClaimedReward = List<Ref<Schema::LeagueMapRewardData>>::New();
        for (const Reward& reward : Model().AllIntermediateRewards())
        {
            const bool isReached = Model().IsLeagueUnlocked(reward.LeagueMapData.LeagueId) &&
                                   Model().ProgressionAmount() >= reward.ProgressionAmount;
            if (!isReached)
                continue;

            const auto rewardData = New<Schema::LeagueMapRewardData>();
            rewardData->Id = reward.RewardId;
            rewardData->A = reward.CurrencyAmount;
            rewardData->PA = reward.ProgressionAmount;
            if (Model().IsIntermediateRewardObtained(reward))
                data->ClaimedRewards.Add(rewardData);
            else
                data->WaitingClaimedReward.Add(rewardData);
        }
        return data;
    }

    void AddLeagueUnlockedEvent()
    {
        Post("league", "unlock",
            {.elapsedMilliseconds = RunningMilliseconds(),
                .p1 = Model().ActiveLeague().id,
                .data = TournamentsPlayedAnalyticData::GetData(Context())});
    }

    void AddLeagueScrollToEntryEvent()
    {
        PostIfActive(
            "league-info", "scrolling", {.p1 = Model().ActiveLeague().id, .p2 = UiView().Panel().GetVisibleLeague()});
    }

    void AddCurrencyRewardGcEvent(const Reward& reward)
    {
        AddRewardGcEvent(Context(),
            {.Source = Data::RewardSource::LeagueMap,
                .Type = Data::RewardType::Currency,
                .Id = reward.RewardId,
                .Amount = reward.CurrencyAmount,
                .CustomData = Data::LeagueMapRewardAnalyticsCustomData{reward.ProgressionAmount}});
    }
};

class LeagueCollectionScreenTracker : public ScreenTracker<Controllers::LeagueCollectionStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnEntryCardClicked,
            [this](const std::string& id, bool isObtained)
            {
                PostIfActive("collection-info", "card",
                    {.p1 = StateController().Model().League.id, .p2 = id, .p4 = isObtained ? 1 : 0});
            });
    }
};

}

void AddLeagueTrackers(ScreenTrackerTable& table)
{
    table.Add<LeaguesMapScreenTracker>();
    table.Add<LeagueCollectionScreenTracker>();
}

}
