#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct ChampionCatalogEntry;
struct HeroCatalogEntry;
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

struct PlayerProfileGameProgressData
{
    int ChampionsAll = 0;
    int ChampionsFound = 0;
    int HeroesAll = 0;
    int HeroesFound = 0;
    int ArtifactsAll = 0;
    int ArtifactsFound = 0;
    int ChampionsDefeated = 0;
    int HeroesDefeated = 0;
};

struct PlayerProfileMostUsedData
{
    const Config::ChampionCatalogEntry* ChampionEntry = nullptr;
    const Config::HeroCatalogEntry* HeroEntry = nullptr;
    const Config::ArtifactsCatalogEntry* ArtifactEntry = nullptr;
};

struct PlayerProfileNavigationVisualizerData
{
    int TotalNumberOfGameModes = 0;
    int CurrentGameModeIndex = 0;
};

struct PlayerProfilePerGameModeStatisticsData
{
    const Config::TournamentCatalogEntry* TournamentCatalogEntry = nullptr;
    std::string Title;

    virtual ~PlayerProfilePerGameModeStatisticsData() = default;
};

struct PlayerProfileCasualGameModeData : PlayerProfilePerGameModeStatisticsData
{
    int TournamentsPlayedCount = 0;
    int WinRatePercentage = 0;
    int TotalBattlesCount = 0;
    int BattlesWonCount = 0;
};

struct PlayerProfileRankedGameModeStatisticsData : PlayerProfilePerGameModeStatisticsData
{
};

}
