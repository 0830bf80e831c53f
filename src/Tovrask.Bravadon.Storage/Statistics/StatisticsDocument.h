/*
 * Defines the stored statistics. One record of general counters is reused for the global totals,
 * for game modes and for events, so a counter added there appears in all three places. Artifacts,
 * modes and events are kept in maps by string key.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct GeneralStatisticsDocument : Record
{
    int TournamentsPlayed = 0;
    int BattlesPlayed = 0;
    int BattlesWon = 0;
    int ChampionsKilled = 0;
    int HeroesKilled = 0;
    RECORD_TYPE
};

struct ArtifactStatisticsDocument : Record
{
    int ClaimedCount = 0;
    RECORD_TYPE
};

struct GameModeStatisticsDocument : Record
{
    Ref<GeneralStatisticsDocument> GeneralStatistics;
    RECORD_TYPE
};

struct EventStatisticsDocument : Record
{
    Ref<GeneralStatisticsDocument> GeneralStatistics;
    int EventsPlayed = 0;
    int EventsWon = 0;
    RECORD_TYPE
};

struct IapStatisticDocument : Record
{
    std::string Id;
    std::optional<DateTime> Date;
    std::string TransactionId;
    Map<std::string, int> Goods;
    RECORD_TYPE
};

struct IapStatisticsDocument : Record
{
    List<Ref<IapStatisticDocument>> IapPurchases;
    /* Both lists of shows reuse the purchase record, so their entries also have a transaction id
       and goods, which start empty. */
    List<Ref<IapStatisticDocument>> UnlockSpecialOfferTierShows;
    List<Ref<IapStatisticDocument>> RotationalSpecialOfferTierShows;
    RECORD_TYPE
};

struct StatisticsDocument : Record
{
    Ref<GeneralStatisticsDocument> GlobalStatistics;
    Map<std::string, Ref<ArtifactStatisticsDocument>> ArtifactStatistics;
    Map<std::string, Ref<GameModeStatisticsDocument>> GameModeStatistics;
    Map<std::string, Ref<EventStatisticsDocument>> EventStatistics;
    Ref<IapStatisticsDocument> IapStatistics;
    /* Starts at 0, so a missing result and a time of 0 look the same. */
    int ZombieSurvivalBestTimeInSeconds = 0;
    int ZombieSurvivalMostKilledZombies = 0;
    RECORD_TYPE
};

}
