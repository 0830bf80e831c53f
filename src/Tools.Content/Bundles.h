#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;

// Writes the bundles that changed, the catalog and the manifest into the folder where the game expects them. Removes
// bundles that no asset belongs to any more.
void WriteBundles(const std::vector<Asset>& assets, const std::string& folder, const std::string& workFolder);

}
