/*
 * Binds the members of the quest task records to short JSON keys. A base record holds what tasks
 * share, and derived records add the conditions of one kind of task. The derived types are
 * collected in a class list, which the family registration of the base takes. The keys are part of
 * the saved text, so after a key is changed, values stored under the old one no longer match it.
 */
#include "Tovrask.Bravadon.Storage/Quests/GameTaskDocument.h"

#include "Tovrask.Bravadon.Config/Quests/GameTasksCatalog.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(GameTaskCustomRewardDocument, Record,
    FIELD(RunesAmount, "rA"),
    FIELD(GuildSoftCurrencyAmount, "gSCA"),
    FIELD(GuildPremiumCurrencyAmount, "gPCA"))

RECORD(ClaimArtifactGameTaskDocument, GameTaskDocument,
    FIELD(MaxTierRequired, "mTR"))

RECORD(DealDamageGameTaskDocument, GameTaskDocument,
    FIELD(ChampionCondition, "cC"),
    FIELD(HeroCondition, "hC"),
    FIELD(OriginCondition, "oC"),
    FIELD(ClassCondition, "cLC"))

RECORD(GainCurrencyGameTaskDocument, GameTaskDocument,
    FIELD(CurrencyId, "cId"))

RECORD(OpenChestGameTaskDocument, GameTaskDocument)

RECORD(PlayBattleGameTaskDocument, GameTaskDocument,
    FIELD(WinCondition, "wC"),
    FIELD(ChampionCondition, "cC"),
    FIELD(HeroCondition, "hC"),
    FIELD(OriginCondition, "oC"),
    FIELD(ClassCondition, "cLC"))

RECORD(PlayEventGameTaskDocument, GameTaskDocument)

RECORD(PlayTournamentGameTaskDocument, GameTaskDocument,
    FIELD(WinCondition, "wC"))

RECORD(ReachNextRankGameTaskDocument, GameTaskDocument,
    FIELD(RankToReach, "rTR"))

RECORD(SpendCurrencyGameTaskDocument, GameTaskDocument,
    FIELD(CurrencyId, "cId"))

RECORD(UpgradeCharacterGameTaskDocument, GameTaskDocument,
    FIELD(UpgradeCharacterTypeCondition, "uc"))

using GameTaskDocuments = Classes<ClaimArtifactGameTaskDocument, DealDamageGameTaskDocument,
    GainCurrencyGameTaskDocument, OpenChestGameTaskDocument, PlayBattleGameTaskDocument, PlayEventGameTaskDocument,
    PlayTournamentGameTaskDocument, ReachNextRankGameTaskDocument, SpendCurrencyGameTaskDocument,
    UpgradeCharacterGameTaskDocument>;
// A new task type needs its own RECORD and an entry in GameTaskDocuments. The key "wCl" of
// WasCollected stays apart from "wC", which PlayBattleGameTaskDocument and
// PlayTournamentGameTaskDocument use for WinCondition.
RECORD_FAMILY(GameTaskDocument, Record, GameTaskDocuments,
    FIELD(Id, "id"),
    FIELD(Amount, "a"),
    FIELD(Count, "c"),
    FIELD(CustomReward, "cR"),
    FIELD(WasCollected, "wCl"),
    LOCAL(NotificationPending, "nPe"),
    FIELD(IsRepeatable, "iR"),
    FIELD(IsBattlePassTask, "iBPT"))

}
