#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// A place for a number in a description: "{0}". "{0:%}" shows a percentage, "{0:-%}" one with the sign in front.
struct TextPlaceholder
{
    size_t Number = 0;
    bool HasSignInFront = false;
    bool HasSignBehind = false;

    bool IsPercentage() const { return HasSignInFront || HasSignBehind; }
    std::string AddSign(const std::string& value) const;
};

std::string FillPlaceholders(std::string_view text, const std::function<std::string(const TextPlaceholder&)>& getValue);

}
