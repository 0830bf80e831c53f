#include "Tovrask.Localization/LocalizationHelper.h"

#include "Tovrask.Localization/LanguageCodes.h"

namespace Tovrask::Localization
{

namespace
{

constexpr std::pair<std::string_view, std::string_view> Samples[] = {
    {"zh", "特价"},
    {"zh-hant", "特价"},
    {"ko", "침실"},
    {"ja", "ッシ"},
};

// All vowel marks, from the first to the last, have the same number of bytes. FixArabic relies on this.
constexpr std::string_view FirstVowelMark = "\u064B";
constexpr std::string_view LastVowelMark = "\u0655";

}

// Removes the vowel marks, which are usually not written in Arabic.
std::string LocalizationHelper::FixArabic(std::string_view text)
{
    std::string plain;
    while (!text.empty())
    {
        const std::string_view nextBytes = text.substr(0, FirstVowelMark.size()); // All vowel marks have this size.
        const bool isVowelMark = FirstVowelMark <= nextBytes && nextBytes <= LastVowelMark;
        if (isVowelMark)
        {
            text.remove_prefix(nextBytes.size());
        }
        else
        {
            plain += text.front();
            text.remove_prefix(1);
        }
    }
    return plain;
}

bool LocalizationHelper::TryLanguageRendering(std::string_view languageCode, const CanDraw& canDraw)
{
    for (const auto& [language, sample] : Samples)
        if (language == languageCode)
            return canDraw(sample);

    return true; // Every device can draw the other languages.
}

std::string_view LocalizationHelper::CheckLanguageRendering(std::string_view languageCode, const CanDraw& canDraw)
{
    return TryLanguageRendering(languageCode, canDraw) ? languageCode : LanguageCodes::Default;
}

}
