#pragma once

#include "Base/Record.h"
#include "Base/Task.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Networking
{
struct BravadonGuildResponseSchema;
struct BravadonSnapshotSchema;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;

// Sends the tournament that has just ended to the backend. For ranked and guild tournaments, the backend answers with
// trophies or crowns, which the player then gets.
class PlayerSnapshotHandler : public TaskOwner
{
public:
    PlayerSnapshotHandler(Ref<Data::PlayerUserData> currentPlayer, const ApplicationContext& application,
        Networking::ApiClientInfo clientInfo, const TournamentConfig& tournamentConfig);
    ~PlayerSnapshotHandler();

    // Returns Failed if another try may succeed. If the backend refuses the snapshot, the error is reported and the
    // result is Completed, because every other try would be refused, too. Outside ranked and guild tournaments, the
    // snapshot is sent in the background, and the result is always Completed.
    Task<RequestTaskStatus> CreateAndSendSnapshot();

private:
    void SendNormalSnapshot() const;
    Task<bool> SendRankedSnapshot(); // Returns true if the snapshot has arrived.
    Task<bool> SendGuildSnapshot();  // Returns true if the snapshot has arrived.
    Ref<Networking::BravadonSnapshotSchema> CreateSnapshot() const;

    const Ref<Data::PlayerUserData> currentPlayer;
    const ApplicationContext& application;
    const Networking::ApiClientInfo clientInfo;
    const TournamentConfig& tournamentConfig;
};

// Must be called before the player leaves the current tournament. A guild tournament counts from its first battle on,
// and players who leave it take the last place. Otherwise they could leave and start again until they are lucky. Other
// tournaments are not reported.
void ReportForfeit(const Data::PlayerUserData& player, const ApplicationContext& application,
    const Networking::ApiClientInfo& clientInfo);

// Returns the crowns for a guild tournament if there is no real backend that calculates them.
Ref<Networking::BravadonGuildResponseSchema> GetMockGuildResponse(const Networking::BravadonSnapshotSchema& snapshot);

}
