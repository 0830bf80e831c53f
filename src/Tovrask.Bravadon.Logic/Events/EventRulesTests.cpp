#include "Tovrask.Bravadon.Logic/Events/EventRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

struct EventEnergyTest : SteppedTest
{
    static constexpr int MaximumEnergy = 2;
    static constexpr int MinutesUntilReset = 30; // Then, spent energy returns.

    EventEnergyTest()
    {
        event.EventMaximumEnergyValue = event.CurrentEnergyValue = MaximumEnergy;
        event.EnergyResetTimeSpanInMinutes = MinutesUntilReset;
    }

    void SpendAllEnergy()
    {
        for (int energy = MaximumEnergy; energy > 0; --energy)
            SpendEnergy(event);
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
    const DateTime reset = DateTime::UtcNow().AddMinutes(MinutesUntilReset);
    EXPECT_EQ(event.NextEnergyResetTime, reset);

    Advance(60); // a minute
    SpendEnergy(event);
    EXPECT_EQ(event.NextEnergyResetTime, reset) << "The countdown was already running.";
}

TEST_F(EventEnergyTest, AnEventWithoutEnergyCannotBeRepeated)
{
    SpendAllEnergy();
    EXPECT_FALSE(CanRepeatEvent(event));
    EXPECT_THROW(SpendEnergy(event), NotSupportedException);
}

TEST_F(EventEnergyTest, FullEnergyStopsTheCountdown)
{
    SpendAllEnergy(); // two units
    const auto countdownEnd = event.NextEnergyResetTime;

    IncreaseEnergy(event);
    EXPECT_EQ(event.NextEnergyResetTime, countdownEnd) << "The energy is not full yet.";
    IncreaseEnergy(event);
    EXPECT_FALSE(event.NextEnergyResetTime);
}

TEST_F(EventEnergyTest, FullEnergyDoesNotIncrease)
{
    ASSERT_EQ(event.CurrentEnergyValue, MaximumEnergy);
    IncreaseEnergy(event);
    EXPECT_EQ(event.CurrentEnergyValue, MaximumEnergy);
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
