#pragma once

#include "Tovrask.Localization/ILocalizer.h"

#include <concepts>
#include <vector>

namespace Tovrask::Bravadon::Localization
{

// Builds one text with values and icons:
//   LocalizationBuilder(localizer, "reward.gems_singular").SetParam(0, gems).SetIcon(0, "gem").Localize()
class LocalizationBuilder
{
public:
    LocalizationBuilder(const ILocalizer& localizer, std::string_view key) : localizer(localizer), localeKey(key) {}

    // Sets the value of {0}, {1} and so on. If the first value is an int above 1, a "singular" key is replaced by the
    // "plural" key if there is one.
    template<class Value>
    LocalizationBuilder& SetParam(size_t index, const Value& param)
    {
        if constexpr (std::same_as<Value, int32_t>)
            if (index == 0 && param > 1)
                TryMakePlural();
        GetOrAdd(dynamicParams, index) = FormatArgument(param);
        return *this;
    }

    LocalizationBuilder& SetIcon(size_t index, std::string_view iconName); // Sets the icon for [0], [1] and so on.

    std::string Localize(); // After this call, changes of values and icons have no effect.

private:
    void TryMakePlural();

    template<class T>
    static T& GetOrAdd(std::vector<T>& list, size_t index)
    {
        if (index >= list.size())
            list.resize(index + 1, T("")); // Placeholders without a value become empty.
        return list[index];
    }

    const ILocalizer& localizer;
    std::string localeKey;
    std::vector<FormatArgument> dynamicParams;
    std::vector<std::string> dynamicIcons;
    std::string localizedText;
};

}
