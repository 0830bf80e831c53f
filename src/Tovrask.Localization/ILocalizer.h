#pragma once

#include "Base/Format.h"

#include <span>
#include <string>
#include <string_view>

namespace Tovrask::Localization
{

// Texts by key, in the player's language.
class ILocalizer
{
public:
    virtual ~ILocalizer() = default;

    // GetText("shop.price", 250) puts the values into the text's placeholders. If the text is missing, its key is
    // returned with the values.
    template<class... Values>
    std::string GetText(std::string_view key, const Values&... values) const
    {
        const std::initializer_list<FormatArgument> list{FormatArgument(values)...};
        return GetFilledText(key, {list.begin(), list.end()});
    }

    virtual std::string GetFilledText(std::string_view key, std::span<const FormatArgument> values) const = 0;
    // Use this for texts that may be missing, because GetText would log a warning.
    virtual bool HasText(std::string_view key) const = 0;
};

// Fills the placeholders of a text, which may also come from the backend. If the placeholders are wrong, the text stays
// as it is, and an error is reported.
std::string FormatText(std::string_view text, std::span<const FormatArgument> values);

}

namespace Tovrask
{

using Localization::ILocalizer;

}
