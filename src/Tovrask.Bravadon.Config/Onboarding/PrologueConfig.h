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

// What is added to a champion: fractions of its own values, but points to the chance of critical hits.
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

// The backend's boosts of mana and critical hits count in whole numbers only.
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

// An opponent. Without a champion when the backend names one that this version does not know.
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

// A place of the formation that is suggested to the player.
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
    StageHeroPlaced hero; // The opponent's.
    std::vector<StageChampionPlaced> champions;
    std::vector<StageReward> rewards;
    const ArenaCatalogEntry* arena = nullptr;
    StageStatsAdjustments playerStatsAdjustments;
    StageStatsAdjustments opponentStatsAdjustments;
    std::vector<PlayerChampionsAdjustment> playerChampionsAdjustments; // On top of the player's.
    bool shouldDisableHeroes = false;
    bool shouldRain = false;
    AssetReference stageMusic;
    int randomSeed = 0; // The same luck every time.
    std::vector<ChampionPlaced> hintFormation;
    RECORD_TYPE

    StageStatsAdjustments GetPlayerChampionAdjustments(std::string_view championId) const;
    StageStatsAdjustments GetEnemyChampionAdjustments(int index) const;

    // The same stage with what the backend says instead.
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

    const BattleStageConfig* GetStage(std::string_view stageId) const; // Null for none.
    int GetStageIndex(std::string_view stageId) const;                 // -1 for none.
};

}
