#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Chests/ChestStateController.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackStateController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardGridStateController.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Data::RewardType;

class ChestScreenTracker : public ScreenTracker<Controllers::ChestStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        if (StateController().Args.ShouldSendAnalytics)
            AddOpenedChestEvents(
                Context(), Need(StateController().Args.Chest), StateController().Model().ObtainedRewards(), Origin());
        Observe(UiView().RewardGridUiView().OnRevealAllButtonClicked(), &ChestScreenTracker::HandleRevealAll);
    }

    const Data::RewardAnalyticsData& Origin() const { return StateController().Args.RewardAnalyticsData; }

    void HandleRevealAll()
    {
        PostIfActive("chest-info", "reveal-all-click",
            {.p1 = StateController().Args.Chest->id,
                .p2 = ToAnalyticsId(Origin().Source),
                .p4 = Player().NumberOfTournamentsPlayed(),
                .p5 = NoneIfEmpty(Player().League->ActiveLeagueId)});
    }
};

class RewardGridScreenTracker : public ScreenTracker<Controllers::RewardGridStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Controllers::RewardGridStateArgs& args = StateController().Args;
        if (args.ShouldSendAnalytics)
            AddGridRewardEvents(Context(), args.Rewards, args.AnalyticsData);
    }
};

class RewardTrackScreenTracker : public ScreenTracker<Controllers::RewardTrackStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        // The backend expects the events in this order.
        AddPrestigePointsEvent();
        AddRewardEvents();
        AddTierUnlockEvents();
    }

    std::optional<std::string> LeagueId() const { return NoneIfEmpty(Player().League->ActiveLeagueId); }
    std::string TournamentsText() const { return std::to_string(Player().NumberOfTournamentsPlayed()); }

    void AddPrestigePointsEvent() const
    {
        const Logic::RewardTrackStateModel& model = StateController().Model();
        if (!model.RewardAmount)
            return; // The screen was opened without new points.

        Post("gc", "rank-points",
            {.p1 = "prestige-points",
                .p2 = LeagueId(),
                .p3 = *model.RewardAmount,
                .p4 = model.LeaguePoints(),
                .p5 = TournamentsText()});
    }

    void AddRewardEvents() const
    {
        for (const Ref<Data::RewardTrackItemData>& item : StateController().Model().NewlyClaimedRewards)
        {
            const std::optional<RewardType> type = GetRewardType(*item);
            if (!type)
                continue; // CurrencyChangeTracker reports the content of chests.

            const RewardGcData reward{
                .Source = Data::RewardSource::RewardTrack,
                .Type = *type,
                .Id = Need(item->CatalogEntry).id,
                .Amount = item->Amount,
                .CustomData = Data::RewardTrackRewardAnalyticsCustomData{item->Tier},
            };
            AddRewardGcEvent(Context(), reward);
        }
    }

    void AddTierUnlockEvents() const
    {
        for (const Ref<Data::RewardTrackItemData>& item : StateController().Model().NewlyClaimedRewards)
            PostIfActive("track-info", "reward-unlock",
                {.p2 = LeagueId(), .p3 = item->Tier, .p4 = item->CumulativePoints, .p5 = TournamentsText()});
    }

    static std::optional<RewardType> GetRewardType(const Data::RewardTrackItemData& item) // null for chests
    {
        if (dynamic_cast<const Data::RewardTrackChampionItemData*>(&item))
            return RewardType::Champion;
        if (dynamic_cast<const Data::RewardTrackHeroItemData*>(&item))
            return RewardType::Hero;
        if (dynamic_cast<const Data::RewardTrackCurrencyItemData*>(&item))
            return RewardType::Currency;
        return std::nullopt;
    }
};

}

void AddRewardTrackers(ScreenTrackerTable& table)
{
    table.Add<ChestScreenTracker>();
    table.Add<RewardGridScreenTracker>();
    table.Add<RewardTrackScreenTracker>();
}

}
