/*
 * Maps gameplay and purchase statistics to short JSON keys. The root record nests global totals,
 * maps for artifacts, game modes and events, and the purchase history.
 */
#include "Tovrask.Bravadon.Storage/Statistics/StatisticsDocument.h"

namespace Tovrask::Bravadon::Storage
{

// The same key can mean different members in different records: "gSs" is GeneralStatistics in the
// game mode and event records but GlobalStatistics in StatisticsDocument. They do not clash,
// because these records are separate JSON objects.
RECORD(GeneralStatisticsDocument, Record,
    FIELD(TournamentsPlayed, "tP"),
    FIELD(BattlesPlayed, "bP"),
    FIELD(BattlesWon, "bW"),
    FIELD(ChampionsKilled, "cK"),
    FIELD(HeroesKilled, "hK"))

RECORD(ArtifactStatisticsDocument, Record,
    FIELD(ClaimedCount, "cC"))

RECORD(GameModeStatisticsDocument, Record,
    FIELD(GeneralStatistics, "gSs"))

RECORD(EventStatisticsDocument, Record,
    FIELD(GeneralStatistics, "gSs"),
    FIELD(EventsPlayed, "eP"),
    FIELD(EventsWon, "eW"))

RECORD(IapStatisticDocument, Record,
    FIELD(Id, "id"),
    FIELD(Date, "d"),
    FIELD(TransactionId, "t"),
    FIELD(Goods, "g"))

RECORD(IapStatisticsDocument, Record,
    FIELD(IapPurchases, "iPs"),
    FIELD(UnlockSpecialOfferTierShows, "uSOTSs"),
    FIELD(RotationalSpecialOfferTierShows, "rSOTSs"))

RECORD(StatisticsDocument, Record,
    FIELD(GlobalStatistics, "gSs"),
    FIELD(ArtifactStatistics, "aSs"),
    FIELD(GameModeStatistics, "gMSs"),
    FIELD(EventStatistics, "eSs"),
    FIELD(IapStatistics, "iSs"),
    FIELD(ZombieSurvivalBestTimeInSeconds, "zSBTS"),
    FIELD(ZombieSurvivalMostKilledZombies, "zSMKZ"))

}
