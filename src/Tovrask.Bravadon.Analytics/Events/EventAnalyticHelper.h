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

// Live events and dungeons as events of analytics describe them.
namespace Tovrask::Bravadon::Analytics
{

std::string GetEventAnalyticsId(const Controllers::Context& context, const Data::EventBaseData& event);

struct EventDataParts
{
    std::string AnalyticsId = {}; // Empty: left out.
    bool LogStatus = false;
};
Ref<Schema::EventData> GetAnalyticsEventData(
    const Controllers::Context& context, const Data::EventBaseData& event, const EventDataParts& parts = {});
List<std::string> GetEventConditions(const Data::EventBaseData& event); // Null for none.

// The island that the hero stands on, and the one that the last move leads to.
Ref<Schema::DungeonEventInfo> GetDungeonEventInfo(
    const Data::DungeonEventData& dungeon, std::optional<int> hpRestored = std::nullopt);
Ref<Schema::DungeonLastBattleInfo> GetLastMoveInfo(const Data::DungeonEventData& dungeon);

// A run of the dungeon: when it goes on, ends early, and is won.
Ref<Schema::DungeonEventContinueInfo> GetDungeonContinueInfo(const Data::DungeonEventData& dungeon);
Ref<Schema::DungeonEventEndedInfo> GetDungeonEndedInfo(const Data::DungeonEventData& dungeon);
Ref<Schema::DungeonCompletedEventData> GetDungeonCompletedInfo(
    const Controllers::Context& context, const Data::DungeonEventData& dungeon);

// The currency of an island, or of the whole dungeon.
void AddAdventureRewardEvent(const Controllers::Context& context, const Data::CurrencyData& reward);

}
