#include "Tovrask.Bravadon.Localization/LocalizationBuilder.h"

#include "Base/Unicode.h"

namespace Tovrask::Bravadon::Localization
{

LocalizationBuilder& LocalizationBuilder::SetIcon(size_t index, std::string_view iconName)
{
    GetOrAdd(dynamicIcons, index) = iconName;
    return *this;
}

std::string LocalizationBuilder::Localize()
{
    if (!localizedText.empty()) // The text is built only once.
        return localizedText;

    localizedText = localizer.GetFilledText(localeKey, dynamicParams);
    for (size_t i = 0; i < dynamicIcons.size(); i++)
        ReplaceAll(localizedText, Format("[{0}]", i), Format("<sprite name=\"{0}\">", dynamicIcons[i]));
    return localizedText;
}

void LocalizationBuilder::TryMakePlural()
{
    std::string plural = localeKey;
    ReplaceAll(plural, "singular", "plural");
    if (localizer.HasText(plural))
        localeKey = std::move(plural);
}

}
