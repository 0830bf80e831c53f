#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{
class TournamentConfig;
struct ApplicationContext;

// Looks for the opponents of a tournament, and starts it with them.
class MatchmakingStateModel : public TaskOwner
{
public:
    MatchmakingStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        Ref<Data::TournamentParametersData> tournamentParameters);
    ~MatchmakingStateModel();

    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;

    std::string SearchingText() const;
    static std::string GetRandomHint();

    Task<MatchmakingResult> StartMatchmaking();
    void CancelMatchmaking(); // The result says so.
    void CreateAndStartTournament(const List<Ref<Data::TournamentOpponentData>>& opponents);

private:
    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const Ref<Data::TournamentParametersData> tournamentParameters;
    std::shared_ptr<IMatchmaker> runningMatchmaker;
};

// For the player's next tournament, in the arena of the league.
Ref<Data::TournamentParametersData> CreateDefaultTournamentParameters(
    const Data::PlayerUserData& player, const ApplicationContext& application);
}
