#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// A recipe stands for the sound that the build makes from it.
void NameMadeSounds(std::vector<Asset>& assets);
void ReadMadeSounds(std::vector<Asset>& assets, const std::string& folder);

void CheckSound(Asset& asset, Problems& problems);

// Each is named by what plays it.
void CheckSoundsArePlayed(const std::vector<Asset>& assets, Problems& problems);

}
