#include "Tools.Content/SoundFiles.h"

#include "Base/Errors.h"
#include "Host/Audio/AudioClip.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Problems.h"
#include "Tools.Content/TextFiles.h"

#include <set>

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
            asset.path = asset.guid + ".sound";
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

void CheckSoundsArePlayed(const std::vector<Asset>& assets, Problems& problems)
{
    std::set<std::string_view> named;
    for (const Asset& asset : assets)
    {
        if (asset.path.starts_with("sounds/"))
            continue;
        const std::string_view text = asset.text;
        for (const std::string_view start : {"\"audio/", "\"sounds/"})
        {
            for (size_t quote = text.find(start); quote != text.npos; quote = text.find(start, quote + 1))
                named.insert(text.substr(quote + 1, text.find('"', quote + 1) - quote - 1));
        }
    }
    for (const Asset& asset : assets)
    {
        const bool isSound = asset.path.starts_with("audio/") || asset.path.starts_with("sounds/");
        if (isSound && !named.contains(asset.guid))
            problems.Add(asset.file, 0, "Nothing plays " + asset.guid + ".");
    }
}

}
