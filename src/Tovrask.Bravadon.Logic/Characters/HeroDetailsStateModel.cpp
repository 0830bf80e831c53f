#include "Tovrask.Bravadon.Logic/Characters/HeroDetailsStateModel.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterRewardFactory.h"
#include "Tovrask.Bravadon.Logic/Characters/HeroAbilityTexts.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/HeroSpecification.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

// Returns the player's heroes, grouped by rarity.
std::vector<Data::HeroDetailsLevelData> GetOwnHeroes(
    const Data::PlayerUserData& player, const Config::HeroesCatalog& catalog)
{
    const auto isObtained = [&](const Config::HeroCatalogEntry& hero) { return IsHeroObtained(player, hero.id); };
    std::vector<Data::HeroDetailsLevelData> heroes;
    for (const Config::RaritiesCatalogEntry* rarity : catalog.GetAllUnlockedRarities(isObtained))
        for (const Config::HeroCatalogEntry* hero : catalog.GetAllUnlockedByRarity(rarity, isObtained))
            heroes.push_back({hero, GetHeroLevel(player, hero->id)});
    return heroes;
}

}

HeroDetailsStateModel::HeroDetailsStateModel(const UserContext& user, ApplicationContext& application,
    const Config::HeroDetailsStateConfig& config, HeroDetailsModelParams modelParams)
    : Army(modelParams.CustomArmy ? modelParams.CustomArmy : user.CurrentPlayer()->Army),
      user(user),
      application(application),
      config(config),
      params(std::move(modelParams)),
      upgrader(user.CurrentPlayer(), application)
{
    SetSelectedHero(params.HeroId);
    UpdateAvailableHeroes();
}

void HeroDetailsStateModel::UpdateAvailableHeroes()
{
    availableHeroes = params.HeroesList.empty()
                          ? GetOwnHeroes(*user.CurrentPlayer(), *application.Catalogs.HeroesCatalog)
                          : params.HeroesList;
    // The screen shows all these heroes. So the hub no longer marks them as upgradable.
    for (const Data::HeroDetailsLevelData& hero : availableHeroes)
        GetHeroData(*user.CurrentPlayer(), hero.HeroCatalogEntry->id).DetailsCheckedOn = DateTime::UtcNow();
}

void HeroDetailsStateModel::SetSelectedHero(std::string_view heroId)
{
    selectedHero = &Need(application.Catalogs.HeroesCatalog->GetEntry(heroId));
}

int HeroDetailsStateModel::GetCurrentHeroIndexInScroller() const
{
    const auto found = std::ranges::find(availableHeroes, selectedHero, &Data::HeroDetailsLevelData::HeroCatalogEntry);
    return found == availableHeroes.end() ? -1 : static_cast<int>(found - availableHeroes.begin());
}

int HeroDetailsStateModel::GetHeroLevel(const Config::HeroCatalogEntry& hero) const
{
    const auto lentHero = std::ranges::find(params.HeroesList, &hero, &Data::HeroDetailsLevelData::HeroCatalogEntry);
    if (lentHero != params.HeroesList.end())
        return lentHero->HeroLevel;
    if (params.SpecificHeroLevel > 0)
        return params.SpecificHeroLevel;
    return std::max(1, upgrader.GetCharacterLevel(hero.id)); // A hero that the player does not own has a level below 1.
}

bool HeroDetailsStateModel::ShowsOwnHeroes() const
{
    return params.SpecificHeroLevel == 0 && params.HeroesList.empty();
}

bool HeroDetailsStateModel::IsUpgradable() const
{
    return ShowsOwnHeroes() && !params.IsFocusMode && IsHeroObtained(*user.CurrentPlayer(), selectedHero->id);
}

bool HeroDetailsStateModel::HasEnoughDuplicatesToUpgrade(const Config::HeroCatalogEntry& hero) const
{
    return IsUpgradable() && upgrader.HasEnoughDuplicatesToUpgrade(hero);
}

bool HeroDetailsStateModel::OnlyMissSecondCurrencyToUpgrade() const
{
    return HasEnoughDuplicatesToUpgrade(*selectedHero) && !upgrader.HasEnoughSecondaryCurrencyToUpgrade(*selectedHero);
}

bool HeroDetailsStateModel::LacksCardsForNextLevel() const
{
    return !HasEnoughDuplicatesToUpgrade(*selectedHero) && !upgrader.IsCharacterMaxLevel(selectedHero->id);
}

bool HeroDetailsStateModel::CanUpgradeHero() const
{
    return IsUpgradable() && upgrader.CanUpgradeCharacter(*selectedHero);
}

bool HeroDetailsStateModel::CanShowUpgradeHint() const
{
    return user.CurrentPlayer()->Onboarding->IsInitialTutorialDone() && CanUpgradeHero();
}

// Returns the index of the artifact that is unlocked at exactly the hero's level, or -1 if there is none.
int HeroDetailsStateModel::GetCurrentArtifactIndex() const
{
    const auto& artifacts = selectedHero->equippedArtifacts;
    const auto found =
        std::ranges::find(artifacts, GetHeroLevel(*selectedHero), &Config::HeroEquippedArtifactConfig::unlockAtLevel);
    return found == artifacts.end() ? -1 : static_cast<int>(found - artifacts.begin());
}

std::optional<UpgradePrice> HeroDetailsStateModel::GetHeroUpgradePrice() const
{
    return IsUpgradable() ? upgrader.GetCharacterUpgradePrice(*selectedHero) : std::nullopt;
}

std::optional<UpgradePrice> HeroDetailsStateModel::GetHeroPreviousUpgradePrice() const
{
    return upgrader.GetPreviousCharacterUpgradePrice(*selectedHero);
}

Data::CharacterRewardData HeroDetailsStateModel::GetFreeHeroDuplicatesReward() const
{
    constexpr int FreeCards = 2;
    return CharacterRewardFactory(*user.CurrentPlayer(), application)
        .GetHeroRewardData(*selectedHero, FreeCards, /*hasRewardBeenApplied=*/false);
}

Data::HeroDetailsData HeroDetailsStateModel::GetSelectedHeroData() const
{
    Data::HeroDetailsData data;
    data.CharacterLevel = GetHeroLevel(*selectedHero);
    data.LevelBadgeIcon = Need(selectedHero->rarity).characterLevelBadge;
    data.IsCharacterMaxLevel = upgrader.IsCharacterMaxLevel(selectedHero->id);
    // While the tutorial hides the exit button, the player can also select the hero that already leads the army.
    data.IsSelectButtonEnabled = ArmyHero().Id != selectedHero->id || application.OnboardingContext.IsOnboardingHero;
    data.SelectButtonText = Localizer::Instance().GetText(
        data.IsSelectButtonEnabled ? config.deployButtonLocalizationKey : config.deployedButtonLocalizationKey);
    if (!IsUpgradable())
        return data;

    if (const std::optional<UpgradePrice> price = upgrader.GetCharacterUpgradePrice(*selectedHero)) // null at max level
    {
        data.SecondaryCurrencyNeeded = price->SecondaryCurrencyData() ? price->SecondaryCurrencyData()->Amount : 0;
        data.DuplicatesRequired = price->DuplicateCurrencyData().Amount;
    }
    data.IsUpgradeAvailable = upgrader.CanUpgradeCharacter(*selectedHero);
    data.CurrentDuplicatesAmount = GetCurrencyBalance(*user.CurrentPlayer(), Need(selectedHero->upgradeCurrency).id);
    return data;
}

Data::HeroInfoViewData HeroDetailsStateModel::GetHeroInfoViewData(const Config::HeroViewConfig& view) const
{
    const Config::RaritiesCatalogEntry& rarity = Need(selectedHero->rarity);
    const Config::FormulaStatsConfig& formulas = view.formulaStatsConfig;
    const Localizer& localizer = Localizer::Instance();
    const int level = GetHeroLevel(*selectedHero);
    const int health = selectedHero->Specification().GetMaxHealth(level);
    Data::HeroInfoViewData info{
        .HeroName = localizer.GetText(selectedHero->heroNameKey),
        .HeroRarity = localizer.GetText(rarity.localizationKey),
        .MaxHealth = health,
        .HealthIncreaseInNextLevel = selectedHero->Specification().GetMaxHealth(level + 1) - health,
        .PassiveAbilityText = GetHeroAbilityText(view.passiveAbilityKey, formulas.passiveAbilityFormulas, level),
        .TriggeredAbilityText = GetHeroAbilityText(view.triggeredAbilityKey, formulas.triggeredAbilityFormulas, level),
        .HeroLevel = level,
        .LevelBadgeIcon = rarity.characterLevelBadge,
        .ShowDuplicates = params.DuplicatesToAward > 0,
        .DuplicateAmount = params.DuplicatesToAward,
    };
    for (const Config::HeroEquippedArtifactConfig& equipped : selectedHero->equippedArtifacts)
    {
        const Config::ArtifactsCatalogEntry& artifact = Need(equipped.artifact);
        info.Artifacts.push_back({.Entry = &artifact,
            .Tier = artifact.Specification().GetArtifactTier(equipped.amount),
            .UnlockLevel = equipped.unlockAtLevel});
    }
    return info;
}

std::string HeroDetailsStateModel::GetUpgradePriceText() const
{
    const std::optional<UpgradePrice> price = GetHeroUpgradePrice();
    return price ? price->SecondaryCurrencyText() : "";
}

bool HeroDetailsStateModel::TryUpgradeHero()
{
    if (!IsUpgradable() || !upgrader.TryUpgradeCharacter(*selectedHero))
        return false;

    SetArmyHeroMaxHealth();
    OnUpgradeHero.Raise();
    return true;
}

bool HeroDetailsStateModel::IsNewcomer() const
{
    const auto* cards = user.CurrentPlayer()->Currencies.TryGet(Need(selectedHero->upgradeCurrency).id);
    return !cards || (*cards)->CumulativeCredit <= params.DuplicatesToAward;
}

bool HeroDetailsStateModel::CanLeadArmy() const
{
    return !params.HeroesList.empty() || (ShowsOwnHeroes() && IsHeroObtained(*user.CurrentPlayer(), selectedHero->id));
}

void HeroDetailsStateModel::SetNewHero()
{
    if (!CanLeadArmy())
        return;

    LastArmyData = Clone(Army); // Analytics reports the change.
    const auto newHero = New<Data::HeroData>(selectedHero->id, GetHeroLevel(*selectedHero));
    newHero->HealthRatio = ArmyHero().HealthRatio; // The new hero must not heal the army.
    Army->Hero = newHero;
    SetArmyHeroMaxHealth();
    OnChangeHero.Raise();
}

void HeroDetailsStateModel::SetArmyHeroMaxHealth() const
{
    const Config::HeroCatalogEntry& hero = Need(application.Catalogs.HeroesCatalog->GetEntry(ArmyHero().Id));
    ArmyHero().MaxHealth = static_cast<float>(hero.Specification().GetMaxHealth(ArmyHero().Level));
}

Data::HeroData& HeroDetailsStateModel::ArmyHero() const { return Need(Army->Hero); }

}
