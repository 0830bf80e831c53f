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
    CurrentArena,      // the arena of the player's league
    RandomiseBigArena, // a random one of the largest arenas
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

// The reward of a round. Its rarity is drawn at random, with the probabilities as weights.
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

// A kind of tournament, with its rules and texts.
struct TournamentCatalogEntry : CatalogEntry
{
    std::string matchmakingId;
    std::string tournamentRewardId;
    TournamentLogicType tournamentLogicType = TournamentLogicType::Classic;
    TournamentArenaSelection tournamentArenaSelection = TournamentArenaSelection::CurrentArena;
    bool sendSnapshot = false; // The player's army becomes an opponent for other players.
    TournamentType tournamentType = TournamentType::Default;
    bool showPlayerHealth = false;
    bool showEnemyHealth = false;
    bool showSingleOpponent = false; // The leaderboard reveals the opponents one after the other.
    bool showPlayerProfileStatistics = false;
    bool showTournamentDescriptionTooltip = false;
    bool showPowerLevel = false;
    bool allowBattleDraws = true;
    bool clearArtifacts = true; // Artifacts are removed when a tournament starts and when it ends.
    bool allowChampionDuplication = false;
    bool allowForfeit = true;
    bool useFocusMode = false;
    bool useDraft = false;
    bool useChampionsStamina = false;
    bool skipRoundRewards = false;
    bool useOpponentsFormation = false; // The player fights with a copy of the opponent's army.
    bool disableBattleTimeout = false;
    bool clearFormationOnTournamentStart = false;
    std::string tournamentTitleKey;
    std::string matchmakingSearchingTextKey;
    std::string quitTournamentTitleKey;
    std::string quitTournamentTextKey;
    std::string tournamentTooltipDescriptionKey;
    std::vector<std::string> tournamentTooltipDescriptionLocalizationParameters;
    std::string tournamentEntryNewsTag; // News with this tag appear once the mode is unlocked.
    std::string gameModeTitleKey;
    bool hideDeckSlots = false;
    bool hideChampionLevels = false;
    bool hideHeroLevels = false;
    std::vector<ArenaOverrideEntry> arenaOverrides;
    std::vector<BattleRewardOverrideEntry> battleRewardsOverride; // replaces the backend's rewards
    const GameModeViewConfig* tournamentViewConfig = nullptr;
    const GameplayModeCatalogEntry* gameModeSystem = nullptr;
    RECORD_TYPE

    bool IsRanked() const { return tournamentType == TournamentType::Ranked; }
    bool IsOfGuilds() const { return tournamentType == TournamentType::Guilds; }
    bool IsSocial() const { return tournamentType == TournamentType::Social; }

    // Returns the id of the arena that replaces the given arena in this mode, if there is one.
    std::optional<std::string> TryGetArenaOverride(std::string_view originalArenaId) const;
};

struct TournamentsCatalog : Catalog<TournamentCatalogEntry>
{
    const TournamentCatalogEntry* stagesTournament = nullptr; // The prologue.
    const TournamentCatalogEntry* casualTournament = nullptr;
    const TournamentCatalogEntry* guildsTournaments = nullptr;
    const TournamentCatalogEntry* rankedTournaments = nullptr;
    RECORD_TYPE

    // Returns the mode that is selected for a new player.
    const TournamentCatalogEntry& GetInitialTournamentCatalogEntry() const { return *GetEntryAt(0); }
};

}
