#include "Tovrask.Bravadon.Storage/BattlePass/BattlePassDocument.h"

#include "Tovrask.Bravadon.Storage/Currencies/CurrencyDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(BattlePassProgressDocument, Record,
    FIELD(StartTime, "sT"),
    FIELD(Points, "p"),
    FIELD(ClaimedFreeRewards, "cFRs"),
    FIELD(ClaimedPremiumRewards, "cPRs"))

RECORD(BattlePassDocument, Record,
    FIELD(Id, "id"),
    FIELD(StartTime, "sT"),
    FIELD(EndTime, "eT"),
    FIELD(HasPremium, "hP"),
    FIELD(AmountPerRank, "aPR"),
    FIELD(PremiumUnlockTierPrice, "pUTP"),
    FIELD(PremiumQuestPointsMultiplier, "pQPM"),
    FIELD(ValueBattlePassText, "vBPT"),
    FIELD(FreeRewards, "fRs"),
    FIELD(PremiumRewards, "pRs"),
    FIELD(IsFirstTierFree, "iFTf"),
    FIELD(LastTimeCatchUpSeen, "lTCUs"),
    FIELD(FreeRerollArtifactClaimed, "fRAC"),
    LOCAL(FormerSeason, "fS"),
    FIELD(PremiumSeasons, "pSs"))

RECORD(ChestBattlePassRewardDocument, BattlePassRewardDocument,
    FIELD(ChestId, "cId"),
    FIELD(Amount, "a"))

RECORD(CurrencyBattlePassRewardDocument, BattlePassRewardDocument,
    FIELD(Currency, "cR"))

RECORD(ChampionBattlePassRewardDocument, CurrencyBattlePassRewardDocument)

RECORD(HeroBattlePassRewardDocument, CurrencyBattlePassRewardDocument)

using BattlePassRewardDocuments = Classes<ChestBattlePassRewardDocument, CurrencyBattlePassRewardDocument,
    ChampionBattlePassRewardDocument, HeroBattlePassRewardDocument>;
RECORD_FAMILY(BattlePassRewardDocument, Record, BattlePassRewardDocuments,
    FIELD(Claimed, "c"))

}
