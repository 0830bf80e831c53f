#pragma once

#include "Base/Event.h"
#include "Tovrask.Localization/ILocalizer.h"
#include "Tovrask.Localization/TranslationsConfig.h"

#include <memory>
#include <unordered_map>

namespace Tovrask::Localization
{

struct LocalizationAsset;

// The game's texts. There is one at a time.
class Localizer : public ILocalizer
{
public:
    // Speaks the device's language, or another one that the preferences name.
    Localizer(const TranslationsConfig& config, std::string_view deviceLanguage);
    ~Localizer() override;
    Localizer(const Localizer&) = delete;
    Localizer& operator=(const Localizer&) = delete;

    static Localizer& Instance(); // Throws when there is none.

    Event<> OnLanguageChanged;

    const std::string& Language() const { return language; }
    void ChangeLanguage(std::string_view languageCode); // When it throws, the old one stays.

    std::string GetFilledText(std::string_view key, std::span<const FormatArgument> values) const override;
    bool HasText(std::string_view key) const override { return TryGetText(key) != nullptr; }

private:
    using Texts = std::shared_ptr<const LocalizationAsset>;

    Texts LoadTexts(std::string_view languageCode) const;
    const std::string* TryGetText(std::string_view key) const;

    const TranslationsConfig config;
    Texts keys;
    std::unordered_map<std::string_view, size_t> positions; // of the keys, and of their texts in every language
    Texts defaultTexts;                                     // where the language has none
    Texts texts;
    std::string language;
};

}

namespace Tovrask
{

using Localization::Localizer;

}
