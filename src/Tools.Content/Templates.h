#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Notes the files and folders that a template names. Only pictures may have colours that are not the theme's.
void ReadTemplate(Asset& asset, Problems& problems);

// Has Qt check names, types and references. `types` is the folder where the build describes the classes that templates
// may place. `memory` is a file that remembers what was right: only what changed since is checked.
void LintTemplates(
    const std::vector<Asset>& assets, const std::string& types, const std::string& memory, Problems& problems);

}
