#include "Tovrask.Bravadon.Logic/PowerLevel/TextPlaceholders.h"

#include "Tovrask.Localization/Localizer.h"

#include <charconv>

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Reads the text between the braces, such as "0:%".
TextPlaceholder ReadPlaceholder(std::string_view text)
{
    TextPlaceholder placeholder{.HasSignInFront = text.ends_with(":-%"), .HasSignBehind = text.ends_with(":%")};
    std::from_chars(text.data(), text.data() + text.size(), placeholder.Number);
    return placeholder;
}

}

std::string TextPlaceholder::AddSign(const std::string& value) const
{
    if (HasSignBehind)
        return Localizer::Instance().GetText("generic_percentage_sign_placement", value);
    return (HasSignInFront ? "%" : "") + value;
}

std::string FillPlaceholders(std::string_view text, const std::function<std::string(const TextPlaceholder&)>& getValue)
{
    std::string filled;
    while (true)
    {
        const size_t begin = text.find('{');
        const size_t end = text.find('}', begin);
        if (end == std::string_view::npos) // The rest of the text contains no placeholder.
            return filled.append(text);

        filled += text.substr(0, begin);
        filled += getValue(ReadPlaceholder(text.substr(begin + 1, end - begin - 1)));
        text.remove_prefix(end + 1);
    }
}

}
