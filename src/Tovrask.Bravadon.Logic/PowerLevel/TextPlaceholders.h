#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// A place for a number in a description: "{0}". "{0:%}" shows a percentage. In "{0:-%}", the percent sign comes before
// the number.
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
