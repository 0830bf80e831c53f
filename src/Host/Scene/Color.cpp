#include "Host/Scene/Color.h"

#include "Base/Errors.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Host
{

namespace
{

void AppendPart(std::string& text, float part)
{
    constexpr char Digits[] = "0123456789ABCDEF";
    const long byte = std::lround(std::clamp(part, 0.0f, 1.0f) * 255);
    text += Digits[byte / 16];
    text += Digits[byte % 16];
}

}

Color Color::FromText(std::string_view text)
{
    const bool hasOpacity = text.size() == 9;
    const bool hasRightForm = text.starts_with('#') && (text.size() == 7 || hasOpacity);
    const std::string_view digits = hasRightForm ? text.substr(1) : std::string_view();
    const char* const endOfDigits = digits.data() + digits.size();
    uint32_t number = 0;
    const auto [end, error] = std::from_chars(digits.data(), endOfDigits, number, /*base=*/16);
    if (error != std::errc() || end != endOfDigits)
        throw Base::FormatException("'" + std::string(text) + "' is no colour such as #FF8000 or #FF8000C0.");

    if (!hasOpacity)
        number = number << 8 | 0xFF; // opaque
    const auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255; };
    return {.red = part(24), .green = part(16), .blue = part(8), .alpha = part(0)};
}

std::string Color::ToText() const
{
    std::string text = "#" + ToRgbText();
    AppendPart(text, alpha);
    return text;
}

std::string Color::ToRgbText() const
{
    std::string text;
    AppendPart(text, red);
    AppendPart(text, green);
    AppendPart(text, blue);
    return text;
}

}
