/*
 * Pairs the settings of a tournament with short keys. Matchmaking, reward switches and timers are
 * small records of their own, and TournamentParametersDocument refers to them and to the
 * modifiers.
 */
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentParametersDocument.h"

#include "Tovrask.Bravadon.Storage/Armies/ArmyDecksDocument.h"
#include "Tovrask.Bravadon.Storage/Battles/BattleDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentModifierDocument.h"

namespace Tovrask::Bravadon::Storage
{

// Keys do not always follow the member names: Modifiers has "tMs" and CustomArmyCollection has
// "cA". Look them up here instead of deriving them.
RECORD(MatchmakingParametersDocument, Record,
    FIELD(BackendId, "bId"),
    FIELD(BackendEventId, "bEId"),
    FIELD(SendSnapshot, "sS"))

RECORD(TournamentRewardParameterDocument, Record,
    FIELD(Id, "id"),
    FIELD(Enabled, "e"))

RECORD(TournamentTimersDocument, Record,
    FIELD(NextBattleTimer, "nBT"),
    FIELD(TransitionalScreensTimer, "tST"))

RECORD(TournamentParametersDocument, Record,
    FIELD(TournamentTypeId, "tTId"),
    FIELD(ArenaId, "aId"),
    FIELD(MatchmakingParameters, "mPs"),
    FIELD(Modifiers, "tMs"),
    FIELD(RewardParameters, "rPs"),
    FIELD(OverridenBattleRewards, "oBr"),
    FIELD(TournamentRewardId, "tRId"),
    FIELD(TournamentTitleKey, "tTK"),
    FIELD(EventId, "eId"),
    FIELD(IsSocial, "iS"),
    FIELD(FocusMode, "fM"),
    FIELD(TournamentTimers, "tT"),
    FIELD(NumberOfRounds, "nOR"),
    FIELD(CustomArmyCollection, "cA"),
    FIELD(UseChampionsStamina, "uCS"),
    LOCAL(PlayAsTeamB, "pATb"),
    FIELD(CustomArmyDeckId, "cADId"))

}
