#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Events/EventAnalyticHelper.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Reports how far the player has come in a dungeon whose time is over.
class EventsLifeCycleTracker : public AnalyticsTracker
{
public:
    explicit EventsLifeCycleTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Observe(Need(Context().Resetter).EventsUpdater.OnEventEnded,
            [this](const Ref<Data::EventBaseData>& event)
            {
                // OnEventEnded is only raised for dungeons.
                const auto& dungeon = dynamic_cast<const Data::DungeonEventData&>(*event);
                Post("event-info", "adventures-expired",
                    {.p1 = "adventures", .p5 = Player().League->ActiveLeagueId, .data = GetDungeonEndedInfo(dungeon)});
            });
    }
};

}

std::unique_ptr<AnalyticsTracker> NewEventsLifeCycleTracker(AnalyticsContext& analytics)
{
    return std::make_unique<EventsLifeCycleTracker>(analytics);
}

}
