#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentModifierViewDataProvider.h"

#include "Base/Format.h"
#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifierViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifiersCatalog.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierData.h"
#include "Tovrask.Bravadon.Localization/LocalizationBuilder.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Bravadon.Views/Tournaments/ModifierTooltipUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentModifiersPanelUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Localization::LocalizationBuilder;

namespace
{

// If the text has a place for the rule's number, the number is the first parameter.
std::string BuildLocalizedText(
    const std::string& key, bool hasNumber, int number, const std::vector<std::string>& parameterKeys)
{
    LocalizationBuilder text(Localizer::Instance(), key);
    size_t index = 0;
    if (hasNumber)
        text.SetParam(index++, number);
    for (const std::string& parameterKey : parameterKeys)
        text.SetParam(index++, Localizer::Instance().GetText(parameterKey));
    return text.Localize();
}

std::string BuildBonusText(const Config::TournamentModifierViewConfig& config, int amount)
{
    LocalizationBuilder text(Localizer::Instance(), config.bonusStatsMainText);
    text.SetParam(0, amount);
    if (!config.mainTextIcon.empty())
        text.SetIcon(0, config.mainTextIcon);
    return config.tagPrefix + text.Localize();
}

}

const Config::TournamentModifierViewConfig& TournamentModifierViewDataProvider::LoadViewConfig(
    const Data::TournamentModifierData& modifier) const
{
    const auto* entry = context.Application.Catalogs.TournamentModifiersCatalog->GetEntry(modifier.Id);
    if (!entry)
        throw ArgumentException("There is no catalog entry for this tournament id: " + modifier.Id);
    return assetFactory.Load<Config::TournamentModifierViewConfig>(entry->viewConfig);
}

Data::TournamentModifierViewData TournamentModifierViewDataProvider::CreateViewData(
    const Data::TournamentModifierData& modifier) const
{
    const Config::TournamentModifierViewConfig& config = LoadViewConfig(modifier);
    Data::TournamentModifierViewData data{.Icon = config.icon};
    std::string tooltipKey = config.tooltipText;
    int number = 0;
    if (const auto* bonus = dynamic_cast<const Data::AddBattleModifierData*>(&modifier))
    {
        SetTarget(data, bonus->TargetClassOrigin);
        number = bonus->Amount;
        data.AmountText = data.LimitText = BuildBonusText(config, number);
        data.IsNegativeValue = number < 0;
        const bool isOfClass = context.Application.Catalogs.ClassesCatalog->GetEntry(bonus->TargetClassOrigin);
        const std::string& targetKey = isOfClass ? config.classTargetTooltipText : config.originTargetTooltipText;
        if (!targetKey.empty())
            tooltipKey = targetKey;
    }
    else if (const auto* limit = dynamic_cast<const Data::ClassOriginLimitData*>(&modifier))
    {
        SetTarget(data, limit->ClassOriginId);
        number = limit->AllowedChampions;
        const int placed = CountPlacedChampions(limit->ClassOriginId);
        data.AmountText = Format("{0}/{1}", placed, number);
        data.LimitText = std::to_string(number);
        data.ExceededLimit = placed > number;
        data.HasMaxNumberOfChampions = placed == number;
    }
    else if (const auto* ban = dynamic_cast<const Data::ClassOriginNotAllowedData*>(&modifier))
    {
        SetTarget(data, ban->ClassOriginId);
        data.IsForbidden = true;
        data.ExceededLimit = CountPlacedChampions(ban->ClassOriginId) > 0;
    }
    else if (const auto* armySize = dynamic_cast<const Data::ArmySizeLimitOverrideData*>(&modifier))
    {
        number = armySize->NumberOfChampions;
        data.AmountText = data.LimitText = std::to_string(number);
    }
    else
    {
        throw ArgumentOutOfRangeException("modifier");
    }
    data.TooltipText =
        BuildLocalizedText(tooltipKey, config.hasDynamicParamOnTooltip, number, config.tooltipTextParams);
    data.DescriptionText = BuildLocalizedText(
        config.descriptionText, config.hasDynamicParamOnDescription, number, config.descriptionTextParams);
    return data;
}

void TournamentModifierViewDataProvider::ShowPopupCells(
    Views::TournamentModifiersPanelUiView& panel, const List<Ref<Data::TournamentModifierData>>& modifiers) const
{
    panel.DestroyAllModifierViews();
    for (const Ref<Data::TournamentModifierData>& modifier : modifiers)
    {
        panel.InstantiateModifierView(
            assetFactory.Load<AssetBundles::ViewTemplate>(LoadViewConfig(*modifier).popupCellPrefab),
            CreateViewData(*modifier));
    }
    panel.Show();
}

void TournamentModifierViewDataProvider::PresentTargetTooltip(
    TooltipCreator& tooltips, Views::TournamentModifierUiView& cell)
{
    const Data::TournamentModifierViewData& modifier = cell.ViewData();
    if (!modifier.Color)
        return;

    const auto data = TooltipCreator::NewData<Views::ModifierTooltipViewData>(
        {&cell, cell.TooltipSettings(), AssetReference("views/Tournaments/ModifierTooltip")});
    data->Icon = modifier.Icon;
    data->Title = modifier.ClassOriginName;
    data->TitleColor = *modifier.Color;
    data->Rule = modifier.TooltipText;
    tooltips.PresentTooltip({data});
}

void TournamentModifierViewDataProvider::SetTarget(
    Data::TournamentModifierViewData& data, const std::string& classOriginId) const
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    const Config::IChampionSynergyEntry& target = Logic::GetClassOrOrigin(catalogs, classOriginId);
    data.ClassOriginId = classOriginId;
    data.ClassOriginName = Logic::GetModifierClassOrOriginLocalizedText(catalogs, classOriginId);
    data.Icon = target.icon;
    data.Color = target.uiColor;
}

int TournamentModifierViewDataProvider::CountPlacedChampions(const std::string& classOriginId) const
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    const Simulation::SynergyBase& classOrOrigin = Logic::GetClassOrOriginSpecification(catalogs, classOriginId);
    const auto isOfType = [&](const Ref<Data::PlacedChampionData>& champion)
    { return Need(catalogs.ChampionsCatalog->GetEntry(champion->Id)).Specification().IsOfType(classOrOrigin); };
    return static_cast<int>(std::ranges::count_if(context.User.CurrentPlayer()->Army->Champions, isOfType));
}

}
