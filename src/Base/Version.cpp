#include "Base/Version.h"

#include "Base/Errors.h"

#include <algorithm>
#include <charconv>

namespace Base
{

namespace
{

bool TryReadNumber(std::string_view digits, int32_t& number)
{
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), number);
    return error == std::errc() && end == digits.data() + digits.size() && digits[0] != '-';
}

}

Version Version::FromText(std::string_view text)
{
    const auto fail = [&] { throw FormatException("'" + std::string(text) + "' is no version number."); };
    Version version;
    size_t start = 0;
    while (start <= text.size())
    {
        const size_t end = std::min(text.find('.', start), text.size());
        int32_t& number = version.numbers.emplace_back();
        if (!TryReadNumber(text.substr(start, end - start), number))
            fail();
        start = end + 1;
    }
    if (version.numbers.size() < 2 || version.numbers.size() > 4)
        fail();

    return version;
}

std::string Version::ToText() const
{
    std::string text;
    for (const int32_t number : numbers)
        text += (text.empty() ? "" : ".") + std::to_string(number);
    return text;
}

}
