#include "Host/Text/ForeignText.h"

#include "Host/Text/RichText.h"

#include <unicode/uchar.h>
#include <unicode/unistr.h>
#include <unicode/utf8.h>

namespace Host
{

namespace
{

constexpr int MostAccents = 3;                  // Burmese and Hebrew words need this many.
constexpr UChar32 Joiners[] = {0x200c, 0x200d}; // Persian, Hindi and some emoji need them.

bool IsBlank(UChar32 letter) { return u_isUWhiteSpace(letter) || u_charType(letter) == U_CONTROL_CHAR; }

bool IsAccent(UChar32 letter) { return U_GET_GC_MASK(letter) & (U_GC_MN_MASK | U_GC_ME_MASK); }

bool IsInvisible(UChar32 letter)
{
    return u_charType(letter) == U_FORMAT_CHAR && std::ranges::count(Joiners, letter) == 0;
}

}

// Keeps the visible letters. Blanks between two letters become one blank. Accents are limited, because a pile of them
// would cover the lines above and below.
std::string ToOneLine(std::string_view text, size_t mostLetters)
{
    icu::UnicodeString line;
    size_t letters = 0; // including blanks
    int accents = 0;    // of the last letter
    bool isAfterBlank = false;
    for (size_t i = 0; i < text.size();)
    {
        UChar32 letter;
        U8_NEXT_OR_FFFD(text.data(), i, text.size(), letter); // moves `i` to the next letter
        if (IsInvisible(letter))
            continue;
        if (IsBlank(letter))
        {
            isAfterBlank = letters > 0; // Blanks at the start of the text are dropped.
            continue;
        }
        if (IsAccent(letter))
        {
            const bool hasLetter = letters > 0 && !isAfterBlank;
            if (hasLetter && accents < MostAccents)
            {
                line.append(letter);
                ++accents;
            }
            continue;
        }

        const size_t added = isAfterBlank ? 2 : 1; // The blank is added only now, so that no text ends with a blank.
        if (letters + added > mostLetters)
        {
            line.append(UChar32(U'…'));
            break;
        }
        if (isAfterBlank)
            line.append(UChar32(U' '));
        line.append(letter);
        letters += added;
        accents = 0;
        isAfterBlank = false;
    }
    std::string result;
    return line.toUTF8String(result);
}

std::string ToShownName(std::string_view name) { return EscapeRichText(ToOneLine(name, LongestName)); }

std::string ToShownMessage(std::string_view message) { return EscapeRichText(ToOneLine(message, LongestMessage)); }

}
