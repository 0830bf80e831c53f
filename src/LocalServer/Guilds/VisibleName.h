#pragma once

#include <unicode/unistr.h>

#include <string_view>

namespace LocalServer
{

// The visible letters of a name, without spaces and invisible characters.
class VisibleName
{
public:
    explicit VisibleName(std::string_view name);

    bool IsBlank() const { return simplifiedFirst.isEmpty(); }
    bool LooksLike(const VisibleName& other) const
    {
        return simplifiedFirst == other.simplifiedFirst || foldedFirst == other.foldedFirst;
    }

private:
    // Two forms of the name. They differ in whether the letters were simplified or folded (made small) first.
    icu::UnicodeString simplifiedFirst;
    icu::UnicodeString foldedFirst;
};

}
