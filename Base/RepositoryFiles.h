#pragma once

#include <filesystem>

namespace Base
{

// A file or folder of the repository, for tests and tools that are started in it or somewhere below.
std::filesystem::path FindInRepository(const std::filesystem::path& name);

}
