#include "Tovrask.Localization/Localizer.h"

#include "Base/ReportOnce.h"
#include "Host/Log.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Localization/LanguageCodes.h"
#include "Tovrask.Localization/LocalizationAsset.h"
#include "Tovrask.Localization/LocalizationHelper.h"
#include "Tovrask.Localization/TranslationTables.h"

namespace Tovrask::Localization
{

namespace
{

Localizer* instance = nullptr;

// Returns what is shown in place of a missing text, such as "shop.price (250)".
std::string KeyWithValues(std::string_view key, std::span<const FormatArgument> values)
{
    std::string text(key);
    std::string_view separator = " (";
    for (const FormatArgument& value : values)
    {
        text += separator;
        text += value.ToText({}, Culture::Current());
        separator = ", ";
    }
    return values.empty() ? text : text + ")";
}

}

std::string FormatText(std::string_view text, std::span<const FormatArgument> values)
{
    if (values.empty())
        return std::string(text);
    try
    {
        return FormatAll(Culture::Current(), text, values);
    }
    catch (const FormatException&)
    {
        // A countdown fills the same text again and again.
        const std::string message = "Cannot fill the text \"" + std::string(text) + "\".";
        ReportOnce(std::make_exception_ptr(FormatException(message, std::current_exception())));
        return std::string(text);
    }
}

Localizer::Localizer(const TranslationsConfig& config, std::string_view deviceLanguage)
    : config(config),
      keys(AssetBundles::BundleResources::Current().LoadAsset<LocalizationAsset>(config.localizationKeys)),
      defaultTexts(LoadTexts(LanguageCodes::Default)),
      texts(defaultTexts),
      language(LanguageCodes::Default)
{
    for (size_t i = 0; i < keys->Values().size(); i++)
        positions.emplace(keys->Values()[i], i);

    // If loading the texts of this language fails, the game starts in the default language.
    Guard([&] { ChangeLanguage(GetStartLanguage(deviceLanguage)); });
    instance = this;
}

Localizer::~Localizer() { instance = nullptr; }

Localizer& Localizer::Instance()
{
    if (!instance)
        throw InvalidOperationException("There are no texts yet.");
    return *instance;
}

void Localizer::ChangeLanguage(std::string_view languageCode)
{
    const std::string_view newLanguage = LanguageCodes::Parse(languageCode);
    if (newLanguage == language)
        return;

    texts = LoadTexts(newLanguage); // If this throws, the old language stays.
    language = newLanguage;
    OnLanguageChanged.Raise();
}

std::string Localizer::GetFilledText(std::string_view key, std::span<const FormatArgument> values) const
{
    const std::string* text = TryGetText(key);
    if (!text)
    {
        const bool isNew = missingKeys.emplace(key).second;
        if (isNew && !key.empty()) // An empty key means that there is no text.
            Host::WriteLog(Host::LogKind::Warning, "No text has the key \"" + std::string(key) + "\".");
        return KeyWithValues(key, values);
    }

    std::string filled = FormatText(*text, values);
    if (language == "ar") // Arabic
        return LocalizationHelper::FixArabic(filled);
    return filled;
}

Localizer::Texts Localizer::LoadTexts(std::string_view languageCode) const
{
    auto loaded =
        AssetBundles::BundleResources::Current().LoadAsset<LocalizationAsset>(config.TranslationsFor(languageCode));
    if (loaded->Values().size() != keys->Values().size())
        throw ArgumentOutOfRangeException("translations",
            Format("Number of keys does not match number of translations!\nKey: {0}, {1}: {2}", keys->Values().size(),
                languageCode, loaded->Values().size()));
    return loaded;
}

const std::string* Localizer::TryGetText(std::string_view key) const
{
    const auto position = positions.find(key);
    if (position == positions.end())
        return nullptr;

    const std::string& text = texts->Values()[position->second];
    if (!text.empty())
        return &text;

    const std::string& defaultText = defaultTexts->Values()[position->second];
    return defaultText.empty() ? nullptr : &defaultText;
}

}
