#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include "Host/Preferences.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace Tovrask::Plinthor
{

namespace
{

std::string_view Trim(std::string_view text)
{
    constexpr std::string_view Spaces = " \t\r\n\v\f";
    const size_t first = text.find_first_not_of(Spaces);
    return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(Spaces) - first + 1);
}

bool EqualsIgnoringCase(std::string_view text, std::string_view lowerCase)
{
    return std::ranges::equal(text, lowerCase, [](char a, char b) { return (a >= 'A' && a <= 'Z' ? a + 32 : a) == b; });
}

template<class T>
std::optional<T> ReadDigits(std::string_view text)
{
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);

    T value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    const bool isNumber = error == std::errc() && end == text.data() + text.size();
    return isNumber ? std::optional(value) : std::nullopt;
}

// Also accepts a sign at the end, thousands separators, and a fraction of zeros, as in "1,000.0-".
std::optional<int64_t> ReadNumber(std::string_view text)
{
    std::string digits;
    if (text.ends_with('-') || text.ends_with('+'))
    {
        digits = text.back();
        text.remove_suffix(1);
    }
    const size_t point = std::min(text.find('.'), text.size());
    const std::string_view fraction = text.substr(std::min(point + 1, text.size()));
    digits += text.substr(0, point);
    std::erase(digits, ',');
    return fraction.find_first_not_of('0') == fraction.npos ? ReadDigits<int64_t>(digits) : std::nullopt;
}

}

bool Preferences::GetBool(std::string_view key, bool defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    const std::string_view text = stored ? Trim(*stored) : std::string_view();
    return EqualsIgnoringCase(text, "true") || (defaultValue && !EqualsIgnoringCase(text, "false"));
}

int32_t Preferences::GetInt(std::string_view key, int32_t defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    return stored ? ReadDigits<int32_t>(Trim(*stored)).value_or(defaultValue) : defaultValue;
}

int64_t Preferences::GetLong(std::string_view key, int64_t defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    return stored ? ReadNumber(Trim(*stored)).value_or(defaultValue) : defaultValue;
}

std::string Preferences::GetString(std::string_view key, std::string_view defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    return stored ? *stored : std::string(defaultValue);
}

DateTime Preferences::GetDateTime(std::string_view key, DateTime defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    const auto binary = stored ? ReadNumber(Trim(*stored)) : std::nullopt;
    try
    {
        return binary ? DateTime::FromBinary(*binary) : defaultValue;
    }
    catch (const Exception&)
    {
        return defaultValue;
    }
}

void Preferences::Set(std::string_view key, std::string_view value) { store.SetSoon(key, value); }

void Preferences::Set(std::string_view key, int64_t value) { Set(key, std::string_view(std::to_string(value))); }

void Preferences::Set(std::string_view key, DateTime value) { Set(key, value.ToBinary()); }

}
