#pragma once

#include <unicode/unistr.h>

#include <string_view>

namespace LocalServer
{

// How a name looks, whatever blanks and signs without a width it has.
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
    icu::UnicodeString inSmallLetters; // The capitals of two letters may look the same while they do not.
};

}
