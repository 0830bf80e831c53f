#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplayFileStore.h"

#include "Base/Unicode.h"
#include "Host/Files.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplaySerializer.h"
#include "Tovrask.Bravadon.Simulation/SimulationLogger.h"

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

namespace
{

void CheckPath(std::string_view path)
{
    if (IsBlank(path))
        throw ArgumentNullException("path");
}

}

void ReplayFileStore::Store(std::string_view path, const Ref<Replay>& replay)
{
    CheckPath(path);
    if (!replay)
        throw ArgumentNullException("replay");

    const std::string json = ToJson(*replay);
    SimulationLogger::Log(json); // Does nothing unless the host has registered a logger.
    files.Write(path, json);
}

Ref<Replay> ReplayFileStore::Get(std::string_view path) const
{
    CheckPath(path);
    const std::optional<std::string> json = files.TryRead(path);
    if (!json)
        throw Host::FileNotFoundException("Replay file not found at path: " + std::string(path));

    return ReplayFromJson(*json);
}

}
