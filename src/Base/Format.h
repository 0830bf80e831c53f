#pragma once

#include "Base/Time.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace Base
{

// How a language writes numbers and dates, and sorts names.
struct Culture
{
    std::string decimalPoint = ".";
    std::string groupSeparator = ",";
    std::string shortDate = "MM/dd/yyyy";
    std::string shortTime = "HH:mm";
    // The sort order of names. In French, an E with an accent comes before F.
    std::function<bool(const std::string&, const std::string&)> isBefore = std::less<>();

    // The culture of the player's language. It is English until the start-up sets it. For files, keys and logs, use
    // Format, which does not depend on the player's language.
    static const Culture& Current();
    static void SetCurrent(Culture culture);
};

// A value for a placeholder: a number, text, bool, date, time span, or anything with ToText() or AppendTo().
class FormatArgument
{
public:
    template<class T>
    FormatArgument(const T& value) : value(Convert(value))
    {
    }

    std::string ToText(std::string_view format, const Culture& culture) const;

private:
    using Value = std::variant<std::string, int64_t, uint64_t, float, double, DateTime, TimeSpan>;

    template<class T>
    static Value Convert(const T& value)
    {
        if constexpr (std::same_as<T, bool>)
            return std::string(value ? "True" : "False");
        else if constexpr (std::same_as<T, char>)
            return std::string(1, value);
        else if constexpr (std::signed_integral<T>)
            return static_cast<int64_t>(value);
        else if constexpr (std::unsigned_integral<T>)
            return static_cast<uint64_t>(value);
        else if constexpr (std::convertible_to<const T&, std::string_view>)
            return std::string(std::string_view(value));
        else if constexpr (std::constructible_from<Value, const T&>)
            return value;
        else if constexpr (requires { value.ToText(); })
            return value.ToText();
        else
        {
            std::string text;
            value.AppendTo(text);
            return text;
        }
    }

    Value value;
};

// Fills the placeholders of a pattern. {0} is the first value. {1:N0} is the second value, as a number with separators
// between the thousands. {0,5} aligns the value to the right in 5 characters, {0,-5} to the left. "{{" gives "{". Wrong
// placeholders throw a FormatException.
//
// Numbers: D3 X2 F2 N1 P0, and patterns such as 0.00, 0.## and #,##0. Halves are rounded away from zero: 2.5 becomes 3,
// and -2.5 becomes -3.
// Dates: the patterns of DateTime::ToText.
std::string FormatAll(const Culture& culture, std::string_view pattern, std::span<const FormatArgument> values);

inline std::string FormatAll(
    const Culture& culture, std::string_view pattern, std::initializer_list<FormatArgument> values)
{
    return FormatAll(culture, pattern, std::span(values.begin(), values.size()));
}

// Like FormatAll, but does not depend on the player's language.
template<class... Values>
std::string Format(std::string_view pattern, const Values&... values)
{
    static const Culture plain;
    return FormatAll(plain, pattern, {FormatArgument(values)...});
}

}
