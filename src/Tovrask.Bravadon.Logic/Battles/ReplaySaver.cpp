#include "Tovrask.Bravadon.Logic/Battles/ReplaySaver.h"

#include "Host/Files.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/ReplayFileStore.h"

namespace Tovrask::Bravadon::Logic::ReplaySaver
{

namespace
{

const std::string Folder = "Replay";

Host::IFiles& Files() { return *Host::Platform::Current().files; }

}

std::string ReplayDirectoryPath() { return Files().FullPath(Folder); }

std::vector<std::string> GetAllReplayFilePaths()
{
    std::vector<std::string> paths = Files().List(Folder);
    for (std::string& path : paths)
        path = Files().FullPath(Folder + "/" + path);
    return paths;
}

Ref<Simulation::ReplayStorage::Replay> Load(const std::string& path)
{
    if (path.empty())
        throw ArgumentNullException("replayFilePath");
    if (std::ranges::count(GetAllReplayFilePaths(), path) == 0)
        throw ArgumentException("Unable to find replay at " + path);

    return Simulation::ReplayStorage::ReplayFileStore(Files()).Get(path);
}

void DeleteAllReplays()
{
    for (const std::string& path : GetAllReplayFilePaths())
        Files().Delete(path);
}

}
