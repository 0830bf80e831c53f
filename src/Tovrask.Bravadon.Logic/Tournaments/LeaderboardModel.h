#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/Tournaments/LeaderboardPlayerData.h"

namespace Tovrask::Bravadon::Config
{
struct GameModeViewConfig;
}

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
struct PlayerUserData;
struct TournamentData;
struct TournamentOpponentData;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;

struct LeaderboardModelParameters
{
    int RoundNumber = 0;           // Whose armies are shown.
    int BattleNumber = 0;          // The last one, or the next.
    bool ShowRoundResults = false; // With the places from before the battle, from which the rows move.
    bool IsMatchmaking = false;
    bool EnableRowCellButton = false;
};

// All players of the current tournament, the first one first.
class LeaderboardModel
{
public:
    LeaderboardModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        const LeaderboardModelParameters& parameters);
    ~LeaderboardModel();

    const LeaderboardModelParameters Parameters;
    std::vector<Data::LeaderboardPlayerData> LeaderboardPlayers;
    bool ShowSearching = false; // Somebody is still to be shown.

    Data::LeaderboardPlayerData MakePlayerRow() const; // as the player is now
    int GetCurrentPlayerPlacement() const;             // From 1.
    bool ShowDamageDetails() const { return !Parameters.ShowRoundResults && !Parameters.IsMatchmaking; }
    std::optional<Data::BattleResult> GetDetailedResult(const Data::LeaderboardPlayerData& player) const;
    const Config::GameModeViewConfig& ViewConfig() const;
    std::string TryGetNameWithFlag(const Data::UserData& user) const;

private:
    Data::LeaderboardPlayerData MakeOpponentRow(const Data::TournamentOpponentData& opponent) const;
    Data::LeaderboardPlayerState GetOpponentState(
        const Data::TournamentOpponentData& opponent, bool isAlive, const Data::LeaderboardPlayerData& row) const;
    std::vector<const Config::SynergyCatalogEntry*> GetActiveSynergies(Data::ArmyData& army, bool countsAnew) const;
    void SetRoundResultsData();
    bool WonBattle(const Data::LeaderboardPlayerData& row) const;
    const Data::TournamentData& CurrentTournament() const;

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const std::unique_ptr<TournamentConfig> tournamentConfig;
};

}
