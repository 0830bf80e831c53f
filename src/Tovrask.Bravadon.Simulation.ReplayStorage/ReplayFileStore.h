#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Host
{
class IFiles;
}

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

// Stores replays as files. The caller chooses the path.
class ReplayFileStore
{
public:
    explicit ReplayFileStore(Host::IFiles& files) : files(files) {}

    // Also writes the stored text to the simulation's log.
    void Store(std::string_view path, const Ref<Replay>& replay);
    // Throws when the file is missing or damaged.
    Ref<Replay> Get(std::string_view path) const;

private:
    Host::IFiles& files;
};

}
