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
    uint32_t number = 0;
    const std::string_view digits = text.starts_with('#') ? text.substr(1) : std::string_view();
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
    const bool isNumber = error == std::errc() && end == digits.data() + digits.size();
    if (!isNumber || (digits.size() != 6 && digits.size() != 8))
        throw Base::FormatException("'" + std::string(text) + "' is no colour such as #FF8000 or #FF8000C0.");

    if (digits.size() == 6)
        number = number << 8 | 0xFF;
    const auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255; };
    return {part(24), part(16), part(8), part(0)};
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
