#include "Tovrask.Bravadon.Logic/Texts/SearchedTexts.h"

#include <unicode/unistr.h>

namespace Tovrask::Bravadon::Logic
{

bool ContainsInAnyCase(std::string_view text, std::string_view part)
{
    const auto fold = [](std::string_view letters) { return icu::UnicodeString::fromUTF8(letters).foldCase(); };
    return part.empty() || fold(text).indexOf(fold(part)) >= 0;
}

}
