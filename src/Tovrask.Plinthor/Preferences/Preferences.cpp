#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include "Base/Unicode.h"
#include "Host/Preferences.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace Tovrask::Plinthor
{

namespace
{

bool EqualsIgnoringCase(std::string_view text, std::string_view lowerCase)
{
    return std::ranges::equal(text, lowerCase, [](char a, char b) { return (a >= 'A' && a <= 'Z' ? a + 32 : a) == b; });
}

// Accepts digits, also with a sign in front of them.
template<class T>
std::optional<T> ReadInteger(std::string_view text)
{
    // std::from_chars refuses a leading '+', so this function removes it. "+-5" stays as it is and is refused.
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
    std::string integer; // the sign and the digits before the point
    if (text.ends_with('-') || text.ends_with('+'))
    {
        integer = text.back();
        text.remove_suffix(1);
    }
    const size_t point = std::min(text.find('.'), text.size());
    const std::string_view fraction = text.substr(std::min(point + 1, text.size()));
    integer += text.substr(0, point);
    std::erase(integer, ',');
    return fraction.find_first_not_of('0') == fraction.npos ? ReadInteger<int64_t>(integer) : std::nullopt;
}

}

bool Preferences::GetBool(std::string_view key, bool defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    const std::string_view text = stored ? Trimmed(*stored) : std::string_view();
    if (EqualsIgnoringCase(text, "true"))
        return true;
    if (EqualsIgnoringCase(text, "false"))
        return false;
    return defaultValue;
}

int32_t Preferences::GetInt(std::string_view key, int32_t defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    return stored ? ReadInteger<int32_t>(Trimmed(*stored)).value_or(defaultValue) : defaultValue;
}

int64_t Preferences::GetLong(std::string_view key, int64_t defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    return stored ? ReadNumber(Trimmed(*stored)).value_or(defaultValue) : defaultValue;
}

std::string Preferences::GetString(std::string_view key, std::string_view defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    return stored ? *stored : std::string(defaultValue);
}

DateTime Preferences::GetDateTime(std::string_view key, DateTime defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    const auto binary = stored ? ReadNumber(Trimmed(*stored)) : std::nullopt;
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
