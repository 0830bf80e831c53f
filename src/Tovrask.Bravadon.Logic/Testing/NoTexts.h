#pragma once

#include "Host/Testing/MemoryBundles.h"
#include "Host/Testing/MemoryFiles.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Localization/LocalizationAsset.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic::Testing
{

// A game without texts. Each text key is shown in place of its text.
struct NoTexts
{
    NoTexts()
    {
        packed.files["LocalBundles/catalog.json"] = R"({"bundles": [{"id": 1, "name": "texts"}],
            "assets": [{"guid": "texts/none", "extension": ".json", "bundle": 1}]})";
        const std::string folder = packed.FullPath("LocalBundles/android/");
        bundles.bundles[folder + "android.bundle"].files["AssetBundleManifest.json"] =
            R"({"bundles": [{"name": "texts"}]})";
        bundles.bundles[folder + "texts.bundle"].files["texts/none.json"] = R"({"_values": []})";
        resources.emplace(bundles, packed, kinds);

        Tovrask::Localization::TranslationsConfig config;
        config.localizationKeys = config.englishTranslations = AssetReference("texts/none");
        localizer.emplace(config, "en");
    }

    static constexpr AssetBundles::AssetKind kinds[] = {
        AssetBundles::KindOf<Tovrask::Localization::LocalizationAsset>("texts/")};
    Host::Testing::MemoryFiles packed;
    Host::Testing::MemoryBundles bundles;
    std::optional<AssetBundles::BundleResources> resources;
    std::optional<Localizer> localizer;
};

}
