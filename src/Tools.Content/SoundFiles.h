#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// These functions replace each recipe with the sound that the build makes from it: first the path, later the content.
void NameMadeSounds(std::vector<Asset>& assets);
void ReadMadeSounds(std::vector<Asset>& assets, const std::string& folder);

void CheckSound(Asset& asset, Problems& problems);

// Checks that each sound is named by an asset that plays it.
void CheckSoundsArePlayed(const std::vector<Asset>& assets, Problems& problems);

}
