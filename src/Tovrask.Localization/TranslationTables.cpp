#include "Tovrask.Localization/TranslationTables.h"

#include "Host/Platform.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Localization/LanguageCodes.h"

namespace Tovrask::Localization
{

namespace
{

constexpr std::string_view OverriddenLanguage = "LocalizationManager.OverriddenLanguage";

}

std::string_view GetStartLanguage(std::string_view deviceLanguage)
{
    const std::string* overridden =
        Host::Platform::Current().preferences.Open("PlayerPrefs").TryGet(OverriddenLanguage);
    return LanguageCodes::Parse(overridden && !overridden->empty() ? *overridden : deviceLanguage);
}

Task<TranslationTables> LoadTablesAsync(TranslationsConfig config, std::string language)
{
    // All tables are loaded at the same time. The loop below only waits for them.
    auto& resources = AssetBundles::BundleResources::Current();
    std::vector<Task<std::shared_ptr<const Shared>>> loads;
    loads.push_back(resources.LoadAssetAsync(config.localizationKeys));
    loads.push_back(resources.LoadAssetAsync(config.TranslationsFor(LanguageCodes::Default)));
    if (language != LanguageCodes::Default)
        loads.push_back(resources.LoadAssetAsync(config.TranslationsFor(language)));

    TranslationTables tables;
    for (auto& load : loads)
    {
        try
        {
            tables.push_back(co_await std::move(load));
        }
        catch (const CanceledException&)
        {
            throw;
        }
        catch (const Exception&) // The Localizer tries to load this table again and handles the error.
        {
        }
    }
    co_return tables;
}

}
