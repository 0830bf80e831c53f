#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/TextPlaceholders.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

struct BoostValue
{
    float Value = 0;
    bool IsHighlighted = false; // only for colored values; if false, the value is pale
    bool IsColored = false;
};

// Returns the values in the order of the text's placeholders.
std::vector<BoostValue> GetValues(const Config::BoostStatsConfig& config, int activeTier)
{
    std::vector<BoostValue> values;
    for (const Config::BoostStatsPair& batch : config.boostStats)
    {
        std::vector<float> tierValues = batch.statBatch;
        std::erase_if(tierValues, [](float value) { return value < 0; }); // A negative value marks an unused tier.
        const int lastTier = static_cast<int>(tierValues.size());
        const int highlightedTier = std::min(activeTier, lastTier);
        for (int tier = 1; tier <= lastTier; tier++)
            values.push_back({
                .Value = tierValues[static_cast<size_t>(tier - 1)],
                .IsHighlighted = tier == highlightedTier,
                .IsColored = batch.colorBatch,
            });
    }
    return values;
}

std::string ToText(const BoostValue& value, const TextPlaceholder& place, const Data::TooltipLocalizationData& data)
{
    const std::string text = place.AddSign(FormatAll(Culture::Current(), "{0}", {value.Value}));
    if (!value.IsColored)
        return text;

    return Format("<size={0}%><color=#{1}>{2}</color></size>", data.TextSizeNumber,
        value.IsHighlighted ? data.ActiveTextHexColor : data.InactiveTextHexColor, text);
}

// Leaves only the value of `tier` in each batch. If a batch has fewer tiers, leaves its last value.
void KeepOneTier(Config::BoostStatsConfig& config, int tier)
{
    for (Config::BoostStatsPair& batch : config.boostStats)
        if (!batch.statBatch.empty())
            batch.statBatch = {At(batch.statBatch, std::clamp(tier, 1, static_cast<int>(batch.statBatch.size())) - 1)};
}

}

std::string GetLocalisedTooltipDescription(const Data::TooltipLocalizationData& data)
{
    const std::vector<BoostValue> values = GetValues(Need(data.BoostStatsConfig), data.ActiveTier);
    return FillPlaceholders(Localizer::Instance().GetText(data.LocalizationKey), [&](const TextPlaceholder& place)
        { return place.Number < values.size() ? ToText(values[place.Number], place, data) : ""; });
}

// Returns a text such as "With 2 or 4 in battle: ...".
std::string AddNumberOfChampions(const Simulation::SynergySpecification& synergy, const std::string& effect)
{
    std::string champions;
    for (const auto* tier : synergy.Tiers)
    {
        const std::string count = std::to_string(Need(tier).Requirement);
        champions = champions.empty() ? count : Localizer::Instance().GetText("collection.tiers", champions, count);
    }
    return Localizer::Instance().GetText("collection.synergy", champions, effect);
}

// Unlike other descriptions, this text only contains the values of one tier.
std::string GetArtifactRewardDescription(const Config::ArtifactViewConfig& artifact, int tier)
{
    Config::BoostStatsConfig boostStats = artifact.boostStatsConfig;
    KeepOneTier(boostStats, tier);
    const Config::BoostTooltipConfig& colors = Need(artifact.boostTooltipConfig);
    return GetLocalisedTooltipDescription({
        .BoostStatsConfig = &boostStats,
        .ActiveTier = 1, // the only tier that is left
        .ActiveTextHexColor = colors.ActiveTextHexColor(),
        .InactiveTextHexColor = colors.InactiveTextHexColor(),
        .LocalizationKey = artifact.rewardArtifactDescriptionKey,
    });
}

}
