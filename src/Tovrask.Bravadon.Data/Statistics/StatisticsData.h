#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct GeneralStatisticsData : Record
{
    int TournamentsPlayed = 0;
    int BattlesPlayed = 0;
    int BattlesWon = 0;
    int ChampionsKilled = 0;
    int HeroesKilled = 0;
    RECORD_TYPE

    std::string ToString() const;
};

struct ArtifactStatisticsData : Record
{
    int ClaimedCount = 0;
    RECORD_TYPE
};

struct GameModeStatisticsData : Record
{
    Ref<GeneralStatisticsData> GeneralStatistics = New<GeneralStatisticsData>();
    RECORD_TYPE
};

struct EventStatisticsData : Record
{
    Ref<GeneralStatisticsData> GeneralStatistics = New<GeneralStatisticsData>();
    int EventsPlayed = 0;
    int EventsWon = 0;
    RECORD_TYPE

    std::string ToString() const;
};

// A purchase, or a special offer that was shown.
struct IapStatisticData : Record
{
    std::string Id;
    std::optional<DateTime> Date;
    std::string TransactionId; // empty if the store has sent none
    // The bought currencies. If the player switches to another saved game, that game gets them, too.
    Map<std::string, int> Goods;
    RECORD_TYPE
};

struct IapStatisticsData : Record
{
    List<Ref<IapStatisticData>> IapPurchases;
    List<Ref<IapStatisticData>> UnlockSpecialOfferTierShows;
    List<Ref<IapStatisticData>> RotationalSpecialOfferTierShows;
    RECORD_TYPE
};

struct StatisticsData : Record
{
    Ref<GeneralStatisticsData> GlobalStatistics = New<GeneralStatisticsData>();
    Map<std::string, Ref<ArtifactStatisticsData>> ArtifactStatistics;
    Map<std::string, Ref<GameModeStatisticsData>> GameModeStatistics;
    Map<std::string, Ref<EventStatisticsData>> EventStatistics;
    Ref<IapStatisticsData> IapStatistics = New<IapStatisticsData>();
    int ZombieSurvivalBestTimeInSeconds = 0;
    int ZombieSurvivalMostKilledZombies = 0;
    RECORD_TYPE
};

}
