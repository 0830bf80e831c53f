#include "Base/Format.h"

#include "Base/Errors.h"
#include "Base/Unicode.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace Base
{

namespace
{

Culture& PlayersCulture()
{
    static Culture culture;
    return culture;
}

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }

// The decimal digits of a number, and the position of its point: 0.05 is "5" with the point at -1.
struct Decimal
{
    bool isNegative = false;
    std::string digits; // Without zeros at either end; empty for 0.
    int point = 0;      // number of digits before the decimal point; -1 for 0.05

    static Decimal FromWhole(uint64_t number, bool isNegative)
    {
        Decimal result{.isNegative = isNegative, .digits = std::to_string(number)};
        result.point = static_cast<int>(result.digits.size());
        result.RemoveLastZeros();
        return result;
    }

    // Uses as few digits as possible, but enough to read exactly this number again.
    template<class T>
    static Decimal FromFloat(T number)
    {
        char buffer[64];
        const auto written = std::to_chars(buffer, std::end(buffer), std::abs(number), std::chars_format::scientific);
        const std::string_view text(buffer, written.ptr); // "1.205e+02" for 120.5
        const size_t exponentMark = text.find('e');
        Decimal result{.isNegative = number < 0, .digits = std::string(text.substr(0, exponentMark))};
        std::erase(result.digits, '.');
        // from_chars does not accept a plus.
        const size_t exponentStart = exponentMark + (text[exponentMark + 1] == '+' ? 2 : 1);
        std::from_chars(text.data() + exponentStart, written.ptr, result.point);
        result.point++; // In the scientific format, one digit stands before the point.
        result.RemoveLastZeros();
        return result;
    }

    void RemoveLastZeros()
    {
        digits.erase(digits.find_last_not_of('0') + 1);
        if (digits.empty()) // The number is 0.
            point = 0;
    }

    void Round(int decimals)
    {
        // The number of digits that stay. For 0.0005 with two decimals, the number is -1, and the result is 0.
        const int kept = point + decimals;
        if (kept >= static_cast<int>(digits.size()))
            return;

        const bool isUp = kept >= 0 && digits[static_cast<size_t>(kept)] >= '5';
        digits.resize(static_cast<size_t>(std::max(kept, 0)));
        if (isUp)
            AddOne();
        RemoveLastZeros();
        isNegative = isNegative && !digits.empty(); // If -0.001 is rounded to 0, the minus is removed.
    }

    // Adds one to the last digit.
    void AddOne()
    {
        size_t i = digits.size();
        while (i > 0 && digits[i - 1] == '9')
            digits[--i] = '0';
        if (i > 0)
            digits[i - 1]++;
        else // All digits were 9, so the number gets a new first digit.
        {
            digits.insert(0, 1, '1');
            point++;
        }
    }

    Decimal Percent() const { return {isNegative, digits, digits.empty() ? 0 : point + 2}; }

    char DigitAt(int place) const
    {
        return place >= 0 && place < static_cast<int>(digits.size()) ? digits[static_cast<size_t>(place)] : '0';
    }
};

struct Layout
{
    int leastWhole = 1; // Digits before the point.
    int leastDecimals = 0;
    int mostDecimals = 0;
    bool hasGroups = false;
};

std::string TextOf(Decimal number, const Layout& layout, const Culture& culture)
{
    number.Round(layout.mostDecimals);
    std::string text = number.isNegative ? "-" : "";
    const int wholeDigits = std::max(number.point, layout.leastWhole);
    const int firstPlace = number.point - wholeDigits; // Below 0 for leading zeros: DigitAt returns 0 there.
    for (int i = 0; i < wholeDigits; i++)
    {
        if (layout.hasGroups && i > 0 && (wholeDigits - i) % 3 == 0)
            text += culture.groupSeparator;
        text += number.DigitAt(firstPlace + i);
    }
    const int decimals = std::max(layout.leastDecimals, static_cast<int>(number.digits.size()) - number.point);
    if (decimals > 0)
        text += culture.decimalPoint;
    for (int i = 0; i < decimals; i++)
        text += number.DigitAt(number.point + i);
    return text;
}

// Formats a number without a pattern. Writes all digits, or an exponent where there would be many zeros.
std::string FormatGeneral(const Decimal& number, int mostWhole, const Culture& culture)
{
    constexpr Layout AllDecimals{.mostDecimals = INT16_MAX};
    constexpr int MostZerosAfterPoint = 3;
    // A whole number needs an exponent if it ends with zeros and has more than `mostWhole` digits.
    const int longestWhole = std::max(mostWhole, static_cast<int>(number.digits.size()));
    if (number.point <= longestWhole && number.point >= -MostZerosAfterPoint)
        return TextOf(number, AllDecimals, culture);

    // The point moves behind the first digit: 0.000015 becomes 1.5E-05.
    const int exponent = number.point - 1;
    const Decimal beforeExponent{.isNegative = number.isNegative, .digits = number.digits, .point = 1};
    std::string exponentDigits = std::to_string(std::abs(exponent));
    if (exponentDigits.size() < 2)
        exponentDigits.insert(0, "0");
    return TextOf(beforeExponent, AllDecimals, culture) + (exponent < 0 ? "E-" : "E+") + exponentDigits;
}

// Reads the part of a pattern that stands for the digits, such as "#,##0.00".
Layout LayoutOf(std::string_view digitPattern)
{
    const size_t point = std::min(digitPattern.find('.'), digitPattern.size());
    const std::string_view whole = digitPattern.substr(0, point);
    const std::string_view decimals = digitPattern.substr(std::min(point + 1, digitPattern.size()));
    const size_t lastZero = decimals.rfind('0');
    return {
        .leastWhole = static_cast<int>(std::count(whole.begin(), whole.end(), '0')),
        .leastDecimals = lastZero == std::string_view::npos ? 0 : static_cast<int>(lastZero) + 1,
        .mostDecimals = static_cast<int>(decimals.size()),
        .hasGroups = whole.find(',') != std::string_view::npos,
    };
}

// Formats a number by a pattern such as "0.00", "0.##", "#,##0" or "0%", with any text around it.
std::string FormatByPattern(const Decimal& number, std::string_view pattern, const Culture& culture)
{
    const size_t begin = pattern.find_first_of("0#.");
    if (begin == std::string_view::npos)
        throw FormatException("'" + std::string(pattern) + "' is no format of a number.");

    const size_t end = std::min(pattern.find_first_not_of("0#.,", begin), pattern.size());
    const Layout layout = LayoutOf(pattern.substr(begin, end - begin));
    const bool isPercentage = pattern.find('%') != std::string_view::npos;
    const std::string digits = TextOf(isPercentage ? number.Percent() : number, layout, culture);
    return std::string(pattern.substr(0, begin)) + digits + std::string(pattern.substr(end));
}

std::string Hexadecimal(uint64_t number, int width, bool isUpper)
{
    char buffer[16];
    std::string text(buffer, std::to_chars(buffer, buffer + sizeof(buffer), number, 16).ptr);
    if (isUpper)
        text = ToUpperCase(text);
    const int missing = std::max(width - static_cast<int>(text.size()), 0);
    return std::string(static_cast<size_t>(missing), '0') + text;
}

// `bits` points to the bits of a whole number. It is null for other numbers.
std::string FormatNumber(
    const Decimal& number, const uint64_t* bits, int mostWhole, std::string_view format, const Culture& culture)
{
    if (format.empty())
        return FormatGeneral(number, mostWhole, culture);

    // A letter with up to two digits, such as D3.
    const bool isStandard = std::isalpha(static_cast<unsigned char>(format[0])) &&
                            std::all_of(format.begin() + 1, format.end(), IsDigit) && format.size() <= 3;
    if (!isStandard)
        return FormatByPattern(number, format, culture);

    int width = -1;
    std::from_chars(format.data() + 1, format.data() + format.size(), width);
    const int decimals = width < 0 ? 2 : width;
    switch (format[0] & ~0x20) // the letter as a capital
    {
    case 'D':
        if (bits)
            return TextOf(number, {.leastWhole = std::max(width, 1)}, culture);
        break;
    case 'X':
        if (bits)
            return Hexadecimal(*bits, width, format[0] == 'X');
        break;
    case 'F':
        return TextOf(number, {.leastDecimals = decimals, .mostDecimals = decimals}, culture);
    case 'N':
        return TextOf(number, {.leastDecimals = decimals, .mostDecimals = decimals, .hasGroups = true}, culture);
    case 'P':
        return TextOf(number.Percent(), {.leastDecimals = decimals, .mostDecimals = decimals, .hasGroups = true},
                   culture) +
               "%";
    case 'G':
        if (width <= 0)
            return FormatGeneral(number, mostWhole, culture);
        break;
    }
    throw FormatException("'" + std::string(format) + "' is no format of this number.");
}

struct ValueFormatter
{
    static constexpr int MostDigits = 20; // A 64-bit number has no more digits, so it never gets an exponent.

    std::string_view format;
    const Culture& culture;

    std::string operator()(const std::string& text) const { return text; }
    std::string operator()(uint64_t number) const
    {
        return FormatNumber(Decimal::FromWhole(number, /*isNegative=*/false), &number, MostDigits, format, culture);
    }

    std::string operator()(int64_t number) const
    {
        const auto bits = static_cast<uint64_t>(number);      // The hexadecimal format writes these bits.
        const uint64_t magnitude = number < 0 ? -bits : bits; // `-number` would overflow for the smallest number.
        const Decimal decimal = Decimal::FromWhole(magnitude, /*isNegative=*/number < 0);
        return FormatNumber(decimal, &bits, MostDigits, format, culture);
    }

    std::string operator()(float number) const { return Fraction(number, /*mostWhole=*/7); }
    std::string operator()(double number) const { return Fraction(number, /*mostWhole=*/15); }

    template<class T>
    std::string Fraction(T number, int mostWhole) const
    {
        if (std::isnan(number))
            return "NaN";
        if (std::isinf(number))
            return number > 0 ? "Infinity" : "-Infinity";
        // The bits are only needed for the hexadecimal format, which is for whole numbers.
        return FormatNumber(Decimal::FromFloat(number), /*bits=*/nullptr, mostWhole, format, culture);
    }

    std::string operator()(DateTime date) const
    {
        if (format.empty())
            return date.ToText(culture.shortDate + " HH:mm:ss");
        if (format == "d")
            return date.ToText(culture.shortDate);
        if (format == "t")
            return date.ToText(culture.shortTime);
        return date.ToText(format);
    }

    std::string operator()(TimeSpan span) const { return span.ToText(); }
};

struct Placeholder
{
    int index = 0;
    int width = 0;
    std::string_view format;

    // Reads the text between two braces: "index,width:format". The width and the format may be missing.
    explicit Placeholder(std::string_view text)
    {
        const size_t colon = std::min(text.find(':'), text.size());
        const size_t comma = std::min(text.find(','), colon);
        format = text.substr(std::min(colon + 1, text.size()));
        const bool hasIndex = TryRead(text.substr(0, comma), index) && index >= 0;
        const bool isWidthMissing = comma == colon;
        const bool isWidthValid = isWidthMissing || TryRead(text.substr(comma + 1, colon - comma - 1), width);
        constexpr int MostWidth = 1000; // Otherwise a mistake in a text could fill the memory with spaces.
        if (!hasIndex || !isWidthValid || width < -MostWidth || width > MostWidth)
            throw FormatException("'{" + std::string(text) + "}' is no placeholder.");
    }

    static bool TryRead(std::string_view digits, int& number)
    {
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
        return error == std::errc() && end == digits.data() + digits.size();
    }
};

// Adds spaces until the value has the width. A negative width aligns the value to the left.
std::string Align(const std::string& value, int width)
{
    const auto least = static_cast<size_t>(std::abs(width));
    const std::string space(least > value.size() ? least - value.size() : 0, ' ');
    return width < 0 ? value + space : space + value;
}

}

const Culture& Culture::Current() { return PlayersCulture(); }

void Culture::SetCurrent(Culture culture) { PlayersCulture() = std::move(culture); }

std::string FormatArgument::ToText(std::string_view format, const Culture& culture) const
{
    return std::visit(ValueFormatter{format, culture}, value);
}

std::string FormatAll(const Culture& culture, std::string_view pattern, std::span<const FormatArgument> values)
{
    std::string text;
    for (size_t i = 0; i < pattern.size(); i++)
    {
        const char letter = pattern[i];
        if (letter != '{' && letter != '}')
        {
            text += letter;
            continue;
        }
        if (i + 1 < pattern.size() && pattern[i + 1] == letter) // Two equal braces stand for a single brace.
        {
            text += letter;
            i++;
            continue;
        }
        const size_t end = pattern.find('}', i);
        if (letter == '}' || end == std::string_view::npos)
            throw FormatException("A brace has no partner in '" + std::string(pattern) + "'.");

        const Placeholder placeholder(pattern.substr(i + 1, end - i - 1));
        const auto index = static_cast<size_t>(placeholder.index);
        if (index >= values.size())
            throw FormatException(
                "'" + std::string(pattern) + "' asks for more than " + std::to_string(values.size()) + " values.");
        text += Align(values[index].ToText(placeholder.format, culture), placeholder.width);
        i = end;
    }
    return text;
}

}
