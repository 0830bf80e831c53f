#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"
#include "Tovrask.FixedPoint/Fix.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendReward;
struct BattleStageBackendConfig;
struct ChampionStatsBackendAdjustment;
struct RiggedPvpBackendBattle;
}

namespace Tovrask::Bravadon::Config
{

struct ArenaCatalogEntry;
struct Catalogs;
struct ChampionCatalogEntry;
struct HeroCatalogEntry;
struct SpeechDialogEntry;

// The boosts that a champion gets. They are fractions of its own values, but the chance of critical hits is raised by
// percentage points.
struct StageStatsAdjustments
{
    float healthBoost = 0;
    float attackSpeedBoost = 0;
    float attackBoost = 0;
    float defenseBoost = 0;
    FixedPoint::Fix maxManaBoost;
    FixedPoint::Fix criticalHitChanceBoost;
    STRUCT_TYPE

    bool operator==(const StageStatsAdjustments&) const = default;
};

StageStatsAdjustments operator+(const StageStatsAdjustments& a, const StageStatsAdjustments& b);

// The backend's boosts for mana and critical hits are truncated to whole numbers.
StageStatsAdjustments ToStatsData(const Ref<BackendConfigs::ChampionStatsBackendAdjustment>& adjustment);
Ref<BackendConfigs::ChampionStatsBackendAdjustment> ToBackendData(const StageStatsAdjustments& adjustment);

struct BoardPlace
{
    int x = 0; // Column.
    int y = 0; // Row.
    STRUCT_TYPE

    bool operator==(const BoardPlace&) const = default;
};

struct StageHeroPlaced
{
    const HeroCatalogEntry* heroEntry = nullptr;
    int level = 0;
    STRUCT_TYPE
};

// A champion of the opponent. `champion` is null if the backend names a champion that this version does not have.
struct StageChampionPlaced
{
    const ChampionCatalogEntry* champion = nullptr;
    BoardPlace position;
    int level = 0;
    StageStatsAdjustments statsAdjustment;
    STRUCT_TYPE
};

struct PlayerChampionsAdjustment
{
    const ChampionCatalogEntry* champion = nullptr;
    StageStatsAdjustments statsAdjustment;
    STRUCT_TYPE
};

// A champion in the formation that is suggested to the player.
struct ChampionPlaced
{
    const ChampionCatalogEntry* championEntry = nullptr;
    BoardPlace position;
    STRUCT_TYPE
};

struct StageReward
{
    Ref<BackendConfigs::BackendReward> reward;
    int amount = 0;
    STRUCT_TYPE
};

// A scripted battle of the prologue.
struct BattleStageConfig : Record
{
    std::string id;
    std::vector<const SpeechDialogEntry*> introDialogs;
    std::vector<const SpeechDialogEntry*> victoryDialogs;
    std::vector<const SpeechDialogEntry*> defeatedDialogs;
    StageHeroPlaced hero; // the opponent's hero
    std::vector<StageChampionPlaced> champions;
    std::vector<StageReward> rewards;
    const ArenaCatalogEntry* arena = nullptr;
    StageStatsAdjustments playerStatsAdjustments;
    StageStatsAdjustments opponentStatsAdjustments;
    std::vector<PlayerChampionsAdjustment> playerChampionsAdjustments; // added to playerStatsAdjustments
    bool shouldDisableHeroes = false;
    bool shouldRain = false;
    AssetReference stageMusic;
    int randomSeed = 0; // makes all random events of the battle the same each time
    std::vector<ChampionPlaced> hintFormation;
    RECORD_TYPE

    StageStatsAdjustments GetPlayerChampionAdjustments(std::string_view championId) const;
    StageStatsAdjustments GetEnemyChampionAdjustments(int index) const;

    // Returns the same stage with the changes from the backend.
    Ref<BattleStageConfig> WithBackendOverride(
        const BackendConfigs::BattleStageBackendConfig& backendConfig, const Catalogs& catalogs) const;
    Ref<BackendConfigs::BattleStageBackendConfig> ToBackendSchema() const;
};

// The battles of the prologue and of the first tournament.
struct PrologueConfig : Record
{
    std::string tournamentTitleKey;
    const HeroCatalogEntry* startingHero = nullptr;
    bool showHeroSelection = false;
    std::vector<const BattleStageConfig*> prologStages;
    int firstTournamentPrestigeReward = 0;
    std::vector<const BackendConfigs::RiggedPvpBackendBattle*> firstTournamentBattlesJson;
    RECORD_TYPE

    const BattleStageConfig* GetStage(std::string_view stageId) const; // null for an unknown id
    int GetStageIndex(std::string_view stageId) const;                 // -1 for an unknown id
};

}
