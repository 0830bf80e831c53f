#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Notes the drawings and folders that a screen's template names.
void ReadTemplate(Asset& asset, Problems& problems);

// Has Qt check names, types and references. `types` is the folder where the build describes the classes that templates
// may place. `memory` is a file that remembers what was right: only what changed since is checked.
void LintTemplates(
    const std::vector<Asset>& assets, const std::string& types, const std::string& memory, Problems& problems);

}
