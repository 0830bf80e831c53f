#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalog.h"

namespace Tovrask::Bravadon::Config
{

struct ArenaCatalogEntry;
struct GameModeViewConfig;
struct GameplayModeCatalogEntry;

enum class TournamentLogicType
{
    Classic,
    Gauntlet,
    SingleBattle,
    BestOfX,
};
ENUM_TYPE(TournamentLogicType)

enum class TournamentArenaSelection
{
    CurrentArena,      // Of the player's league.
    RandomiseBigArena, // One of the leagues' big arenas.
};
ENUM_TYPE(TournamentArenaSelection)

enum class TournamentType
{
    Default,
    Social,
    Ranked,
    Guilds,
};
ENUM_TYPE(TournamentType)

enum class BattleRewardOverrideType
{
    Champion,
    Artifact,
    Chest,
    Stamina,
};
ENUM_TYPE(BattleRewardOverrideType)

struct ArenaOverrideEntry
{
    const ArenaCatalogEntry* originalArena = nullptr;
    const ArenaCatalogEntry* overrideArena = nullptr;
    STRUCT_TYPE
};

// The reward of a round, with the weights of the rarities in its draw.
struct BattleRewardOverrideEntry
{
    int roundNumber = 0;
    BattleRewardOverrideType rewardType = BattleRewardOverrideType::Champion;
    float commonProbability = 0;
    float rareProbability = 0;
    float legendaryProbability = 0;
    float mythicProbability = 0;
    STRUCT_TYPE
};

// A way of playing.
struct TournamentCatalogEntry : CatalogEntry
{
    std::string matchmakingId;
    std::string tournamentRewardId;
    TournamentLogicType tournamentLogicType = TournamentLogicType::Classic;
    TournamentArenaSelection tournamentArenaSelection = TournamentArenaSelection::CurrentArena;
    bool sendSnapshot = false; // The player's army becomes an opponent of others.
    TournamentType tournamentType = TournamentType::Default;
    bool showPlayerHealth = false;
    bool showEnemyHealth = false;
    bool showSingleOpponent = false; // The leaderboard hides the others who are left.
    bool showPlayerProfileStatistics = false;
    bool showTournamentDescriptionTooltip = false;
    bool showPowerLevel = false;
    bool allowBattleDraws = true;
    bool clearArtifacts = true; // At its start and at its end.
    bool allowChampionDuplication = false;
    bool allowForfeit = true;
    bool useFocusMode = false;
    bool useDraft = false;
    bool useChampionsStamina = false;
    bool skipRoundRewards = false;
    bool useOpponentsFormation = false; // The player leads a copy of the opponent's army.
    bool disableBattleTimeout = false;
    bool clearFormationOnTournamentStart = false;
    std::string tournamentTitleKey;
    std::string matchmakingSearchingTextKey;
    std::string quitTournamentTitleKey;
    std::string quitTournamentTextKey;
    std::string tournamentTooltipDescriptionKey;
    std::vector<std::string> tournamentTooltipDescriptionLocalizationParameters;
    std::string tournamentEntryNewsTag; // Unlocked with the mode.
    std::string gameModeTitleKey;
    bool hideDeckSlots = false;
    bool hideChampionLevels = false;
    bool hideHeroLevels = false;
    std::vector<ArenaOverrideEntry> arenaOverrides;
    std::vector<BattleRewardOverrideEntry> battleRewardsOverride; // In place of the backend's.
    const GameModeViewConfig* tournamentViewConfig = nullptr;
    const GameplayModeCatalogEntry* gameModeSystem = nullptr;
    RECORD_TYPE

    bool IsRanked() const { return tournamentType == TournamentType::Ranked; }
    bool IsOfGuilds() const { return tournamentType == TournamentType::Guilds; }
    bool IsSocial() const { return tournamentType == TournamentType::Social; }

    // The id of the arena that replaces this one here, if any.
    std::optional<std::string> TryGetArenaOverride(std::string_view originalArenaId) const;
};

struct TournamentsCatalog : Catalog<TournamentCatalogEntry>
{
    const TournamentCatalogEntry* stagesTournament = nullptr; // The prologue.
    const TournamentCatalogEntry* casualTournament = nullptr;
    const TournamentCatalogEntry* guildsTournaments = nullptr;
    const TournamentCatalogEntry* rankedTournaments = nullptr;
    RECORD_TYPE

    // Of a new player.
    const TournamentCatalogEntry& GetInitialTournamentCatalogEntry() const { return *GetEntryAt(0); }
};

}
