#pragma once

#include "Base/RepositoryFiles.h"

namespace Content
{

using Base::ReadFile;

// Leaves a file alone that has this text already, so that nothing is built anew because of it.
void WriteIfChanged(const std::filesystem::path& path, const std::string& text);

}
