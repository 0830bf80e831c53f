#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct DungeonCycleConfig;
struct DungeonEventConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct DungeonEventData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// Creates a dungeon that has not been entered yet, with full energy and with opponents that fit the player.
Ref<Data::DungeonEventData> GenerateDungeonEvent(const BackendConfigs::DungeonEventConfig& config,
    const BackendConfigs::DungeonCycleConfig& cycle, const Data::PlayerUserData& player,
    const Config::Catalogs& catalogs);

}
