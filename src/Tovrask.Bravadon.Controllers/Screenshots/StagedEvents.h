#pragma once

#include "Tovrask.Bravadon.Data/Dungeons/DungeonMapData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Config
{
struct DungeonIslandCatalogEntry;
}

// Events and dungeon battles that are only created for screenshots.
namespace Tovrask::Bravadon::Controllers
{

struct Context;

void StageEvent(Data::EventData& event, Data::EventState state, const Data::PlayerUserData& player);

// For each state except Upcoming, returns one event that is still available and one event whose time is over. The list
// ends with daily challenges for each modifier.
std::vector<Ref<Data::EventData>> NewStagedEvents(const Context& context);

Ref<Data::DungeonNodeData> NewStagedNode(const Config::DungeonIslandCatalogEntry& island);

}
