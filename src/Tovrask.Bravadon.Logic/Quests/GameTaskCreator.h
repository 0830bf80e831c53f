#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct GameTaskConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct GameTaskData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// A new quest. Whom it asks to fight with comes from the player's own characters, the rank from their own rank.
Ref<Data::GameTaskData> CreateGameTask(
    const BackendConfigs::GameTaskConfig& config, const Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
