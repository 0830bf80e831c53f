#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"

#include "Base/Format.h"

namespace Tovrask::Bravadon::Data
{

RECORD(GeneralStatisticsData, Record,
    FIELD(TournamentsPlayed),
    FIELD(BattlesPlayed),
    FIELD(BattlesWon),
    FIELD(ChampionsKilled),
    FIELD(HeroesKilled))

RECORD(ArtifactStatisticsData, Record,
    FIELD(ClaimedCount))

RECORD(GameModeStatisticsData, Record,
    FIELD(GeneralStatistics))

RECORD(EventStatisticsData, Record,
    FIELD(GeneralStatistics),
    FIELD(EventsPlayed),
    FIELD(EventsWon))

RECORD(IapStatisticData, Record,
    FIELD(Id),
    FIELD(Date),
    FIELD(TransactionId),
    FIELD(Goods))

RECORD(IapStatisticsData, Record,
    FIELD(IapPurchases),
    FIELD(UnlockSpecialOfferTierShows),
    FIELD(RotationalSpecialOfferTierShows))

RECORD(StatisticsData, Record,
    FIELD(GlobalStatistics),
    FIELD(ArtifactStatistics),
    FIELD(GameModeStatistics),
    FIELD(EventStatistics),
    FIELD(IapStatistics),
    FIELD(ZombieSurvivalBestTimeInSeconds),
    FIELD(ZombieSurvivalMostKilledZombies))

std::string GeneralStatisticsData::ToString() const
{
    return Format(
        "TournamentsPlayed: {0}, BattlesPlayed: {1}, BattlesWon: {2}, ChampionsKilled: {3}, HeroesKilled: {4}",
        TournamentsPlayed, BattlesPlayed, BattlesWon, ChampionsKilled, HeroesKilled);
}

std::string EventStatisticsData::ToString() const
{
    return Format("EventsPlayed: {0}, EventsCompleted: {1}, GeneralStatistics: {2}", EventsPlayed, EventsWon,
        GeneralStatistics->ToString());
}

}
