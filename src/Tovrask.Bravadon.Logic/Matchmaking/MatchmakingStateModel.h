#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;

// Finds the opponents of a tournament, and starts the tournament with them.
class MatchmakingStateModel : public TaskOwner
{
public:
    MatchmakingStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        Networking::ApiClientInfo clientInfo, Ref<Data::TournamentParametersData> tournamentParameters);
    ~MatchmakingStateModel();

    static constexpr bool ShowInfoTooltip = false;
    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;
    // If this is Backend and the backend fails, the device does not generate opponents instead.
    const Logic::MatchmakingType MatchmakingType;
    bool RetryMatchmaking = false; // true to search again when the screen returns to the front

    // If one of these is true, a search is useless.
    bool IsUpdateRequired() const;
    bool IsServerUnderMaintenance() const;

    static std::string MatchmakingErrorText();
    const std::string& ArenaId() const;

    Task<MatchmakingResult> StartMatchmaking(); // Never throws; errors are in the result.
    void CancelMatchmaking();
    void CreateAndStartTournament(const List<Ref<Data::TournamentOpponentData>>& opponents);

private:
    std::unique_ptr<IMatchmaker> CreateMatchmaker() const;
    MatchmakingParameters CreateParameters() const;

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const Networking::ApiClientInfo clientInfo;
    const Ref<Data::TournamentParametersData> tournamentParameters;
    std::unique_ptr<IMatchmaker> runningMatchmaker;
};

// Creates the parameters for a tournament of the player's current type, in its usual arena.
Ref<Data::TournamentParametersData> CreateDefaultTournamentParameters(
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
