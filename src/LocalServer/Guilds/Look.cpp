#include "LocalServer/Guilds/Look.h"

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
    uspoof_getSkeletonUnicodeString(checker.getAlias(), 0, text, simple, &status);
    if (U_FAILURE(status))
        throw Base::InvalidOperationException("Names cannot be compared: " + std::string(u_errorName(status)));
    return simple;
}

}

Look::Look(std::string_view name)
{
    icu::UnicodeString visible;
    for (const char32_t letter : Base::CharactersOf(name))
        if (const auto sign = static_cast<UChar32>(letter); IsVisible(sign))
            visible.append(sign);
    // "Ice" and "lce" (with a small L) are equal only in `simplified`, "Ice" and "ice" only in `inSmallLetters`.
    inSmallLetters = Simplify(icu::UnicodeString(visible).foldCase());
    simplified = Simplify(visible).foldCase();
}

}
