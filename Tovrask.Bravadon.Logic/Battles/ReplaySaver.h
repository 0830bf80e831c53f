#pragma once

#include <string>
#include <vector>

// The folder of stored battles, for developers and for user support.
namespace Tovrask::Bravadon::Logic::ReplaySaver
{
std::string ReplayDirectoryPath();
std::vector<std::string> GetAllReplayFilePaths(); // Full paths.
void DeleteAllReplays();
}
