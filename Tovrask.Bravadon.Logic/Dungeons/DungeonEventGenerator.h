#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct DungeonCycleConfig;
struct DungeonEventConfig;
struct TokenShopBackendConfig;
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
// A dungeon that nobody has entered, with full energy and with opponents that fit the player.
Ref<Data::DungeonEventData> GenerateDungeonEvent(const BackendConfigs::DungeonEventConfig& config,
    const BackendConfigs::DungeonCycleConfig& cycle, const Data::PlayerUserData& player,
    const Config::Catalogs& catalogs);

// How the tokens that it gives look in this cycle of their shop.
const AssetReference& GetTokenViewConfigReference(
    const Config::Catalogs& catalogs, const BackendConfigs::TokenShopBackendConfig& tokenShop);
const AssetReference& GetMockTokenViewConfigReference(const Config::Catalogs& catalogs); // Without a backend.
}
