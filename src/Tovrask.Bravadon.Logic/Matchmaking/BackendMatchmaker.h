#pragma once

#include "Tovrask.Bravadon.Logic/Matchmaking/BaseMatchmaker.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Networking
{
struct ServerStatusInfo;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;

// Requests opponents from the backend: armies that other players have used.
class BackendMatchmaker : public BaseMatchmaker
{
public:
    BackendMatchmaker(Data::PlayerUserData& currentPlayer, const ApplicationContext& application,
        Networking::ApiClientInfo clientInfo, const TournamentConfig& tournamentConfig)
        : currentPlayer(currentPlayer),
          application(application),
          clientInfo(std::move(clientInfo)),
          tournamentConfig(tournamentConfig)
    {
    }

    std::string_view Type() const override { return "Backend"; }

protected:
    Task<Opponents> MatchmakeInternal(MatchmakingParameters parameters) override;

private:
    void HandleServerStatus(const Networking::ServerStatusInfo& status);

    Data::PlayerUserData& currentPlayer;
    const ApplicationContext& application;
    const Networking::ApiClientInfo clientInfo;
    const TournamentConfig& tournamentConfig;
};

}
