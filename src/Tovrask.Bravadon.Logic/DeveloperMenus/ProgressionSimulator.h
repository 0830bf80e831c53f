#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// How somebody plays. Rates are percents.
struct SessionSimulatorParams : Record
{
    int NumberOfTournaments = 6; // in each session
    int NumberOfSessions = 40;
    int WinRate = 70; // of battles
    int QuestsCompletionRate = 70;
    int ChampionsUpgradeDiversity = 40; // Those kept at a high level, and the chance of a further upgrade.
    int HeroesUpgradeDiversity = 15;
    float ResourcesSpending = 80; // Of the coins. A round of upgrades may take more; then it is the last.
    bool UseBattlePass = false;
    RECORD_TYPE
};

// Where the player stands after so many sessions.
struct SessionSimulationReportData : Record
{
    int SessionNumber = 0;
    bool PremiumBattlePass = false;
    int SoftCurrencyAmount = 0;
    int HardCurrencyAmount = 0;
    int CumulativeSoftCurrencyAmount = 0;
    int CumulativeHardCurrencyAmount = 0;
    int PrestigePoints = 0;
    int TournamentsPlayed = 0;
    float ChampionsLevelAverage = 0;
    float ChampionsMaxLevel = 0;
    float ChampionsMinLevel = 0;
    float NumberOfChampions = 0;
    float HeroesLevelAverage = 0;
    float HeroesMinLevel = 0;
    float HeroesMaxLevel = 0;
    float NumberOfHeroes = 0;
    float PowerLevel = 0; // of the player's best, weakest and present army
    int ArmySize = 0;
    RECORD_TYPE
};

// Now. What has been played until then is for the caller to fill in.
Ref<SessionSimulationReportData> DescribeProgress(
    const Data::PlayerUserData& player, const ApplicationContext& application);

struct TournamentSimulationProgressionData : Record
{
    int TournamentNumber = 0;
    float PowerLevelProgression = 0; // of the army
    int PrestigePointsProgression = 0;
    int ArmySizeProgression = 0;
    int SoftCurrencyProgression = 0;
    int PrestigeGained = 0;
    int NumberOfRounds = 0;
    RECORD_TYPE
};

// Lets the current player play on for many days at once. Chance decides the battles; all that they win, and what it
// buys, follows the game's own rules.
class ProgressionSimulator
{
public:
    ProgressionSimulator(const UserContext& user, ApplicationContext& application, SessionSimulatorParams parameters);

    void Run(); // Once. Throws before anything has changed when the player has nothing to play with.

    const List<Ref<SessionSimulationReportData>>& Sessions() const { return sessions; } // The first is the beginning.
    const List<Ref<TournamentSimulationProgressionData>>& Tournaments() const { return tournaments; }

    std::string SaveReport() const; // Answers the folder.

private:
    struct Session;

    void CheckPlayer() const;
    void LogReport(int sessionNumber);
    void RestartBattlePassIfFinished() const;
    void RunOneSession(int sessionNumber);

    Data::PlayerUserData& Player() const;

    const UserContext& user;
    ApplicationContext& application;
    const SessionSimulatorParams parameters;
    List<Ref<SessionSimulationReportData>> sessions;
    List<Ref<TournamentSimulationProgressionData>> tournaments;
};

}
