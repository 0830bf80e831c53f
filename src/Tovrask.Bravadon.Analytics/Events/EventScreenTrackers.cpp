#include "Tovrask.Bravadon.Analytics/Events/EventAnalyticHelper.h"
#include "Tovrask.Bravadon.Analytics/Rewards/RewardGcTracker.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/RoundTracker.h"
#include "Tovrask.Bravadon.Analytics/Tournaments/TournamentTracker.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonPopupControllers.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonStateController.h"
#include "Tovrask.Bravadon.Controllers/Events/EventResultControllers.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsPopupStateController.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsStateController.h"
#include "Tovrask.Bravadon.Controllers/Events/ZombieApocalypseControllers.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Data::DungeonEventData;

const std::string& GetLeagueId(const Controllers::Context& context)
{
    return context.User.CurrentPlayer()->League->ActiveLeagueId;
}

const DungeonEventData& GetDungeon(const Controllers::Context& context) // Throws if there is no dungeon.
{
    return Need(context.User.CurrentPlayer()->Events->DungeonEvent);
}

// Reports how many gems the player paid, and how many are left.
void PostPayment(const Controllers::Context& context, const char* eventId, int price, EventFields fields)
{
    const std::string& gems = context.Application.Catalogs.CurrenciesCatalog->premiumCurrency->id;
    fields.p1 = gems;
    fields.p3 = -price;
    fields.p4 = Logic::GetCurrencyBalance(*context.User.CurrentPlayer(), gems);
    Post("gc", eventId, fields);
}

// ---- Choosing an event ----

class EventsScreenTracker : public ScreenTracker<Controllers::EventsStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnEventClick, &EventsScreenTracker::HandleEventClick);

        Schema::EventsScreenEnterData data;
        data.EventStats = List<Ref<Schema::EventData>>::New();
        for (const Ref<Data::EventBaseData>& event : Logic::GetAllEvents(Player().Events))
            data.EventStats.Add(GetAnalyticsEventData(
                Context(), *event, {.AnalyticsId = GetEventAnalyticsId(Context(), *event), .LogStatus = true}));
        Post("screen-events", "screen-enter", {.data = data});
    }

    void HandleEventClick(const Ref<Data::EventBaseData>& event)
    {
        const std::string id = GetEventAnalyticsId(Context(), Need(event));
        PostIfActive("event-info", "event-click",
            {.p1 = id,
                .p2 = std::string(NameOfValue(event->State)),
                .p5 = GetLeagueId(Context()),
                .data = GetAnalyticsEventData(Context(), *event, {.AnalyticsId = id})});
    }
};

class EventsPopupScreenTracker : public ScreenTracker<Controllers::EventsPopupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(*StateController().OnEventTournamentTypeStart,
            [this](const std::string& tournamentTypeId)
            {
                PostSelectedEvent("event-start");
                AddEnterTournamentEvent(Context(), TournamentKind::Event, tournamentTypeId);
            });
        Observe(StateController().OnDungeonEventStart, [this] { PostSelectedEvent("event-start"); });
        Observe(StateController().OnDungeonEventContinue, &EventsPopupScreenTracker::HandleDungeonContinue);
        // This flag is set if the popup has opened by itself because an event was completed.
        if (StateController().StateArgs.AddEventCompletedBqEvent)
            PostSelectedEvent("event-completed");
    }

    void HandleDungeonContinue()
    {
        const auto* dungeon = dynamic_cast<const DungeonEventData*>(&SelectedEvent());
        // For an event without a dungeon, the backend expects null as the data.
        Post("event-info", "event-continue",
            {.p1 = GetEventAnalyticsId(Context(), SelectedEvent()),
                .p5 = GetLeagueId(Context()),
                .data = EventFields::Record::OrNull(dungeon ? GetDungeonContinueInfo(*dungeon) : nullptr)});
    }

    void PostSelectedEvent(const char* eventId) const
    {
        Post("event-info", eventId,
            {.p1 = GetEventAnalyticsId(Context(), SelectedEvent()),
                .p3 = SelectedEvent().NumberOfTries,
                .p5 = GetLeagueId(Context()),
                .data = GetAnalyticsEventData(Context(), SelectedEvent())});
    }

    const Data::EventBaseData& SelectedEvent() const { return Need(StateController().StateArgs.SelectedEventData); }
};

class RestoreEventEnergyPopupScreenTracker : public ScreenTracker<Controllers::RestoreEventEnergyPopupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnPurchaseComplete, &RestoreEventEnergyPopupScreenTracker::HandlePurchaseComplete);
    }

    void HandlePurchaseComplete()
    {
        const DungeonEventData& dungeon = GetDungeon(Context());
        // As the elapsed time, the backend expects the time until the next free energy.
        std::optional<int64_t> millisecondsToReset;
        if (const std::optional<DateTime> reset = dungeon.NextEnergyResetTime)
            millisecondsToReset = static_cast<int64_t>((*reset - DateTime::UtcNow()).TotalMilliseconds());
        PostPayment(Context(), "restore-energy", Need(StateController().Model.GetRestoreEnergyPrice()).Amount,
            {.elapsedMilliseconds = millisecondsToReset, .data = GetEventConditions(dungeon)});
    }
};

// ---- The dungeon ----

class DungeonScreenTracker : public ScreenTracker<Controllers::DungeonStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnCurrencyClaimed,
            [this](const Data::CurrencyData& reward) { AddAdventureRewardEvent(Context(), reward); });
        Observe(StateController().OnPlayerDeath,
            [this]
            {
                Post("event-info", "adventures-defeat",
                    {.p1 = "adventures",
                        .p5 = GetLeagueId(Context()),
                        .data = GetDungeonEndedInfo(GetDungeon(Context()))});
            });
    }
};

class RevivePopupScreenTracker : public ScreenTracker<Controllers::RevivePopupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnRevived,
            [this]
            {
                const Controllers::RevivePopupStateArgs& args = StateController().StateArgs;
                PostPayment(Context(), "adventure-revive", args.Price,
                    {.data = GetDungeonEventInfo(GetDungeon(Context()), args.HealPercentage)});
            });
    }
};

class EventTokenRewardScreenTracker : public ScreenTracker<Controllers::EventTokenRewardStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        AddAdventureRewardEvent(Context(), Need(StateController().Model.RewardCurrencyData));

        const Data::EventBaseData& event = Need(StateController().EventData);
        const auto* dungeon = dynamic_cast<const DungeonEventData*>(&event);
        // For an event without a dungeon, the backend expects null as the data.
        Post("event-info", "event-completed",
            {.p1 = GetEventAnalyticsId(Context(), event),
                .p3 = event.NumberOfTries,
                .p5 = GetLeagueId(Context()),
                .data = EventFields::Record::OrNull(dungeon ? GetDungeonCompletedInfo(Context(), *dungeon) : nullptr)});
    }
};

// ---- The zombie horde ----

class ZombieApocalypseResultsScreenTracker : public ScreenTracker<Controllers::ZombieApocalypseResultsStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().OnRewardsGiven, &ZombieApocalypseResultsScreenTracker::HandleRewardsGiven);

        const Data::ZombieApocalypseTournamentFinishData& finish = StateController().ZombieTournamentFinishData();
        AddFinishRoundEvent(Analytics(), finish, GetRunData(finish));
        // The horde cannot be beaten, so there is no real victory. Every run counts as won.
        AddEndTournamentEvents(Context(), {.FinishType = FinishType::Win});
    }

    static Ref<Schema::LtmGameModesInfoData> GetRunData(const Data::ZombieApocalypseTournamentFinishData& finish)
    {
        const auto data = New<Schema::LtmGameModesInfoData>();
        data->LtmInfo = New<Schema::LtmStatisticsInfoData>();
        data->LtmInfo->NDefeated = finish.NumberOfZombiesDefeated;
        data->LtmInfo->BestTime = finish.BestTimeInSeconds;
        data->LtmInfo->Time = finish.CurrentTimeInSeconds;
        return data;
    }

    // The event is raised again each time a popup above the results closes.
    void HandleRewardsGiven(const Data::CurrencyData& reward)
    {
        if (std::exchange(isRewardReported, true))
            return;

        AddCurrencyGcEvent(Context(), reward,
            {.Source = Data::RewardSource::Event,
                .CustomData = Data::EventRewardAnalyticsCustomData{.EventId = "ltm-zombiesApocalypse"}});
    }

    bool isRewardReported = false;
};

}

void AddEventTrackers(ScreenTrackerTable& table)
{
    table.Add<EventsScreenTracker>();
    table.Add<EventsPopupScreenTracker>();
    table.Add<RestoreEventEnergyPopupScreenTracker>();
    table.Add<DungeonScreenTracker>();
    table.Add<RevivePopupScreenTracker>();
    table.Add<EventTokenRewardScreenTracker>();
    table.Add<ZombieApocalypseResultsScreenTracker>();
}

}
