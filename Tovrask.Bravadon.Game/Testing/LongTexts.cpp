#include "Tovrask.Bravadon.Game/Testing/LongTexts.h"

#include "Tovrask.Localization/LocalizationAsset.h"

#include <cctype>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Doubles two letters of five, which makes up for the spaces. Markup, icons and the places of values stay.
std::string Lengthened(const std::string& text)
{
    std::string longer;
    int openBrackets = 0;
    int letters = 0;
    for (const char sign : text)
    {
        openBrackets += (sign == '<' || sign == '[' || sign == '{') - (sign == '>' || sign == ']' || sign == '}');
        const bool isLetter = openBrackets == 0 && std::isalpha(static_cast<unsigned char>(sign));
        longer.append(isLetter && letters++ % 5 % 2 == 1 ? 2 : 1, sign);
    }
    return longer;
}

}

std::shared_ptr<const Shared> LengthenTexts(AssetBundles::BundleResources& resources)
{
    using Localization::LocalizationAsset;
    const auto texts = resources.LoadAsset<LocalizationAsset>(AssetReference("texts/en"));
    for (std::string& text : const_cast<LocalizationAsset&>(*texts)._values) // The localizer gets the same asset.
        text = Lengthened(text);
    return texts;
}

}
