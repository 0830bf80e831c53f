#include "Tovrask.Bravadon.Logic/Texts/SearchedTexts.h"

#include <unicode/unistr.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Folds the case, and turns katakana into hiragana, which is what players type.
icu::UnicodeString Fold(std::string_view text)
{
    constexpr char16_t firstKatakana = 0x30a1, lastKatakana = 0x30f6, toHiragana = 0x60;
    icu::UnicodeString folded = icu::UnicodeString::fromUTF8(text).foldCase();
    for (int32_t i = 0; i < folded.length(); ++i)
    {
        if (folded[i] >= firstKatakana && folded[i] <= lastKatakana)
            folded.setCharAt(i, static_cast<char16_t>(folded[i] - toHiragana));
    }
    return folded;
}

}

bool ContainsInAnyCase(std::string_view text, std::string_view part)
{
    return part.empty() || Fold(text).indexOf(Fold(part)) >= 0;
}

}
