#include "LocalServer/Matchmaking/PostedSnapshots.h"

#include "Host/Text/ForeignText.h"
#include "LocalServer/Guilds/GuildRegister.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/SnapshotValidators.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;

RECORD(SnapshotArchive, Record, FIELD(Snapshots))

namespace
{

constexpr size_t MostSnapshots = 24; // The number is small, because all snapshots are saved again with each new one.
constexpr size_t LargestSnapshot = 1 << 18; // in bytes; 30 times the size of a long tournament

}

PostedSnapshots::PostedSnapshots(GameServer& server)
    : server(server), archive(server.files, "snapshots", BackendConfigs::BackendJson)
{
}

Ref<PostedSnapshots::Snapshot> PostedSnapshots::Read(const Request& request) const
{
    if (request.body.size() > LargestSnapshot)
        throw BadRequestException("The snapshot is too large.");
    const Ref<Snapshot> snapshot = request.Read<Snapshot>();
    if (snapshot->TournamentId.empty() || snapshot->TournamentMode.empty())
        throw BadRequestException("The snapshot names no tournament.");
    try
    {
        Logic::ValidateArmies(*snapshot, server.Catalogs()); // Also throws if there are no battles.
    }
    catch (const Logic::MatchmakingException& error)
    {
        throw BadRequestException(error.Message());
    }

    // A manipulated game could name another player as the sender, so the server fills in these values.
    snapshot->Uid = request.uid;
    snapshot->SocialId = server.Feature<People>().AccountOfDevice(request.uid).User->SocialId;
    snapshot->PlayerName = Host::ToOneLine(snapshot->PlayerName, Host::LongestName);
    server.Feature<GuildRegister>().CopyGuildOf(snapshot->SocialId, *snapshot);
    snapshot->Battles.back()->FinalBattle = true; // The games of other players refuse opponents without a final battle.
    return snapshot;
}

void PostedSnapshots::Keep(const Ref<Snapshot>& snapshot)
{
    List<Ref<Snapshot>>& kept = archive->Snapshots;
    // If an answer is lost, the game sends the same tournament again.
    kept.RemoveIf([&](const Ref<Snapshot>& other)
        { return other->Uid == snapshot->Uid && other->TournamentId == snapshot->TournamentId; });
    if (kept.size() >= MostSnapshots)
        kept.RemoveAt(0);
    kept.Add(snapshot);
    archive.SaveSoon();
}

}
