#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct CurrencyCatalogEntry;

// What a task counts.
enum class GameTaskType
{
    PlayTournament,
    PlayBattle,
    OpenChest,
    GainCurrency,
    SpendCurrency,
    ClaimArtifact,
    DealDamage,
    UpgradeCharacter,
    PlayEvent,
    ReachNextRank,
};
ENUM_TYPE(GameTaskType)

// Flags for the conditions under which a task is offered.
enum class GameTaskRequirements
{
    None = 0,
    ActiveTokenShop = 1,
    ActiveDungeonEvent = 2,
    UnlockedRankedMode = 4,
    RankLowerThanMythic = 8,
};
ENUM_TYPE(GameTaskRequirements)

enum class UpgradeCharacterType
{
    Champion,
    Hero,
    Any,
};
ENUM_TYPE(UpgradeCharacterType)

struct GameTaskCatalogEntry : CatalogEntry
{
    std::string backendId;
    GameTaskType type = GameTaskType::PlayTournament;
    std::string singularLocalizationKey; // used if the target is 1
    std::string localizationKey;
    AssetReference questIconPrefab;
    GameTaskRequirements requirements = GameTaskRequirements::None;
    RECORD_TYPE
};

struct PlayTournamentGameTaskCatalogEntry : GameTaskCatalogEntry
{
    bool winCondition = false;
    RECORD_TYPE
};

struct PlayBattleGameTaskCatalogEntry : GameTaskCatalogEntry
{
    bool winCondition = false;
    RECORD_TYPE
};

struct GainCurrencyGameTaskCatalogEntry : GameTaskCatalogEntry
{
    const CurrencyCatalogEntry* currencyCatalogEntry = nullptr;
    RECORD_TYPE
};

struct SpendCurrencyGameTaskCatalogEntry : GameTaskCatalogEntry
{
    const CurrencyCatalogEntry* currencyCatalogEntry = nullptr;
    RECORD_TYPE
};

struct ClaimArtifactGameTaskCatalogEntry : GameTaskCatalogEntry
{
    bool maxTierRequired = true;
    RECORD_TYPE
};

struct CharacterUpgradeGameTaskCatalogEntry : GameTaskCatalogEntry
{
    UpgradeCharacterType upgradeCharacterTypeCondition = UpgradeCharacterType::Champion;
    RECORD_TYPE
};

struct GameTasksCatalog : Catalog<GameTaskCatalogEntry>
{
    RECORD_TYPE

    const GameTaskCatalogEntry& GetByBackendId(std::string_view backendId) const;
};

}
