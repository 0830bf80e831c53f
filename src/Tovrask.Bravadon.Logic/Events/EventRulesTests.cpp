#include "Tovrask.Bravadon.Logic/Events/EventRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

// The event has 2 of 2 energy. Spent energy returns after half an hour.
struct EventEnergyTest : SteppedTest
{
    EventEnergyTest()
    {
        event.EventMaximumEnergyValue = event.CurrentEnergyValue = 2;
        event.EnergyResetTimeSpanInMinutes = 30;
    }

    EventData event;
};

TEST_F(EventEnergyTest, SomeEventsNeedNoEnergy)
{
    event.EventMaximumEnergyValue = event.CurrentEnergyValue = 0;
    SpendEnergy(event);
    EXPECT_TRUE(CanRepeatEvent(event));
}

TEST_F(EventEnergyTest, FirstSpentEnergyStartsTheCountdown)
{
    SpendEnergy(event);
    const DateTime inHalfAnHour = DateTime::UtcNow().AddMinutes(30);
    EXPECT_EQ(event.NextEnergyResetTime, inHalfAnHour);

    Advance(60);
    SpendEnergy(event);
    EXPECT_EQ(event.NextEnergyResetTime, inHalfAnHour) << "The countdown was already running.";
}

TEST_F(EventEnergyTest, AnEventWithoutEnergyCannotBeRepeated)
{
    SpendEnergy(event);
    SpendEnergy(event);
    EXPECT_FALSE(CanRepeatEvent(event));
    EXPECT_THROW(SpendEnergy(event), NotSupportedException);
}

TEST_F(EventEnergyTest, FullEnergyStopsTheCountdown)
{
    SpendEnergy(event);
    SpendEnergy(event);
    const auto countdownEnd = event.NextEnergyResetTime;

    IncreaseEnergy(event);
    EXPECT_EQ(event.NextEnergyResetTime, countdownEnd) << "The energy is not full yet.";
    IncreaseEnergy(event);
    EXPECT_FALSE(event.NextEnergyResetTime);

    IncreaseEnergy(event);
    EXPECT_EQ(event.CurrentEnergyValue, 2) << "The energy stays at its maximum.";
}

TEST(EventRules, ADrawnModifierPausesForThreeEvents)
{
    EventsData events;
    EventHistoryData& history = *GetEventHistoryData(events, "arena");
    AddModifierCooldown(history, "fervour");
    UpdateEventHistory(history); // counts the event that has drawn the modifier
    for (int event = 1; event <= 3; ++event)
    {
        EXPECT_TRUE(history.ModifierCooldowns.Contains("fervour")) << "event " << event;
        UpdateEventHistory(history);
    }
    EXPECT_FALSE(GetEventHistoryData(events, "arena")->ModifierCooldowns.Contains("fervour"));
}

TEST(EventRules, FindsTheEventInProgress)
{
    const auto events = New<EventsData>();
    events->DailyEvents.Add(New<EventData>());
    events->DailyEvents[0]->Guid = "daily";
    events->DungeonEvent = New<DungeonEventData>();
    events->DungeonEvent->Guid = "dungeon";
    events->LimitedTimeModeEvents.Add(New<EventData>());
    events->LimitedTimeModeEvents[0]->Guid = "limited";

    EXPECT_EQ(GetEventInProgress(events), nullptr);
    for (const std::string guid : {"daily", "dungeon", "limited"})
    {
        events->EventInProgress = guid;
        EXPECT_EQ(GetEventInProgress(events)->Guid, guid);
        EXPECT_EQ(IsDungeonEventInProgress(events), guid == "dungeon") << guid;
    }
}

}
