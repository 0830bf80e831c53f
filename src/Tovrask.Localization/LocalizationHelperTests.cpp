#include "Tovrask.Localization/LocalizationHelper.h"

#include <gtest/gtest.h>

namespace Tovrask::Localization::LocalizationHelper
{

TEST(LocalizationHelper, RemovesOnlyVowelMarksFromArabic)
{
    // The vowel marks are U+064E and U+0651.
    EXPECT_EQ(FixArabic("\u0643\u064E\u062A\u0651\u0628 (12)\n\u064A"), "\u0643\u062A\u0628 (12)\n\u064A");
}

TEST(LocalizationHelper, UsesEnglishIfNoFontHasTheLetters)
{
    const CanDraw hasFont = [](std::string_view) { return true; };
    const CanDraw hasNoFont = [](std::string_view) { return false; };
    EXPECT_EQ(CheckLanguageRendering("ko", hasFont), "ko");
    EXPECT_EQ(CheckLanguageRendering("ko", hasNoFont), "en");
    EXPECT_EQ(CheckLanguageRendering("de", hasNoFont), "de") << "Every device can draw German letters.";
}

}
