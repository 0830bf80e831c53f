#include "Tovrask.Bravadon.Logic/Characters/ChampionDetailsStateModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
std::string GetAbilityText(const Config::ChampionDetailsViewConfig& config)
{
    Config::BoostStatsConfig values;
    for (const float value : config.ChampionStats.staticStatsConfig)
        values.boostStats.push_back({.statBatch = {value}});
    return GetLocalisedTooltipDescription(
        {.BoostStatsConfig = &values, .LocalizationKey = config.ChampionAbilityDescriptionKey});
}
}

ChampionDetailsStateModel::ChampionDetailsStateModel(
    const UserContext& user, ApplicationContext& application, ChampionDetailsModelParams params)
    : user(user),
      application(application),
      data(std::move(params)),
      upgrader(user.CurrentPlayer(),
          CharacterUpgradePriceList(
              application.Configurations.Get(&BackendConfigs::CdnItemConfigs::ChampionUpgradePriceList)),
          *application.Catalogs.CurrenciesCatalog, application.Banker),
      championCatalogEntry(&Need(application.Catalogs.GetChampionOrMinionEntry(data.ChampionId)))
{
    data.IsChampionUpgradable &= !IsMinion();
    data.IsUpgradeButtonEnabled &= !IsMinion();
}

bool ChampionDetailsStateModel::IsMinion() const { return !championCatalogEntry->upgradeCurrency; }

// The level is the one to show. Cards and prices concern the player's own champion.
Data::ChampionDetailsViewData ChampionDetailsStateModel::CreateChampionDetailsViewData(
    const Config::ChampionDetailsViewConfig& config) const
{
    const Config::ChampionCatalogEntry& champion = *championCatalogEntry;
    const Config::RaritiesCatalogEntry* rarity = champion.rarity;
    const Localizer& localizer = Localizer::Instance();

    Data::ChampionDetailsViewData card;
    card.ChampionId = champion.id;
    card.CharacterLevel = data.ChampionLevel;
    card.ChampionSpecificationConfig = champion.specificationConfig;
    card.LocalizedChampionName = localizer.GetText(champion.championNameKey);
    card.LocalizedAbilityName = localizer.GetText(config.ChampionAbilityNameKey);
    card.LocalizedAbilityText = GetAbilityText(config);
    if (rarity)
    {
        card.LocalizedChampionRarity = localizer.GetText(rarity->localizationKey);
        card.LevelBadgeIcon = rarity->characterLevelBadge;
    }
    if (IsMinion())
        return card;

    card.CurrentDuplicatesAmount = GetCurrencyBalance(*user.CurrentPlayer(), champion.upgradeCurrency->id);
    card.IsCharacterMaxLevel = upgrader.IsCharacterMaxLevel(champion.id);
    card.IsUpgradeButtonEnabled = data.IsUpgradeButtonEnabled && !card.IsCharacterMaxLevel;
    card.IsProgressBarVisible = card.IsUpgradeButtonEnabled;
    if (!data.IsChampionUpgradable)
        return card;

    const std::optional<UpgradePrice> price = upgrader.GetCharacterUpgradePrice(champion);
    card.DuplicatesRequired = price ? price->DuplicateCurrencyData().Amount : 0;
    card.HasEnoughDuplicatesToUpgrade = upgrader.HasEnoughDuplicatesToUpgrade(champion);
    card.IsChampionUpgradable = upgrader.CanUpgradeCharacter(champion);
    return card;
}

int ChampionDetailsStateModel::GetSelectedIndex() const
{
    const auto selected =
        std::ranges::find(data.Champions, championCatalogEntry, &Data::ChampionPanelData::CatalogEntry);
    return static_cast<int>(selected - data.Champions.begin());
}

void ChampionDetailsStateModel::SelectChampion(int step)
{
    const int count = static_cast<int>(data.Champions.size());
    const Data::ChampionPanelData& selected = At(data.Champions, (GetSelectedIndex() + step + count) % count);
    championCatalogEntry = selected.CatalogEntry;
    data.ChampionLevel = selected.Level;
}

std::string ChampionDetailsStateModel::GetChampionPageCountString() const
{
    if (!IsNavigationAvailable())
        return "";

    return Format("{0}/{1}", GetSelectedIndex() + 1, data.Champions.size());
}

bool ChampionDetailsStateModel::IsChampionUpgradable() const
{
    return data.IsChampionUpgradable && upgrader.CanUpgradeCharacter(*championCatalogEntry);
}

bool ChampionDetailsStateModel::OnlyMissSecondCurrencyToUpgrade() const
{
    return data.IsChampionUpgradable && upgrader.HasEnoughDuplicatesToUpgrade(*championCatalogEntry) &&
           !upgrader.HasEnoughSecondaryCurrencyToUpgrade(*championCatalogEntry);
}

std::string ChampionDetailsStateModel::GetUpgradePriceText() const
{
    const auto price =
        data.IsUpgradeButtonEnabled ? upgrader.GetCharacterUpgradePrice(*championCatalogEntry) : std::nullopt;
    return price ? price->SecondaryCurrencyText() : "";
}

bool ChampionDetailsStateModel::TryUpgradeChampion()
{
    if (!IsChampionUpgradable() || !upgrader.TryUpgradeCharacter(*championCatalogEntry))
        return false;

    data.ChampionLevel = upgrader.GetCharacterLevel(championCatalogEntry->id);
    for (Data::ChampionPanelData& champion : data.Champions)
    {
        if (champion.CatalogEntry == championCatalogEntry)
            champion.Level = data.ChampionLevel;
    }
    return true;
}

bool ChampionDetailsStateModel::IsChampionPlacedOnBoard(const Data::ArmyData& army) const
{
    return army.ContainsChampion(championCatalogEntry->id);
}

bool ChampionDetailsStateModel::GetChampionFavoriteState() const
{
    return IsChampionFavorite(*user.CurrentPlayer(), championCatalogEntry->id);
}

bool ChampionDetailsStateModel::ToggleChampionFavoriteState()
{
    bool& isFavorite = GetChampionData(*user.CurrentPlayer(), championCatalogEntry->id).IsFavorite;
    isFavorite = !isFavorite;
    return isFavorite;
}

void ChampionDetailsStateModel::SetChampionDetailsCheckedDate()
{
    if (!IsMinion())
        GetChampionData(*user.CurrentPlayer(), championCatalogEntry->id).DetailsCheckedOn = DateTime::UtcNow();
}
}
