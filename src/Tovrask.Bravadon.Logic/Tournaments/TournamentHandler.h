#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
enum class TournamentStep;
struct BattleStatisticsData;
struct ObtainedRewardData;
struct PlayerUserData;
struct TournamentData;
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

class PlayerRepository;
class TournamentConfig;
class TournamentConfigurationProvider;
class UserContext;

// Starts, continues and ends the player's tournaments. A tournament that starts during another one pauses it. The
// newest one is the current one.
class TournamentHandler
{
public:
    TournamentHandler(const Config::Catalogs& catalogs, const UserContext& user,
        const TournamentConfigurationProvider& configurationProvider, PlayerRepository& players)
        : catalogs(catalogs), user(user), configurationProvider(configurationProvider), players(players)
    {
    }

    void CreateAndSetTournament(
        List<Ref<Data::TournamentOpponentData>> opponents, Ref<Data::TournamentParametersData> parameters);
    void StartTournament(const TournamentConfig& config); // All heroes are healed, and the first opponent is found.

    // Sets the step at which the player continues after a restart. Saves the player.
    void SetTournamentStep(Data::TournamentStep step, const TournamentConfig& config);

    // After a battle, call these three functions in this order.
    void AddBattleStatisticsData(Ref<Data::BattleStatisticsData> battle);
    void FindNextOpponent(const TournamentConfig& config);
    void AdvanceTournamentRound(const TournamentConfig& config);

    void TakeOpponentFormationIfNeeded(const TournamentConfig& config);

    void AddObtainedReward(Ref<Data::ObtainedRewardData> reward); // does nothing outside a tournament

    // If this was the current tournament, the previous one becomes current again.
    void FinishTournament(const Ref<Data::TournamentData>& tournament);
    void ForfeitTournament(const Ref<Data::TournamentData>& tournament); // also removes it from most statistics
    void FinishAllTournaments();

private:
    Data::PlayerUserData& Player() const;
    Data::TournamentData& CurrentTournament() const;

    void SelectArmyDeck(const Data::TournamentData& tournament, bool isInsideAnother);
    void RestoreArmyDeck(const Data::TournamentData& finished);
    void OnPostBattleStep();
    void OnFinishStep(const TournamentConfig& config);

    const Config::Catalogs& catalogs;
    const UserContext& user;
    const TournamentConfigurationProvider& configurationProvider;
    PlayerRepository& players;
};

}
