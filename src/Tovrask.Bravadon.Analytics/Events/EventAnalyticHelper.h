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

// Describes live events and dungeons for the events of analytics.
namespace Tovrask::Bravadon::Analytics
{

std::string GetEventAnalyticsId(const Controllers::Context& context, const Data::EventBaseData& event);

struct EventDataParts
{
    std::string AnalyticsId = {}; // left out if empty
    bool LogStatus = false;
};
Ref<Schema::EventData> GetAnalyticsEventData(
    const Controllers::Context& context, const Data::EventBaseData& event, const EventDataParts& parts = {});
List<std::string> GetEventConditions(const Data::EventBaseData& event); // Null if there are no conditions.

// Describes the island where the hero is, and the island to which the last move leads.
Ref<Schema::DungeonEventInfo> GetDungeonEventInfo(
    const Data::DungeonEventData& dungeon, std::optional<int> hpRestored = std::nullopt);
Ref<Schema::DungeonLastBattleInfo> GetLastMoveInfo(const Data::DungeonEventData& dungeon);

// These functions describe a run of the dungeon: when it continues, when it ends early, and when it is won.
Ref<Schema::DungeonEventContinueInfo> GetDungeonContinueInfo(const Data::DungeonEventData& dungeon);
Ref<Schema::DungeonEventEndedInfo> GetDungeonEndedInfo(const Data::DungeonEventData& dungeon);
Ref<Schema::DungeonCompletedEventData> GetDungeonCompletedInfo(
    const Controllers::Context& context, const Data::DungeonEventData& dungeon);

// Reports the currency that an island or the whole dungeon gives.
void AddAdventureRewardEvent(const Controllers::Context& context, const Data::CurrencyData& reward);

}
