/*
 * Stores typed values as text and reads them back. Each getter fetches the text, parses it and
 * falls back to the caller's default if that fails. The setters turn their value into text and
 * pass it on to the one overload that writes to the store.
 */
#include "Tovrask.Plinthor/Preferences/Preferences.h"

#include "Base/Unicode.h"
#include "Host/Preferences.h"
#include "Tovrask.Plinthor/Preferences/ReadInteger.h"

#include <algorithm>

namespace Tovrask::Plinthor
{

namespace
{

// Only the letters A to Z are folded, and only in the first argument, so the second must already
// be in lower case.
bool EqualsIgnoringCase(std::string_view text, std::string_view lowerCase)
{
    return std::ranges::equal(text, lowerCase, [](char a, char b) { return (a >= 'A' && a <= 'Z' ? a + 32 : a) == b; });
}

// Reads a stored whole number. The number may also have a sign at its end, thousands separators, and a fraction of
// zeros, as in "1,000.0-".
std::optional<int64_t> ReadNumber(std::string_view text)
{
    // For "1,000.0-", the sign moves to the front, the zeros after the point are dropped and the
    // comma is erased, which leaves "-1000".
    std::string integer; // the sign, followed by the digits before the point
    if (text.ends_with('-') || text.ends_with('+'))
    {
        integer = text.back();
        text.remove_suffix(1);
    }

    const size_t point = text.find('.');
    if (point != text.npos)
    {
        const bool isWhole = text.find_first_not_of('0', point + 1) == text.npos;
        if (!isWhole)
            return std::nullopt;

        text = text.substr(0, point);
    }
    // A sign at both ends leads to two signs here, as in "--5" or "+-5", which ReadInteger
    // refuses.
    integer += text;
    std::erase(integer, ',');
    return ReadInteger<int64_t>(integer);
}

}

bool Preferences::GetBool(std::string_view key, bool defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    // A missing key becomes an empty text, which matches neither word and so leads to the default.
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
    // Unlike the other getters, this one does not trim, so spaces in a stored text are kept.
    return stored ? *stored : std::string(defaultValue);
}

DateTime Preferences::GetDateTime(std::string_view key, DateTime defaultValue) const
{
    const std::string* stored = store.TryGet(key);
    const auto binaryTime = stored ? ReadNumber(Trimmed(*stored)) : std::nullopt;
    if (!binaryTime)
        return defaultValue;

    try
    {
        return DateTime::FromBinary(*binaryTime);
    }
    catch (const Exception&)
    {
        return defaultValue; // The number is not a valid time.
    }
}

void Preferences::Set(std::string_view key, std::string_view value) { store.SetSoon(key, value); }

// The view points into a temporary string, which lives until the call has returned.
void Preferences::Set(std::string_view key, int64_t value) { Set(key, std::string_view(std::to_string(value))); }

// The binary form also holds whether the time is UTC or local, so GetDateTime can restore both.
void Preferences::Set(std::string_view key, DateTime value) { Set(key, value.ToBinary()); }

}
