#include "Tovrask.Bravadon.Logic/PowerLevel/TextPlaceholders.h"

#include "Tovrask.Localization/Localizer.h"

#include <charconv>

namespace Tovrask::Bravadon::Logic
{

std::string TextPlaceholder::AddSign(const std::string& value) const
{
    if (HasSignBehind)
        return Localizer::Instance().GetText("generic_percentage_sign_placement", value);
    return (HasSignInFront ? "%" : "") + value;
}

std::string FillPlaceholders(std::string_view text, const std::function<std::string(const TextPlaceholder&)>& getValue)
{
    std::string filled;
    size_t end = 0; // end of the part that is already filled
    for (size_t begin = text.find('{'); begin != std::string_view::npos; begin = text.find('{', end))
    {
        const size_t close = text.find('}', begin);
        if (close == std::string_view::npos)
            break;

        const std::string_view place = text.substr(begin + 1, close - begin - 1);
        TextPlaceholder placeholder{.HasSignInFront = place.ends_with(":-%"), .HasSignBehind = place.ends_with(":%")};
        std::from_chars(place.data(), place.data() + place.size(), placeholder.Number);
        filled += text.substr(end, begin - end);
        filled += getValue(placeholder);
        end = close + 1;
    }
    return filled += text.substr(end);
}

}
