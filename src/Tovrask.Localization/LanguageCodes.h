#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Localization
{

// The languages that the game supports.
struct LanguageCodes
{
    static constexpr std::string_view Default = "en"; // This language has all texts.
    static constexpr std::string_view Supported[] = {"en", "ru", "es", "ja", "de", "ko", "zh", "pt", "fr"};

    // Returns the supported language for the device's language code, such as "pt" for "pt-BR". Returns Default for
    // other languages, and for traditional Chinese.
    static std::string_view Parse(std::string_view rawLanguageCode);

    static bool IsEasternLanguage(std::string_view languageCode); // Chinese, Japanese or Korean; their fonts are thin
};

}
