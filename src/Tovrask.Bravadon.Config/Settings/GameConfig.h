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
    int schemaVersion = 0;  // Of snapshots.
    bool sendSnapshots = false;
    bool localMatchmaking = false; // Opponents are made on the device, except for guilds' tournaments.
    const SpecialOffersDefaultConfig* specialOffers = nullptr;
    RECORD_TYPE
};

// The switches as they hold in this run.
struct GameSettings
{
    int SchemaVersion = 0;
    bool SendSnapshots = false;
    bool LocalMatchmaking = false;

    // A developer's run sends no army for others to meet, except after a guild's tournament.
    GameSettings(const GameConfig& config, bool isDeveloperRun);
};

// Of the data that the game came with.
struct Versions : Record
{
    std::string matchmakingCatalogVersion;
    RECORD_TYPE
};

// What the developer tools use.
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
