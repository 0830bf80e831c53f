#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/States/StateConfig.h"

namespace Tovrask::Bravadon::Config
{

struct SpecialOffersDefaultConfig;

// Switches of the whole game.
struct GameConfig : Record
{
    bool unlockAll = false; // For developers: a new player starts with all leagues.
    int schemaVersion = 0;  // format version of snapshots
    bool sendSnapshots = false;
    bool localMatchmaking = false; // Opponents are made on the device, except for guilds' tournaments.
    const SpecialOffersDefaultConfig* specialOffers = nullptr;
    RECORD_TYPE
};

// The switches that apply to this run of the game.
struct GameSettings
{
    int SchemaVersion = 0;
    bool SendSnapshots = false;
    bool LocalMatchmaking = false;

    // In a developer's run, the player's army is not sent as an opponent for others. Guild tournaments are an
    // exception.
    GameSettings(const GameConfig& config, bool isDeveloperRun);
};

// The versions of the data that came with the game.
struct Versions : Record
{
    std::string matchmakingCatalogVersion;
    RECORD_TYPE
};

// The assets that the developer tools use.
struct DeveloperConfig : Record
{
    std::vector<AssetReference> availableUserStates;
    AssetReference guildUserState;
    AssetReference skipTutorialState;
    AssetReference l10NLocalizationFilters;
    AssetReference dbgEntryPointPrefab;
    AssetReference dbgFpsPrefab;
    AssetReference dbgCanvasPrefab;
    AssetReference localizationKeys;
    AssetReference dbgProfilerStatsOverlayPrefab;
    RECORD_TYPE
};

struct FlagSelectionStateConfig : StateConfig
{
    std::string noFlagLocalisationKey;
    RECORD_TYPE
};

}
