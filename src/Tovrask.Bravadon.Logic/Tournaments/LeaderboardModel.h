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
    int RoundNumber = 0;           // the round whose armies are shown
    int BattleNumber = 0;          // the battle that has just ended, or, before a battle, the next one
    bool ShowRoundResults = false; // The rows start at their old positions and move to the new ones.
    bool IsMatchmaking = false;
    bool EnableRowCellButton = false;
};

// All players of the current tournament, sorted by position.
class LeaderboardModel
{
public:
    LeaderboardModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        const LeaderboardModelParameters& parameters);
    ~LeaderboardModel();

    const LeaderboardModelParameters Parameters;
    std::vector<Data::LeaderboardPlayerData> LeaderboardPlayers;
    bool ShowSearching = false; // An opponent is still hidden and will be revealed.

    Data::LeaderboardPlayerData MakePlayerRow() const; // with the player's current data
    int GetCurrentPlayerPlacement() const;             // 1 for the first place
    bool ShowDamageDetails() const { return !Parameters.ShowRoundResults && !Parameters.IsMatchmaking; }
    std::optional<Data::BattleResult> GetDetailedResult(const Data::LeaderboardPlayerData& player) const;
    const Config::GameModeViewConfig& ViewConfig() const;
    std::string TryGetNameWithFlag(const Data::UserData& user) const;

private:
    Data::LeaderboardPlayerData MakeOpponentRow(const Data::TournamentOpponentData& opponent) const;
    Data::LeaderboardPlayerState GetOpponentState(const Data::LeaderboardPlayerData& row) const;
    std::vector<const Config::SynergyCatalogEntry*> GetActiveSynergies(
        Data::ArmyData& army, bool recalculates = true) const;
    void SetRoundResultsData();
    bool WonBattle(const Data::LeaderboardPlayerData& row) const;
    const Data::TournamentData& CurrentTournament() const;

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const std::unique_ptr<TournamentConfig> tournamentConfig;
};

}
