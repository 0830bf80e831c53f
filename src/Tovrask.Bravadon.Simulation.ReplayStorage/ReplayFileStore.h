#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Host
{
class IFiles;
}

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

// Replays as files. Whoever stores one chooses its path.
class ReplayFileStore
{
public:
    explicit ReplayFileStore(Host::IFiles& files) : files(files) {}

    // Also tells the simulation's log what was stored.
    void Store(std::string_view path, const Ref<Replay>& replay);
    // Throws when the file is missing or damaged.
    Ref<Replay> Get(std::string_view path) const;

private:
    Host::IFiles& files;
};

}
