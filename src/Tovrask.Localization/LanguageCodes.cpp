#include "Tovrask.Localization/LanguageCodes.h"

#include "Base/Unicode.h"

#include <algorithm>

namespace Tovrask::Localization
{

namespace
{

// In Hong Kong and Macau, every Chinese code counts as traditional, even "zh-Hans-HK".
bool IsTraditionalChinese(std::string_view code)
{
    constexpr std::string_view TraditionalMarks[] = {"hant", "tw", "hk", "mo"};
    const auto hasMark = [code](std::string_view mark) { return code.find(mark) != code.npos; };
    return code.starts_with("zh") && std::ranges::any_of(TraditionalMarks, hasMark);
}

}

std::string_view LanguageCodes::Parse(std::string_view rawLanguageCode)
{
    const std::string code = ToLowerCase(Trimmed(rawLanguageCode));
    if (IsTraditionalChinese(code))
        return Default; // The game's Chinese texts are simplified.

    const auto found =
        std::ranges::find_if(Supported, [&](std::string_view language) { return code.starts_with(language); });
    return found == std::end(Supported) ? Default : *found;
}

bool LanguageCodes::IsEasternLanguage(std::string_view languageCode)
{
    return languageCode == "zh" || languageCode == "ja" || languageCode == "ko";
}

}
