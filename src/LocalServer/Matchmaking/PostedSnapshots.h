#pragma once

#include "LocalServer/GameServer.h"
#include "LocalServer/Kept.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"

namespace LocalServer
{

struct SnapshotArchive : Base::Record
{
    Base::List<Base::Ref<Tovrask::Bravadon::Networking::BravadonSnapshotSchema>> Snapshots; // The oldest first.
    RECORD_TYPE
};

// The latest tournaments that real players have sent.
class PostedSnapshots
{
public:
    using Snapshot = Tovrask::Bravadon::Networking::BravadonSnapshotSchema;

    explicit PostedSnapshots(GameServer& server);

    // Returns the snapshot of a request. The sender is filled in, and the last battle is marked as the final one.
    // Throws a BadRequestException if the snapshot is invalid.
    Base::Ref<Snapshot> Read(const Request& request) const;
    void Keep(const Base::Ref<Snapshot>& snapshot); // replaces an earlier snapshot of the same tournament
    const Base::List<Base::Ref<Snapshot>>& All() const { return archive->Snapshots; }

private:
    GameServer& server;
    Kept<SnapshotArchive> archive;
};

}
