#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/TournamentRecords.h"

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct DungeonEventData;
struct EventBaseData;
}

// Creates the data about live events and dungeons for analytics events.
namespace Tovrask::Bravadon::Analytics
{

std::string GetEventAnalyticsId(const Controllers::Context& context, const Data::EventBaseData& event);

struct EventDataParts
{
    std::string AnalyticsId = {}; // sent as "type", unless it is empty
    bool LogStatus = false;
};
Ref<Schema::EventData> GetAnalyticsEventData(
    const Controllers::Context& context, const Data::EventBaseData& event, const EventDataParts& parts = {});
List<std::string> GetEventConditions(const Data::EventBaseData& event); // Null if there are no conditions.

// Describes the island where the hero is.
Ref<Schema::DungeonEventInfo> GetDungeonEventInfo(
    const Data::DungeonEventData& dungeon, std::optional<int> hpRestored = std::nullopt);
// Describes the island to which the last move leads.
Ref<Schema::DungeonLastBattleInfo> GetLastMoveInfo(const Data::DungeonEventData& dungeon);

// These functions describe a run of the dungeon: when it continues, when it ends early, and when it is won.
Ref<Schema::DungeonEventContinueInfo> GetDungeonContinueInfo(const Data::DungeonEventData& dungeon);
Ref<Schema::DungeonEventEndedInfo> GetDungeonEndedInfo(const Data::DungeonEventData& dungeon);
Ref<Schema::DungeonCompletedEventData> GetDungeonCompletedInfo(
    const Controllers::Context& context, const Data::DungeonEventData& dungeon);

// Reports the reward for an island or for the whole dungeon.
void AddAdventureRewardEvent(const Controllers::Context& context, const Data::CurrencyData& reward);

}
