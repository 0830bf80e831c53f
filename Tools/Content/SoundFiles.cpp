#include "Tools/Content/SoundFiles.h"

#include "Base/Errors.h"
#include "Host/Audio/AudioClip.h"
#include "Tools/Content/Asset.h"
#include "Tools/Content/Problems.h"
#include "Tools/Content/TextFiles.h"

namespace Content
{

namespace
{

bool IsFromRecipe(const Asset& asset) { return asset.path.starts_with("sounds/") && asset.file.ends_with(".json"); }

}

void NameMadeSounds(std::vector<Asset>& assets)
{
    for (Asset& asset : assets)
    {
        if (IsFromRecipe(asset))
            asset.path = asset.guid + ".flac";
    }
}

void ReadMadeSounds(std::vector<Asset>& assets, const std::string& folder)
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
        Host::AudioClip clip(asset.text);
    }
    catch (const Base::Exception& error)
    {
        problems.Add(asset.file, 0, error.Message());
    }
}

}
