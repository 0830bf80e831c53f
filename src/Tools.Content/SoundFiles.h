#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// The build makes a sound from each recipe. The first function replaces the paths of the recipes with those of the
// sounds, and the second one replaces the contents.
void NameMadeSounds(std::vector<Asset>& assets);
void ReadMadeSounds(std::vector<Asset>& assets, const std::string& folder);

void CheckSound(Asset& asset, Problems& problems);

// Checks that each sound is named by an asset that plays it.
void CheckSoundsArePlayed(const std::vector<Asset>& assets, Problems& problems);

}
