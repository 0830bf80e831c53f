#include "Tovrask.Bravadon.Logic/Characters/ChampionDetailsStateModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/TextPlaceholders.h"
#include "Tovrask.Bravadon.Logic/Synergies/SynergyProvider.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

std::string GetAbilityText(const Config::ChampionDetailsViewConfig& config)
{
    return FillPlaceholders(Localizer::Instance().GetText(config.ChampionAbilityDescriptionKey),
        [&](const TextPlaceholder& placeholder)
        {
            const float value = At(config.ChampionStats.staticStatsConfig, placeholder.Number);
            return placeholder.AddSign(FormatAll(Culture::Current(), "{0}", {value}));
        });
}

}

ChampionDetailsStateModel::ChampionDetailsStateModel(
    const UserContext& user, ApplicationContext& application, ChampionDetailsModelParams params)
    : user(user),
      application(application),
      data(std::move(params)),
      upgrader(user.CurrentPlayer(), application),
      championCatalogEntry(&Need(application.Catalogs.GetChampionOrMinionEntry(data.ChampionId)))
{
    data.IsChampionUpgradable &= !IsMinion();
    data.IsUpgradeButtonEnabled &= !IsMinion();
}

const std::string& ChampionDetailsStateModel::ChampionId() const { return championCatalogEntry->id; }

bool ChampionDetailsStateModel::IsMinion() const { return !championCatalogEntry->upgradeCurrency; }

// CharacterLevel is the level that the screen shows. Cards and prices are those of the player's own champion.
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
    if (const int page = GetCurrentChampionIndex(); page >= 0)
        card.StaminaData = At(data.Champions, page).StaminaData;
    if (const Ref<Data::TournamentData> tournament = user.CurrentPlayer()->CurrentTournament())
        card.IsWholeProgressBarHidden = tournament->Parameters->CustomArmyCollection ||
                                        (tournament->Parameters->FocusMode && !data.IsUpgradeButtonEnabled);
    if (IsMinion())
        return card;

    card.CurrentDuplicatesAmount = GetCurrencyBalance(*user.CurrentPlayer(), champion.upgradeCurrency->id);
    const bool isMaxLevel = upgrader.IsCharacterMaxLevel(champion.id);
    card.IsUpgradeButtonEnabled = data.IsUpgradeButtonEnabled && !isMaxLevel;
    card.IsProgressBarVisible = card.IsUpgradeButtonEnabled;
    // The screen may show another level than the player's own. In this case, the text "Max level" must not appear.
    card.IsCharacterMaxLevel = isMaxLevel && data.ChampionLevel == upgrader.GetCharacterLevel(champion.id);
    if (!data.IsChampionUpgradable)
        return card;

    const std::optional<UpgradePrice> price = upgrader.GetCharacterUpgradePrice(champion);
    card.DuplicatesRequired = price ? price->DuplicateCurrencyData().Amount : 0;
    card.HasEnoughDuplicatesToUpgrade = upgrader.HasEnoughDuplicatesToUpgrade(champion);
    card.IsChampionUpgradable = upgrader.CanUpgradeCharacter(champion);
    return card;
}

int ChampionDetailsStateModel::GetCurrentChampionIndex() const
{
    const auto selected =
        std::ranges::find(data.Champions, championCatalogEntry, &Data::ChampionPanelData::CatalogEntry);
    return selected == data.Champions.end() ? -1 : static_cast<int>(selected - data.Champions.begin());
}

void ChampionDetailsStateModel::MoveSelection(int step)
{
    const int last = static_cast<int>(data.Champions.size()) - 1;
    int index = GetCurrentChampionIndex() + step;
    if (index < 0)
        index = last;
    else if (index > last)
        index = 0;

    const Data::ChampionPanelData& selected = At(data.Champions, index);
    championCatalogEntry = selected.CatalogEntry;
    if (!data.UseOpponentChampionInfo) // For the opponent's champions, all pages show the same level.
        data.ChampionLevel = selected.Level;
}

std::string ChampionDetailsStateModel::GetChampionPageCountString() const
{
    if (!IsNavigationAvailable())
        return "";

    return Format("{0}/{1}", GetCurrentChampionIndex() + 1, data.Champions.size());
}

bool ChampionDetailsStateModel::IsChampionUpgradable() const
{
    return data.IsChampionUpgradable && upgrader.CanUpgradeCharacter(*championCatalogEntry);
}

bool ChampionDetailsStateModel::HasEnoughDuplicatesToUpgrade() const
{
    return data.IsChampionUpgradable && upgrader.HasEnoughDuplicatesToUpgrade(*championCatalogEntry);
}

std::optional<UpgradePrice> ChampionDetailsStateModel::GetChampionUpgradePrice() const
{
    return data.IsUpgradeButtonEnabled ? upgrader.GetCharacterUpgradePrice(*championCatalogEntry) : std::nullopt;
}

std::optional<UpgradePrice> ChampionDetailsStateModel::GetChampionPreviousUpgradePrice() const
{
    return upgrader.GetPreviousCharacterUpgradePrice(*championCatalogEntry);
}

bool ChampionDetailsStateModel::OnlyMissSecondCurrencyToUpgrade() const
{
    return HasEnoughDuplicatesToUpgrade() && !upgrader.HasEnoughSecondaryCurrencyToUpgrade(*championCatalogEntry);
}

std::string ChampionDetailsStateModel::GetUpgradePriceText() const
{
    const std::optional<UpgradePrice> price = GetChampionUpgradePrice();
    return price ? price->SecondaryCurrencyText() : "";
}

bool ChampionDetailsStateModel::TryUpgradeChampion()
{
    if (!IsChampionUpgradable() || !upgrader.TryUpgradeCharacter(*championCatalogEntry))
        return false;

    hasUpgraded = true;
    data.ChampionLevel = upgrader.GetCharacterLevel(championCatalogEntry->id);
    for (Data::ChampionPanelData& champion : data.Champions)
    {
        if (champion.CatalogEntry == championCatalogEntry)
            champion.Level = data.ChampionLevel;
    }
    return true;
}

bool ChampionDetailsStateModel::IsChampionPlacedOnBoard() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    if (!data.CustomPlayerArmyData && !player.IsInTournament())
        return false;

    const auto& tournament = Need(application.Catalogs.TournamentsCatalog->GetEntry(player.TournamentTypeId()));
    const Data::ArmyData& army = data.CustomPlayerArmyData ? *data.CustomPlayerArmyData : *player.Army;
    // If the tournament allows duplicates, the player can place the champion again.
    return !tournament.allowChampionDuplication && army.ContainsChampion(ChampionId());
}

const Config::SynergyCatalogEntry* ChampionDetailsStateModel::GetChampionSynergyCatalogEntry(
    const Config::IChampionSynergyEntry& classOrOrigin) const
{
    SynergyProvider synergies(*application.Catalogs.ChampionsCatalog, *application.Catalogs.SynergiesCatalog);
    return synergies.GetChampionSynergyCatalogEntry(
        championCatalogEntry->Specification(), Need(classOrOrigin.SynergyBase()), *user.CurrentPlayer()->Army);
}

Simulation::SynergiesData ChampionDetailsStateModel::GetSynergiesForArmy() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    SynergyProvider synergies(*application.Catalogs.ChampionsCatalog, *application.Catalogs.SynergiesCatalog);
    if (data.UseOpponentChampionInfo && data.EnemyArmy && player.IsInTournament())
        return synergies.GetSynergies(data.EnemyArmy->Champions);

    const Ref<Data::ArmyData>& ownArmy = data.CustomPlayerArmyData ? data.CustomPlayerArmyData : player.Army;
    return synergies.GetSynergies(ownArmy->Champions);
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
