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

    // GetText("shop.price", 250) puts the values into the text's placeholders. A missing text shows its key.
    template<class... Values>
    std::string GetText(std::string_view key, const Values&... values) const
    {
        const std::initializer_list<FormatArgument> list{FormatArgument(values)...};
        return GetFilledText(key, {list.begin(), list.end()});
    }

    virtual std::string GetFilledText(std::string_view key, std::span<const FormatArgument> values) const = 0;
    virtual bool HasText(std::string_view key) const = 0; // Where one may be missing: GetText would log a warning.
};

// Also for texts that the backend sends. One whose placeholders are wrong stays as it is; that is reported.
std::string FormatText(std::string_view text, std::span<const FormatArgument> values);

}

namespace Tovrask
{

using Localization::ILocalizer;

}
