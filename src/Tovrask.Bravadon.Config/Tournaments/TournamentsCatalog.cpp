#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"

namespace Tovrask::Bravadon::Config
{

ENUM(TournamentLogicType,
    VALUE(Classic),
    VALUE(Gauntlet),
    VALUE(SingleBattle),
    VALUE(BestOfX))

ENUM(TournamentArenaSelection,
    VALUE(CurrentArena),
    VALUE(RandomiseBigArena))

ENUM(TournamentType,
    VALUE(Default),
    VALUE(Social),
    VALUE(Ranked),
    VALUE(Guilds))

ENUM(BattleRewardOverrideType,
    VALUE(Champion),
    VALUE(Artifact),
    VALUE(Chest),
    VALUE(Stamina))

STRUCT(ArenaOverrideEntry, FIELD(originalArena), FIELD(overrideArena))

STRUCT(BattleRewardOverrideEntry, FIELD(roundNumber), FIELD(rewardType), FIELD(commonProbability),
    FIELD(rareProbability), FIELD(legendaryProbability), FIELD(mythicProbability))

RECORD(TournamentCatalogEntry, CatalogEntry,
    FIELD(matchmakingId),
    FIELD(tournamentRewardId),
    FIELD(tournamentLogicType),
    FIELD(tournamentArenaSelection),
    FIELD(sendSnapshot),
    FIELD(tournamentType),
    FIELD(showPlayerHealth),
    FIELD(showEnemyHealth),
    FIELD(showSingleOpponent),
    FIELD(showPlayerProfileStatistics),
    FIELD(showTournamentDescriptionTooltip),
    FIELD(showPowerLevel),
    FIELD(allowBattleDraws),
    FIELD(clearArtifacts),
    FIELD(allowChampionDuplication),
    FIELD(allowForfeit),
    FIELD(useFocusMode),
    FIELD(useDraft),
    FIELD(useChampionsStamina),
    FIELD(skipRoundRewards),
    FIELD(useOpponentsFormation),
    FIELD(disableBattleTimeout),
    FIELD(clearFormationOnTournamentStart),
    FIELD(tournamentTitleKey),
    FIELD(matchmakingSearchingTextKey),
    FIELD(quitTournamentTitleKey),
    FIELD(quitTournamentTextKey),
    FIELD(tournamentTooltipDescriptionKey),
    FIELD(tournamentTooltipDescriptionLocalizationParameters),
    FIELD(tournamentEntryNewsTag),
    FIELD(gameModeTitleKey),
    FIELD(hideDeckSlots),
    FIELD(hideChampionLevels),
    FIELD(hideHeroLevels),
    FIELD(arenaOverrides),
    FIELD(battleRewardsOverride),
    REQUIRED(tournamentViewConfig),
    REQUIRED(gameModeSystem))

RECORD(TournamentsCatalog, Record,
    FIELD(entries),
    FIELD(stagesTournament),
    FIELD(casualTournament),
    FIELD(guildsTournaments),
    FIELD(rankedTournaments))

std::optional<std::string> TournamentCatalogEntry::TryGetArenaOverride(std::string_view originalArenaId) const
{
    for (const ArenaOverrideEntry& arena : arenaOverrides)
        if (Need(arena.originalArena).id == originalArenaId)
            return Need(arena.overrideArena).id;
    return std::nullopt;
}

}
