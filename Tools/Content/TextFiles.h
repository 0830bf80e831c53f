#pragma once

#include <filesystem>
#include <string>

namespace Content
{

std::string ReadFile(const std::filesystem::path& path);

// Leaves a file alone that has this text already, so that nothing is built anew because of it.
void WriteIfChanged(const std::filesystem::path& path, const std::string& text);

}
