#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// Adds links to the files and folders that a template names. Also reports colours that are not from the theme; only
// pictures may have them.
void ReadTemplate(Asset& asset, Problems& problems);

// Checks names, types and references with qmllint. `types` is the folder where the build describes the classes that
// templates may use. `memory` is a file with the checksums of the templates without mistakes, which are not checked
// again.
void LintTemplates(
    const std::vector<Asset>& assets, const std::string& types, const std::string& memory, Problems& problems);

}
