#include "Tovrask.Localization/LocalizationHelper.h"

#include <gtest/gtest.h>

namespace Tovrask::Localization::LocalizationHelper
{

TEST(LocalizationHelper, TakesOnlyVowelMarksOutOfArabic)
{
    EXPECT_EQ(FixArabic("\u0643\u064E\u062A\u0651\u0628 (12)\n\u064A"), "\u0643\u062A\u0628 (12)\n\u064A");
}

TEST(LocalizationHelper, SpeaksEnglishWhereNoFontHasTheLetters)
{
    const CanDraw nothing = [](std::string_view) { return false; };
    EXPECT_EQ(CheckLanguageRendering("ko", nothing), "en");
    EXPECT_EQ(CheckLanguageRendering("de", nothing), "de");
    EXPECT_EQ(CheckLanguageRendering("ko", std::not_fn(nothing)), "ko");
}

}
