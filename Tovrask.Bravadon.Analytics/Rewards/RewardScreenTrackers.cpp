#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Chests/ChestStateController.h"
#include "Tovrask.Bravadon.Controllers/RewardTrack/RewardTrackStateController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardGridStateController.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"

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
        AddOpenChestEvent();
        for (const Ref<Data::ObtainedRewardData>& reward : StateController().Model().ObtainedRewards())
            AddRewardGcEvent(Context(), {.Source = Origin().Source,
                                            .Type = reward->Type,
                                            .Id = reward->Id,
                                            .Amount = reward->Amount,
                                            .ChestId = ChestId(),
                                            .CustomData = Origin().CustomData});
        Observe(UiView().RewardGridUiView().OnRevealAllButtonClicked(), &ChestScreenTracker::HandleRevealAll);
    }

    const std::string& ChestId() const { return Need(StateController().Args.Chest).id; }
    const Data::RewardAnalyticsData& Origin() const { return StateController().Args.RewardAnalyticsData; }
    const Data::PlayerUserData& Player() const { return *Context().User.CurrentPlayer(); }

    void AddOpenChestEvent()
    {
        const List<Ref<Data::ObtainedRewardData>> rewards = StateController().Model().ObtainedRewards();
        Schema::ChestOpenData data;
        data.LeagueId = Player().League->ActiveLeagueId;
        data.Rewards = List<Ref<Schema::ChestRewardData>>::New();
        for (const Ref<Data::ObtainedRewardData>& reward : rewards)
        {
            const auto described = New<Schema::ChestRewardData>();
            described->Id = reward->Id;
            described->Type = ToBattleRewardType(reward->Type);
            described->Amount = reward->Amount;
            described->Obtained = reward->Obtained;
            data.Rewards.Add(described);
        }
        if (const auto* iap = std::get_if<Data::IapRewardAnalyticsCustomData>(&Origin().CustomData))
            data.IapId = iap->IapId;

        const int* const opened = Player().NumberOfChestsOpened.TryGet(ChestId());
        Post("chest-info", "open-chest",
            {.p1 = ChestId(),
                .p2 = ToAnalyticsId(Origin().Source),
                .p3 = opened ? std::optional(*opened) : std::nullopt,
                .p4 = StateController().Model().TotalNumberOfChestsOpened(),
                .p5 = std::to_string(rewards.size()),
                .data = data});
    }

    void HandleRevealAll()
    {
        PostIfActive("chest-info", "reveal-all-click",
            {.p1 = ChestId(),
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
        if (!args.ShouldSendAnalytics)
            return;

        for (const Ref<Data::CurrencyData>& reward : args.Rewards)
            AddRewardGcEvent(
                Context(), {.Source = args.AnalyticsData.Source,
                               .Type = GetRewardType(Need(reward->Entry).type),
                               .Id = reward->Id(), // also of cards
                               .Amount = reward->Amount,
                               .Balance = Logic::GetCurrencyBalance(*Context().User.CurrentPlayer(), reward->Id()),
                               .CustomData = args.AnalyticsData.CustomData});
    }

    static RewardType GetRewardType(Config::CurrencyType type)
    {
        switch (type)
        {
        case Config::CurrencyType::Basic:
            return RewardType::Currency;
        case Config::CurrencyType::Champion:
            return RewardType::Champion;
        case Config::CurrencyType::Hero:
            return RewardType::Hero;
        default:
            throw NotImplementedException(Format("Reward type for {0} is not defined.", NameOfValue(type)));
        }
    }
};

class RewardTrackScreenTracker : public ScreenTracker<Controllers::RewardTrackStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Logic::RewardTrackStateModel& model = StateController().Model();
        const Data::PlayerUserData& player = *Context().User.CurrentPlayer();
        const std::optional<std::string> leagueId = NoneIfEmpty(player.League->ActiveLeagueId);
        const std::string tournaments = std::to_string(player.NumberOfTournamentsPlayed());
        if (model.RewardAmount)
            Post("gc", "rank-points",
                {.p1 = "prestige-points",
                    .p2 = leagueId,
                    .p3 = *model.RewardAmount,
                    .p4 = model.LeaguePoints(),
                    .p5 = tournaments});

        for (const Ref<Data::RewardTrackItemData>& item : model.NewlyClaimedRewards)
        {
            if (const std::optional<RewardType> type = GetRewardType(*item))
                AddRewardGcEvent(Context(), {.Source = Data::RewardSource::RewardTrack,
                                                .Type = *type,
                                                .Id = Need(item->CatalogEntry).id,
                                                .Amount = item->Amount,
                                                .CustomData = Data::RewardTrackRewardAnalyticsCustomData{item->Tier}});
        }
        for (const Ref<Data::RewardTrackItemData>& item : model.NewlyClaimedRewards)
            PostIfActive("track-info", "reward-unlock",
                {.p2 = leagueId, .p3 = item->Tier, .p4 = item->CumulativePoints, .p5 = tournaments});
    }

    static std::optional<RewardType> GetRewardType(const Data::RewardTrackItemData& item) // None for chests.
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
