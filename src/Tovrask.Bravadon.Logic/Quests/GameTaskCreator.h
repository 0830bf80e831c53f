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

// Creates a new quest. If it asks for a character, origin or class, the player owns a matching character. If it asks
// for a rank, this rank depends on the player's current rank.
Ref<Data::GameTaskData> CreateGameTask(
    const BackendConfigs::GameTaskConfig& config, const Data::PlayerUserData& player, const Config::Catalogs& catalogs);

}
