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

// Looks for the opponents of a tournament, and starts it with them.
class MatchmakingStateModel : public TaskOwner
{
public:
    MatchmakingStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        Networking::ApiClientInfo clientInfo, Ref<Data::TournamentParametersData> tournamentParameters);
    ~MatchmakingStateModel();

    static constexpr bool ShowInfoTooltip = false;
    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;
    const Logic::MatchmakingType MatchmakingType; // When the backend fails, the device does not step in.
    bool RetryMatchmaking = false;                // When the screen is in front again.

    // In both cases there is no use in searching.
    bool IsUpdateRequired() const;
    bool IsServerUnderMaintenance() const;

    static std::string MatchmakingErrorText();
    const std::string& ArenaId() const;

    Task<MatchmakingResult> StartMatchmaking(); // Whatever goes wrong, the result tells of it.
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

// For the player's next tournament, in its usual arena.
Ref<Data::TournamentParametersData> CreateDefaultTournamentParameters(
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
