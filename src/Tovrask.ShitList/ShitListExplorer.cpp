#include "Tovrask.ShitList/ShitListExplorer.h"

#include "Host/Log.h"

#include <unicode/locid.h>
#include <unicode/normalizer2.h>
#include <unicode/regex.h>
#include <unicode/uchar.h>

namespace Tovrask::ShitList
{

RECORD(ShitListData, Record,
    FIELD(_identifier),
    FIELD(_entries),
    FIELD(_exceptions))

RECORD(ShitListExplorer, Record,
    FIELD(_dataList),
    FIELD(_ignoreSpecialCharacters),
    FIELD(_checkLeetSpeak),
    FIELD(_keepEntriesSpaces))

namespace
{

using icu::UnicodeString;

UnicodeString ReadText(std::string_view text)
{
    return UnicodeString::fromUTF8({text.data(), static_cast<int32_t>(text.size())});
}

// Replaces each character with the result of the function. The result 0 removes the character.
template<class Function>
UnicodeString ReplaceCharacters(const UnicodeString& text, Function function)
{
    UnicodeString result;
    for (int32_t i = 0; i < text.length(); i = text.moveIndex32(i, 1))
    {
        if (const UChar32 character = function(text.char32At(i)))
            result.append(character);
    }
    return result;
}

UChar32 LetterOfDigit(UChar32 digit)
{
    constexpr std::string_view letters = "olreas6tbg"; // what the digits 0 to 9 stand for; the 6 stays a 6
    return digit >= '0' && digit <= '9' ? letters[static_cast<size_t>(digit - '0')] : digit;
}

// "John1994" becomes "John19". Digits may be read as letters later, so a whole year could spell an insult by accident.
// The century stays, because it may be part of an insult. In "Hitle2000", the 2 is read as an r.
UnicodeString ShortenYear(const UnicodeString& text)
{
    // Finds "94" in "John1994" and in "John - 1994". At most three characters may separate the year from the word.
    const UnicodeString lastDigitsOfYear = ReadText(R"((?<=\p{L}\p{L}[^\p{L}\d]{0,3}(19|20))\d\d\b)");
    UErrorCode error = U_ZERO_ERROR; // not checked, because the pattern is valid
    icu::RegexMatcher matcher(lastDigitsOfYear, text, /*flags=*/0, error);
    return matcher.replaceFirst(/*replacement=*/UnicodeString(), error);
}

// "coool" becomes "col".
UnicodeString ConsecutiveLetterFilter(const UnicodeString& text)
{
    return ReplaceCharacters(text, [last = UChar32(0)](UChar32 character) mutable
        { return std::exchange(last, character) == character ? 0 : character; });
}

// Texts that differ only in case, accents, width or the kind of kana become equal.
UnicodeString Fold(const UnicodeString& text)
{
    constexpr UChar32 firstKatakana = 0x30a1, lastKatakana = 0x30f6, toHiragana = -0x60;
    UErrorCode error = U_ZERO_ERROR;
    // Each letter is separated from its accents, so that the accents can be removed.
    UnicodeString separated = icu::Normalizer2::getNFKDInstance(error)->normalize(text, error);
    separated.foldCase();
    const UnicodeString folded = ReplaceCharacters(separated,
        [](UChar32 character)
        {
            const bool isAccent = u_charType(character) == U_NON_SPACING_MARK;
            if (isAccent)
                return UChar32(0);

            const bool isKatakana = character >= firstKatakana && character <= lastKatakana;
            return isKatakana ? character + toHiragana : character;
        });
    // The remaining parts of each letter are joined again. Otherwise, 야 would be found in 양.
    return icu::Normalizer2::getNFCInstance(error)->normalize(folded, error);
}

bool Matches(const std::string& pattern, const UnicodeString& text)
{
    UErrorCode error = U_ZERO_ERROR;
    icu::RegexMatcher matcher(ReadText(pattern), text, UREGEX_CASE_INSENSITIVE, error);
    const bool isFound = matcher.find(error);
    if (U_FAILURE(error))
        throw FormatException("This is no regular expression: " + pattern);
    return isFound;
}

class Search
{
public:
    Search(const ShitListExplorer& options, std::string_view text)
        : keepEntriesSpaces(options._keepEntriesSpaces),
          content(ShortenYear(ReadText(text)).toLower(icu::Locale::getRoot()))
    {
        if (options._ignoreSpecialCharacters)
            content = ReplaceCharacters(content, [](UChar32 c) { return u_isalnum(c) ? c : 0; });
        if (options._checkLeetSpeak)
            content = ReplaceCharacters(content, LetterOfDigit);
        // Repeated letters are removed last, because the steps above can create them. For example, "b4ad" becomes
        // "baad".
        haystack = Fold(ConsecutiveLetterFilter(content));
    }

    void AddMatches(const ShitListData& list, bool allowExceptions)
    {
        for (const std::string& entry : list._entries)
        {
            // Each occurrence is a match of its own, because an exception removes only one match.
            const UnicodeString needle = NeedleFor(entry);
            for (int32_t found = haystack.indexOf(needle); found >= 0; found = haystack.indexOf(needle, found + 1))
                matches.push_back(entry);
        }
        if (allowExceptions)
            ApplyExceptions(list._exceptions);
    }

    std::vector<std::string> matches;

private:
    UnicodeString NeedleFor(const std::string& entry) const
    {
        UnicodeString needle = ReadText(entry);
        if (!keepEntriesSpaces)
            needle = ReplaceCharacters(needle, [](UChar32 c) { return c == ' ' ? 0 : c; });
        return Fold(ConsecutiveLetterFilter(needle));
    }

    // Each exception that is found in the content removes one match. It does not matter which match is removed, because
    // callers only check whether any match is left.
    void ApplyExceptions(const std::vector<std::string>& exceptions)
    {
        for (const std::string& exception : exceptions)
        {
            if (matches.empty())
                return;
            if (Matches(exception, content))
                matches.pop_back();
        }
    }

    const bool keepEntriesSpaces;
    UnicodeString content;
    UnicodeString haystack; // the simplified content in which entries are searched
};

}

bool ShitListExplorer::MatchingAnyEntry(std::string_view content) const { return !MatchingEntries(content).empty(); }

std::vector<std::string> ShitListExplorer::MatchingEntries(std::string_view content, bool allowExceptions) const
{
    Search search(*this, content);
    for (const ShitListData* list : _dataList)
        search.AddMatches(Need(list), allowExceptions);
    return std::move(search.matches);
}

std::vector<std::string> ShitListExplorer::MatchingEntriesByIdentifier(
    std::string_view identifier, std::string_view content, bool allowExceptions) const
{
    const auto list = std::ranges::find(
        _dataList, identifier, [](const ShitListData* data) -> std::string_view { return data->_identifier; });
    if (list == _dataList.end())
    {
        Host::WriteLog(Host::LogKind::Warning,
            "No ShitListData loaded found with " + std::string(identifier) + " identifier. Ignoring...");
        return {};
    }
    Search search(*this, content);
    search.AddMatches(**list, allowExceptions);
    return std::move(search.matches);
}

}
