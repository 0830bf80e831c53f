#pragma once

#include <filesystem>
#include <string>

namespace Base
{

// A file or folder of the repository, for tests and tools that are started in it or somewhere below.
std::filesystem::path FindInRepository(const std::filesystem::path& name);

// Its bytes as they are. Throws when it cannot be read.
std::string ReadFile(const std::filesystem::path& path);

}
