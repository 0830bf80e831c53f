#pragma once

#include <string>
#include <vector>

namespace Content
{

struct Asset;
class Problems;

// The build makes a sound file from each recipe. RenameSoundRecipes replaces the paths of the recipes with the paths of
// the sound files. ReplaceRecipesWithSounds replaces the texts of the recipes with the contents of the sound files,
// which are in `folder`.
void RenameSoundRecipes(std::vector<Asset>& assets);
void ReplaceRecipesWithSounds(std::vector<Asset>& assets, const std::string& folder);

void CheckSound(Asset& asset, Problems& problems);

// Reports each sound that no other asset refers to, because it is never played.
void CheckSoundsArePlayed(const std::vector<Asset>& assets, Problems& problems);

}
