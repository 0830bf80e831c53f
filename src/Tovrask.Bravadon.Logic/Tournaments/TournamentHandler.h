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

// Owns the life of the player's tournaments. One that begins during another pauses it; the newest is the current one.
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

    // Where the player will go on after a restart. Saves the player.
    void SetTournamentStep(Data::TournamentStep step, const TournamentConfig& config);

    // After a battle, in this order.
    void AddBattleStatisticsData(Ref<Data::BattleStatisticsData> battle);
    void FindNextOpponent(const TournamentConfig& config);
    void AdvanceTournamentRound(const TournamentConfig& config);

    void TakeOpponentFormationIfNeeded(const TournamentConfig& config);

    void AddObtainedReward(Ref<Data::ObtainedRewardData> reward); // Outside a tournament it is not noted.

    void FinishTournament(const Ref<Data::TournamentData>& tournament);  // The one before becomes current again.
    void ForfeitTournament(const Ref<Data::TournamentData>& tournament); // Also takes it back out of most statistics.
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
