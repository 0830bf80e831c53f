#pragma once

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{
struct Replay;
}

#include <string>
#include <vector>

// The folder of stored battles, for developers and for user support.
namespace Tovrask::Bravadon::Logic::ReplaySaver
{

std::string ReplayDirectoryPath();
std::vector<std::string> GetAllReplayFilePaths();                               // Full paths.
Ref<Simulation::ReplayStorage::Replay> Load(const std::string& replayFilePath); // Throws if the folder lacks this file.
void DeleteAllReplays();

}
