#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

std::string Describe(const std::string& key, const Config::BoostStatsConfig& boostStats, int level,
    const Config::BoostTooltipConfig& tooltipConfig)
{
    return Logic::GetLocalisedTooltipDescription({
        .BoostStatsConfig = &boostStats,
        .ActiveTier = level,
        .ActiveTextHexColor = tooltipConfig.ActiveTextHexColor(),
        .InactiveTextHexColor = tooltipConfig.InactiveTextHexColor(),
        .TextSizeNumber = tooltipConfig.textSizeNumber,
        .LocalizationKey = key,
    });
}

std::string Text(std::string_view key) { return Localizer::Instance().GetText(key); }

// Returns the end of the text keys for this reward.
std::string GetTextKeyEnding(Data::StageRewardType rewardType)
{
    using enum Data::StageRewardType;
    switch (rewardType)
    {
    case Prestige:
        return "prestige";
    case Currency:
        return "currency";
    case Card:
        return "cards";
    case Recruit:
        return "recruit";
    case Chest:
        return "chest";
    }
    throw ArgumentOutOfRangeException("rewardType");
}

void DescribeArtifact(Views::BoostTooltipViewData& data, const Simulation::ArtifactSpecification& artifact,
    const Config::ArtifactViewConfig& viewConfig, int level)
{
    data.ArtifactTiers = static_cast<int>(artifact.Tiers.size());
    data.Level = level;
    data.LevelText = Localizer::Instance().GetText("level_x", level);
    data.Name = Text(viewConfig.artifactNameKey);
    data.Description = Describe(viewConfig.tooltipArtifactDescriptionKey, viewConfig.boostStatsConfig, level,
        Need(viewConfig.boostTooltipConfig));
    data.Icon = viewConfig.artifactIcon;
}

void DescribeSynergy(Views::BoostTooltipViewData& data, const std::string& synergyId,
    const Config::SynergyViewConfig& viewConfig, const Simulation::SynergiesData& synergies,
    const Config::BoostTooltipConfig& tooltipConfig)
{
    const auto synergy = std::ranges::find(synergies.List, synergyId, &Simulation::SynergyData::Id);
    const int inactiveTier = -1;
    const int tier = synergy == synergies.List.end() ? inactiveTier : synergy->Tier;
    data.Level = tier + 1; // Tiers are counted from 0, but levels from 1.
    data.LevelText = Localizer::Instance().GetText("level_x", data.Level);
    data.Name = Text(viewConfig.nameKey);
    data.Description =
        Describe(viewConfig.tooltipDescriptionKey, viewConfig.boostStatsConfig, data.Level, tooltipConfig);
    data.Icon = viewConfig.icon;
}

}

bool TooltipCreator::CanPresentTooltip(const IStateBase* currentState)
{
    return !dynamic_cast<const TooltipStateController*>(currentState);
}

void TooltipCreator::PresentTooltip(TooltipStateArgs args)
{
    if (!CanPresentTooltip(screenMachine.CurrentState()))
        return; // Another tooltip is open.

    // While the tooltip is open, the currency bar must look the same as on the screen below.
    const auto barBelow = As<StateControllerBase>(targetState)->CurrencyStatusSettings();
    PushTooltipState(std::make_shared<TooltipStateController>(std::move(args), context, barBelow));
}

void TooltipCreator::PresentTooltipWithViewProvider(std::shared_ptr<ITooltipViewProvider> provider)
{
    PresentTooltip({.TooltipViewProvider = std::move(provider)});
}

void TooltipCreator::PresentArtifactTooltip(const std::string& artifactId, const Config::ArtifactViewConfig& viewConfig,
    const List<Ref<Data::ArtifactData>>& artifacts, Simulation::TileSide /*tileSide*/,
    std::shared_ptr<Views::BoostTooltipViewData> data)
{
    const auto& artifact = Need(context.Application.Catalogs.ArtifactsCatalog->GetEntry(artifactId)).Specification();
    const int tier = artifact.GetArtifactTier(Logic::GetArtifactCount(artifacts, artifactId));
    DescribeArtifact(*data, artifact, viewConfig, tier);
    PresentTooltip({std::move(data)});
}

void TooltipCreator::PresentSynergyTooltip(const std::string& synergyId, const Config::SynergyViewConfig& viewConfig,
    const Simulation::SynergiesData& synergies, const Config::BoostTooltipConfig& tooltipConfig,
    Simulation::TileSide /*tileSide*/, std::shared_ptr<Views::BoostTooltipViewData> data)
{
    DescribeSynergy(*data, synergyId, viewConfig, synergies, tooltipConfig);
    PresentTooltip({std::move(data)});
}

void TooltipCreator::PresentArtifactTooltip(const Place& place, const std::string& artifactId,
    const Config::ArtifactViewConfig& viewConfig, bool isLocked, int level)
{
    const auto& artifact = Need(context.Application.Catalogs.ArtifactsCatalog->GetEntry(artifactId)).Specification();
    const auto data = NewData<Views::BoostTooltipViewData>(place);
    data->ShowIconAsLocked = isLocked;
    DescribeArtifact(*data, artifact, viewConfig, level);
    PresentTooltip({data});
}

void TooltipCreator::PresentChampionSynergyTooltip(const Place& place, const std::string& synergyId,
    const Config::SynergyViewConfig& viewConfig, const Simulation::SynergiesData& synergies,
    const Config::BoostTooltipConfig& tooltipConfig, Host::Color titleColor)
{
    const auto data = NewData<Views::BoostTooltipViewData>(place);
    data->TitleColor = titleColor;
    DescribeSynergy(*data, synergyId, viewConfig, synergies, tooltipConfig);
    const auto& synergy = Need(context.Application.Catalogs.SynergiesCatalog->GetEntry(synergyId));
    data->Description = Logic::AddNumberOfChampions(synergy.SynergySpecification(), data->Description);
    PresentTooltip({data});
}

void TooltipCreator::PresentDescriptionTooltip(
    std::shared_ptr<const Views::SimpleTooltipViewData> data, Callback onCloseCallback)
{
    PresentTooltip({std::move(data), std::move(onCloseCallback)});
}

void TooltipCreator::PresentDescriptionTooltip(
    const Place& place, std::string description, Callback onCloseCallback, bool isTutorialTooltip)
{
    const auto data = NewData<Views::SimpleTooltipViewData>(place);
    data->Description = std::move(description);
    data->IsTutorialTooltip = isTutorialTooltip;
    PresentTooltip({data, std::move(onCloseCallback)});
}

void TooltipCreator::PresentTitledTooltip(const Place& place, std::string title, std::string description)
{
    const auto data = NewData<Views::SimpleTooltipViewData>(place);
    data->Title = std::move(title);
    data->Description = std::move(description);
    PresentTooltip({data});
}

void TooltipCreator::PresentPowerMeterTooltip(const Place& place)
{
    const auto data = NewData<Views::PowerMeterTooltipViewData>(place);
    data->Title = Text("power_meter.title");
    data->Description = Text("power_meter.description");
    data->GaugesText = Text("power_meter.gauges");
    PresentTooltip({data});
}

void TooltipCreator::PresentGameModeTooltip(
    const Place& place, const Config::TournamentCatalogEntry& casual, const Config::TournamentCatalogEntry& ranked)
{
    const auto data = NewData<Views::GameModeTooltipData>(place);
    data->CasualTitle = Text(casual.tournamentTitleKey);
    data->CasualDescription = Text(casual.tournamentTooltipDescriptionKey);
    data->RankedTitle = Text(ranked.tournamentTitleKey);
    data->RankedDescription = Text(ranked.tournamentTooltipDescriptionKey);
    PresentTooltip({data});
}

void TooltipCreator::PresentGameGuideIntroTooltip(const Place& place, Callback onCloseCallback)
{
    PresentDescriptionTooltip(place, Text("game_guide.message"), std::move(onCloseCallback));
}

void TooltipCreator::PresentUnlockArtifactTooltip(const Place& place, int level, std::string_view artifactNameKey)
{
    PresentTitledTooltip(
        place, Text(artifactNameKey), Localizer::Instance().GetText("hero_artifacts_locked_tooltip", level));
}

void TooltipCreator::PresentLockedHpTooltip(const Place& place)
{
    PresentTitledTooltip(place, Text("health_points"), Text("hero_hp_locked_tooltip"));
}

void TooltipCreator::PresentChampionStatTooltip(
    const Place& place, std::string_view statTextKey, std::string_view statTitleKey)
{
    PresentTitledTooltip(place, Text(statTitleKey), Text(statTextKey));
}

void TooltipCreator::PresentStageRewardTooltip(const Place& place, Data::StageRewardType rewardType)
{
    const std::string ending = GetTextKeyEnding(rewardType);
    PresentTitledTooltip(
        place, Text("prologue.rewards.tooltip_title_" + ending), Text("prologue.rewards.tooltip_" + ending));
}

void TooltipCreator::PresentFormationsTooltip(const Place& place)
{
    PresentDescriptionTooltip(place, Text("saved_formations.tooltip"));
}

void TooltipCreator::PresentPastSeasonInfoTooltip(const Place& place)
{
    PresentDescriptionTooltip(place, Text("tooltip.past_season"));
}

void TooltipCreator::PresentLeaderboardInfoTooltip(const Place& place)
{
    PresentDescriptionTooltip(place, Text("tooltip.async_info"));
}

void TooltipCreator::PresentUnlockAvatarsTooltip(const Place& place)
{
    PresentDescriptionTooltip(place, Text("player_profile.unlock_avatars"));
}

void TooltipCreator::PresentUnlockFramesTooltip(const Place& place)
{
    PresentDescriptionTooltip(place, Text("player_profile.unlock_frames"));
}

void TooltipCreator::PresentCannotForfeitTournamentTooltip(const Place& place)
{
    PresentDescriptionTooltip(place, Text("leaderboard.cannot_quit_ranked"));
}

bool TooltipCreator::IsScreenInFront() const { return screenMachine.CurrentState() == targetState; }

void TooltipCreator::PushTooltipState(std::shared_ptr<TooltipStateController> tooltip)
{
    if (IsScreenInFront())
        targetState->PushState(std::move(tooltip));
}

}
