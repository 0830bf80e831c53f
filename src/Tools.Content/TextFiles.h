#pragma once

#include "Base/RepositoryFiles.h"

namespace Content
{

using Base::ReadFile;

// Leaves the file alone if it already has this text. So nothing is rebuilt because of it.
void WriteIfChanged(const std::filesystem::path& path, const std::string& text);

}
