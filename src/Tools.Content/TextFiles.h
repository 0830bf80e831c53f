#pragma once

#include "Base/RepositoryFiles.h"

namespace Content
{

using Base::ReadFile;

// Does not write the file if it already has this text, because a new time stamp would cause a rebuild.
void WriteIfChanged(const std::filesystem::path& path, const std::string& text);

}
