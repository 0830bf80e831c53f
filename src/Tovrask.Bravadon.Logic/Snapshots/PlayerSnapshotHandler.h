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

// Sends the tournament that has just ended to the backend, and gives the player the trophies or crowns it answers with.
class PlayerSnapshotHandler : public TaskOwner
{
public:
    PlayerSnapshotHandler(Ref<Data::PlayerUserData> currentPlayer, const ApplicationContext& application,
        Networking::ApiClientInfo clientInfo, const TournamentConfig& tournamentConfig);
    ~PlayerSnapshotHandler();

    // Failed: it is worth trying again. What the backend refuses it would refuse for ever, so that is reported and
    // counts as sent. Nobody waits for a snapshot that earns nothing.
    Task<RequestTaskStatus> CreateAndSendSnapshot();

private:
    void SendNormalSnapshot() const;
    Task<bool> SendRankedSnapshot(); // Tells whether it has arrived.
    Task<bool> SendGuildSnapshot();  // Tells whether it has arrived.
    Ref<Networking::BravadonSnapshotSchema> CreateSnapshot() const;

    const Ref<Data::PlayerUserData> currentPlayer;
    const ApplicationContext& application;
    const Networking::ApiClientInfo clientInfo;
    const TournamentConfig& tournamentConfig;
};

// Before the player leaves the current tournament. One of a guild counts as soon as its first battle is fought, so that
// nobody begins again until the draw is good: whoever leaves it ends last. Others are not reported.
void ReportForfeit(const Data::PlayerUserData& player, const ApplicationContext& application,
    const Networking::ApiClientInfo& clientInfo);

// The crowns for a guild tournament where there is no real backend to count them.
Ref<Networking::BravadonGuildResponseSchema> GetMockGuildResponse(const Networking::BravadonSnapshotSchema& snapshot);

}
