#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Localization
{

// The languages that the game speaks.
struct LanguageCodes
{
    static constexpr std::string_view Default = "en"; // It has every text.
    static constexpr std::string_view Supported[] = {"en", "ru", "es", "ja", "de", "ko", "zh", "pt", "fr"};

    // The language for a device's own code: "pt-BR" is "pt". The default for one that the game does not speak, as
    // traditional Chinese.
    static std::string_view Parse(std::string_view rawLanguageCode);

    static bool IsEasternLanguage(std::string_view languageCode); // whose fonts are thin
};

}
