#include "LocalServer/Guilds/VisibleName.h"

#include "Base/Errors.h"
#include "Base/Unicode.h"

#include <unicode/uchar.h>
#include <unicode/uspoof.h>

namespace LocalServer
{

namespace
{

constexpr UChar32 BlankPattern = 0x2800; // the empty Braille character

bool IsVisible(UChar32 sign)
{
    return !u_isUWhiteSpace(sign) && sign != BlankPattern &&
           !u_hasBinaryProperty(sign, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

// Replaces letters that look the same, even in different alphabets, with one common letter.
icu::UnicodeString Simplify(const icu::UnicodeString& text)
{
    UErrorCode status = U_ZERO_ERROR;
    static const icu::LocalUSpoofCheckerPointer checker(uspoof_open(&status));
    icu::UnicodeString simple;
    uspoof_getSkeletonUnicodeString(checker.getAlias(), /*unused=*/0, text, simple, &status);
    if (U_FAILURE(status))
        throw Base::InvalidOperationException("Names cannot be compared: " + std::string(u_errorName(status)));
    return simple;
}

}

VisibleName::VisibleName(std::string_view name)
{
    icu::UnicodeString visible;
    for (const char32_t letter : Base::CharactersOf(name))
    {
        const auto sign = static_cast<UChar32>(letter);
        if (IsVisible(sign))
            visible.append(sign);
    }
    icu::UnicodeString inSmallLetters = visible;
    inSmallLetters.foldCase();

    // A capital I looks like a small L, but a small I does not. So "Ice" must be equal to "lce" (with a small L) and to
    // "ice", although these two names are different. Therefore, each name needs two forms.
    foldedFirst = Simplify(inSmallLetters); // "Ice" and "ice" become "ice".
    simplifiedFirst = Simplify(visible);    // "Ice" and "lce" become "lce", but "ICE" still becomes "lCE".
    simplifiedFirst.foldCase();
}

}
