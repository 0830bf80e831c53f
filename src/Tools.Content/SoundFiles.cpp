#include "Tools.Content/SoundFiles.h"

#include "Base/Errors.h"
#include "Host/Audio/AudioClip.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/TextFiles.h"

namespace Content
{

namespace
{

bool IsFromRecipe(const Asset& asset) { return asset.path.starts_with("sounds/") && asset.file.ends_with(".json"); }

}

// The build makes a sound file from each recipe. From now on, the asset has the path of this sound file.
void RenameSoundRecipes(std::vector<Asset>& assets)
{
    for (Asset& asset : assets)
    {
        if (IsFromRecipe(asset))
            asset.path = asset.guid + ".sound";
    }
}

// The build has made a sound file from each recipe. The asset gets the contents of this file.
void ReplaceRecipesWithSounds(std::vector<Asset>& assets, const std::string& folder)
{
    for (Asset& asset : assets)
    {
        if (IsFromRecipe(asset))
            asset.text = ReadFile(folder + "/" + asset.path);
    }
}

void CheckSound(Asset& asset, Problems& problems)
{
    try
    {
        Host::AudioClip clip(asset.text); // throws if the file is damaged
    }
    catch (const Base::Exception& error)
    {
        problems.Add(asset.file, error.Message());
    }
}

void CheckSoundsArePlayed(const std::vector<Asset>& assets, Problems& problems)
{
    std::set<std::string> playedSounds; // the names that other assets contain
    for (const Asset& asset : assets)
    {
        if (asset.path.starts_with("sounds/"))
            continue; // These files contain sounds, and no names.
        playedSounds.merge(QuotedNames(asset.text, "audio/"));
        playedSounds.merge(QuotedNames(asset.text, "sounds/"));
    }
    for (const Asset& asset : assets)
    {
        const bool isSound = asset.path.starts_with("audio/") || asset.path.starts_with("sounds/");
        if (isSound && !playedSounds.contains(asset.guid))
            problems.Add(asset.file, "Nothing plays " + asset.guid + ".");
    }
}

}
