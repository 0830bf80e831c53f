#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace Tovrask::Localization::LocalizationHelper
{

// Removes the vowel marks, which are usually not written in Arabic. Qt's text layout does everything else: it joins and
// orders the letters and mirrors brackets.
std::string FixArabic(std::string_view text);

using CanDraw = std::function<bool(std::string_view sample)>;

// Returns false if the device has no font for the language. This can happen with Chinese, Japanese and Korean.
bool TryLanguageRendering(std::string_view languageCode, const CanDraw& canDraw);
// Returns the language, or the default language if the device has no font for it.
std::string_view CheckLanguageRendering(std::string_view languageCode, const CanDraw& canDraw);

}
