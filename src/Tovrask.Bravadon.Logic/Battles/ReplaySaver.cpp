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
    std::vector<std::string> paths;
    for (const std::string& name : Files().List(Folder))
        paths.push_back(Files().FullPath(Folder + "/" + name));
    return paths;
}

Ref<Simulation::ReplayStorage::Replay> Load(const std::string& replayFilePath)
{
    if (replayFilePath.empty())
        throw ArgumentNullException("replayFilePath");
    if (std::ranges::count(GetAllReplayFilePaths(), replayFilePath) == 0)
        throw ArgumentException("Unable to find replay at " + replayFilePath);

    return Simulation::ReplayStorage::ReplayFileStore(Files()).Get(replayFilePath);
}

void DeleteAllReplays()
{
    for (const std::string& path : GetAllReplayFilePaths())
        Files().Delete(path);
}

}
