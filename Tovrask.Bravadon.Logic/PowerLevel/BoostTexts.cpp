#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"

#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
struct BoostValue
{
    float Value = 0;
    bool IsHighlighted = false; // Else it is pale.
    bool IsColored = false;
};

// In the order of the text's placeholders. A negative value marks a tier without one.
std::vector<BoostValue> GetValues(const Config::BoostStatsConfig& config, int activeTier)
{
    std::vector<BoostValue> values;
    for (const Config::BoostStatsPair& batch : config.boostStats)
    {
        std::vector<float> valid;
        std::ranges::copy_if(batch.statBatch, std::back_inserter(valid), [](float value) { return value >= 0; });
        const int lastTier = static_cast<int>(valid.size());
        for (int tier = 1; tier <= lastTier; tier++)
            values.push_back(
                {valid[static_cast<size_t>(tier - 1)], tier == std::min(activeTier, lastTier), batch.colorBatch});
    }
    return values;
}

// "{0:%}" shows a percentage, "{0:-%}" one with the sign in front.
std::string Fill(std::string_view placeholder, const BoostValue& value, const Data::TooltipLocalizationData& data)
{
    std::string text = FormatAll(Culture::Current(), "{0}", {value.Value});
    if (placeholder.find(":-%") != std::string_view::npos)
        text = "%" + text;
    if (placeholder.find(":%") != std::string_view::npos)
        text += "%";
    if (!value.IsColored)
        return text;

    return Format("<size={0}%><color=#{1}>{2}</color></size>", data.TextSizeNumber,
        value.IsHighlighted ? data.ActiveTextHexColor : data.InactiveTextHexColor, text);
}
}

std::string GetLocalisedTooltipDescription(const Data::TooltipLocalizationData& data)
{
    const std::vector<BoostValue> values = GetValues(Need(data.BoostStatsConfig), data.ActiveTier);
    const std::string text = Localizer::Instance().GetText(data.LocalizationKey);
    std::string filled;
    size_t end = 0; // of what is filled
    size_t begin = text.find('{');
    while (begin != std::string::npos && text.find('}', begin) != std::string::npos)
    {
        filled += text.substr(end, begin - end);
        end = text.find('}', begin) + 1;
        const std::string_view placeholder = std::string_view(text).substr(begin, end - begin);
        size_t number = 0;
        std::from_chars(placeholder.data() + 1, placeholder.data() + placeholder.size(), number);
        if (number < values.size())
            filled += Fill(placeholder, values[number], data);
        begin = text.find('{', end);
    }
    return filled + text.substr(end);
}
}
