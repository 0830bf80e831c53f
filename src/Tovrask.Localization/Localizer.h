#pragma once

#include "Base/Event.h"
#include "Tovrask.Localization/ILocalizer.h"
#include "Tovrask.Localization/TranslationsConfig.h"

#include <memory>
#include <set>
#include <unordered_map>

namespace Tovrask::Localization
{

struct LocalizationAsset;

// The game's texts. Only one localizer exists at a time.
class Localizer : public ILocalizer
{
public:
    // Begins with the device's language, or with another one that is set in the preferences.
    Localizer(const TranslationsConfig& config, std::string_view deviceLanguage);
    ~Localizer() override;
    Localizer(const Localizer&) = delete;
    Localizer& operator=(const Localizer&) = delete;

    static Localizer& Instance(); // Throws if no localizer exists.

    Event<> OnLanguageChanged;

    const std::string& Language() const { return language; }
    void ChangeLanguage(std::string_view languageCode); // If loading fails, this throws and keeps the old language.

    std::string GetFilledText(std::string_view key, std::span<const FormatArgument> values) const override;
    bool HasText(std::string_view key) const override { return TryGetText(key) != nullptr; }

private:
    using Texts = std::shared_ptr<const LocalizationAsset>;

    Texts LoadTexts(std::string_view languageCode) const;
    const std::string* TryGetText(std::string_view key) const;

    const TranslationsConfig config;
    Texts keys;
    std::unordered_map<std::string_view, size_t> positions; // by key; a text has the same position in all languages
    Texts defaultTexts;                                     // used if the language lacks a text
    Texts texts;
    std::string language;
    mutable std::set<std::string, std::less<>> missingKeys; // Each missing key causes only one warning.
};

}

namespace Tovrask
{

using Localization::Localizer;

}
