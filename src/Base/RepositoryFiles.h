#pragma once

#include <filesystem>
#include <string>

namespace Base
{

// Finds a file or folder of the repository. For tests and tools that are started in the repository or in one of its
// folders.
std::filesystem::path FindInRepository(const std::filesystem::path& name);

// Returns the file's bytes unchanged. Throws if the file cannot be read.
std::string ReadFile(const std::filesystem::path& path);

// Also creates the file's folder. Throws if the file cannot be written.
void WriteFile(const std::filesystem::path& path, std::string_view content);

}
