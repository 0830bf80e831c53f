#pragma once

#include <charconv>
#include <optional>
#include <string_view>

namespace Tovrask::Plinthor
{

// Reads a whole number, which may have a sign. Returns null if the text is anything else or if the number is too large.
template<class T>
std::optional<T> ReadInteger(std::string_view text)
{
    // std::from_chars accepts "-5" but not "+5", so the plus sign is skipped. "+-5" must stay invalid.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);

    T value = 0;
    const char* const textEnd = text.data() + text.size();
    const auto [end, error] = std::from_chars(text.data(), textEnd, value);
    if (error != std::errc() || end != textEnd)
        return std::nullopt;

    return value;
}

}
