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

// How the simulated player plays. Rates are percentages.
struct SessionSimulatorParams : Record
{
    int NumberOfTournaments = 6; // tournaments in each session
    int NumberOfSessions = 40;
    int WinRate = 70; // share of won battles
    int QuestsCompletionRate = 70;
    // First, this percentage of the champions is upgraded: those with the highest levels. Afterwards, each champion is
    // upgraded with this probability.
    int ChampionsUpgradeDiversity = 40;
    int HeroesUpgradeDiversity = 15;
    float ResourcesSpending = 80; // The share of the coins to spend. The last round of upgrades may exceed it.
    bool UseBattlePass = false;
    RECORD_TYPE
};

// The player's progress after a number of sessions.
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
    float PowerLevel = 0; // the average of the player's best, weakest and current army
    int ArmySize = 0;
    RECORD_TYPE
};

// Describes the player's current progress. The numbers of sessions and tournaments stay 0.
Ref<SessionSimulationReportData> DescribeProgress(
    const Data::PlayerUserData& player, const ApplicationContext& application);

struct TournamentSimulationProgressionData : Record
{
    int TournamentNumber = 0;
    float PowerLevelProgression = 0; // the army's power level after the tournament
    int PrestigePointsProgression = 0;
    int ArmySizeProgression = 0;
    int SoftCurrencyProgression = 0;
    int PrestigeGained = 0;
    int NumberOfRounds = 0;
    RECORD_TYPE
};

// Simulates many days of playing with the current player. The battles are decided at random. Their rewards, and what
// the player buys with them, follow the game's own rules.
class ProgressionSimulator
{
public:
    ProgressionSimulator(const UserContext& user, ApplicationContext& application, SessionSimulatorParams parameters);

    // Call this only once. If the player has no champion, no hero or no battle pass, this throws before anything
    // changes.
    void Run();

    // The first report describes the player before the first session.
    const List<Ref<SessionSimulationReportData>>& Sessions() const { return sessions; }
    const List<Ref<TournamentSimulationProgressionData>>& Tournaments() const { return tournaments; }

    std::string SaveReport() const; // Returns the folder of the report.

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
