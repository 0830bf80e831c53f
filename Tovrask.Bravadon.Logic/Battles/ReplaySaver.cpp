#include "Tovrask.Bravadon.Logic/Battles/ReplaySaver.h"

#include "Host/Files.h"
#include "Host/Platform.h"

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

void DeleteAllReplays()
{
    for (const std::string& path : GetAllReplayFilePaths())
        Files().Delete(path);
}
}
