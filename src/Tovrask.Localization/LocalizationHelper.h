#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace Tovrask::Localization::LocalizationHelper
{

// Takes the vowel marks out. Qt's text layout joins the letters, orders them and mirrors brackets by itself.
std::string FixArabic(std::string_view text);

using CanDraw = std::function<bool(std::string_view sample)>;

// Some devices have no font for Chinese, Japanese or Korean.
bool TryLanguageRendering(std::string_view languageCode, const CanDraw& canDraw);
std::string_view CheckLanguageRendering(std::string_view languageCode, const CanDraw& canDraw); // Else the default.

}
