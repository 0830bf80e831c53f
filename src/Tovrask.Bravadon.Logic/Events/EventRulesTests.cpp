#include "Tovrask.Bravadon.Logic/Events/EventRules.h"

#include "Base/Testing.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

struct EventRulesTest : SteppedTest
{
};

TEST_F(EventRulesTest, EnergyIsSpentAndComesBack)
{
    EventData event;
    SpendEnergy(event);
    EXPECT_TRUE(CanRepeatEvent(event)) << "This event costs no energy.";

    event.EventMaximumEnergyValue = event.CurrentEnergyValue = 2;
    event.EnergyResetTimeSpanInMinutes = 30;
    SpendEnergy(event);
    const auto nextEnergy = event.NextEnergyResetTime;
    EXPECT_EQ(nextEnergy, DateTime::UtcNow().AddMinutes(30));
    Advance(60);
    SpendEnergy(event);
    EXPECT_EQ(event.NextEnergyResetTime, nextEnergy) << "The time of the first refill does not change.";
    EXPECT_FALSE(CanRepeatEvent(event));
    EXPECT_THROW(SpendEnergy(event), NotSupportedException);

    IncreaseEnergy(event);
    EXPECT_EQ(event.NextEnergyResetTime, nextEnergy);
    for (int time = 0; time < 2; ++time)
        IncreaseEnergy(event);
    EXPECT_EQ(event.CurrentEnergyValue, 2);
    EXPECT_FALSE(event.NextEnergyResetTime);
}

TEST_F(EventRulesTest, ADrawnModifierRestsForThreeEvents)
{
    EventsData events;
    EventHistoryData& history = *GetEventHistoryData(events, "arena");
    AddModifierCooldown(history, "fervour");
    UpdateEventHistory(history);
    for (int event = 0; event < 3; ++event)
    {
        EXPECT_TRUE(history.ModifierCooldowns.Contains("fervour")) << event;
        UpdateEventHistory(history);
    }
    EXPECT_FALSE(GetEventHistoryData(events, "arena")->ModifierCooldowns.Contains("fervour"));
}

TEST_F(EventRulesTest, FindsEventsOfAllKinds)
{
    const auto events = New<EventsData>();
    events->DailyEvents.Add(New<EventData>());
    events->DailyEvents[0]->Guid = "daily";
    events->DungeonEvent = New<DungeonEventData>();
    events->DungeonEvent->Guid = "dungeon";
    EXPECT_EQ(GetEventInProgress(events), nullptr);
    for (const char* guid : {"daily", "dungeon"})
    {
        events->EventInProgress = guid;
        EXPECT_EQ(GetEventInProgress(events)->Guid, guid);
    }
    EXPECT_TRUE(IsDungeonEventInProgress(events));
}

}
