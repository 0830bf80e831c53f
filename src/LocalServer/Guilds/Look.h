#pragma once

#include <unicode/unistr.h>

#include <string_view>

namespace LocalServer
{

// The visible form of a name, without spaces and invisible characters.
class Look
{
public:
    explicit Look(std::string_view name);

    bool IsBlank() const { return simplified.isEmpty(); }
    bool IsLike(const Look& other) const
    {
        return simplified == other.simplified || inSmallLetters == other.inSmallLetters;
    }

private:
    icu::UnicodeString simplified;
    // A capital letter can look like another letter although the small letter does not: I looks like l, but i does not.
    icu::UnicodeString inSmallLetters;
};

}
