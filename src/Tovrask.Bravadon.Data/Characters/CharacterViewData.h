#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalogEntry;
struct ChampionCatalogEntry;
struct HeroCatalogEntry;
struct RaritiesCatalogEntry;
}

namespace Tovrask::Bravadon::Simulation
{
struct ChampionSpecification;
}

namespace Tovrask::Bravadon::Data
{

enum class RewardType;
struct CharacterStaminaData;

struct CharacterDetailsViewData
{
    int CharacterLevel = 0;
    bool IsUpgradeAvailable = false;
    bool IsCharacterMaxLevel = false;
    int CurrentDuplicatesAmount = 0;
    int DuplicatesRequired = 0;            // for the next upgrade; 0 if there is none
    int AdditionalPotentialDuplicates = 0; // cards that the current offer would add
    AssetReference LevelBadgeIcon;
};

struct ChampionDetailsViewData : CharacterDetailsViewData
{
    std::string ChampionId;
    const Simulation::ChampionSpecification* ChampionSpecificationConfig = nullptr;
    std::string LocalizedChampionName;
    std::string LocalizedChampionRarity;
    std::string LocalizedAbilityName;
    std::string LocalizedAbilityText;
    bool IsChampionUpgradable = false;
    bool HasEnoughDuplicatesToUpgrade = false;
    bool IsUpgradeButtonEnabled = false;
    bool IsProgressBarVisible = false;
    bool IsWholeProgressBarHidden = false;
    Ref<CharacterStaminaData> StaminaData; // null outside stamina tournaments
    bool IsChampionLevelHidden = false;
};

struct HeroDetailsData : CharacterDetailsViewData
{
    bool IsSelectButtonEnabled = false;
    int SecondaryCurrencyNeeded = 0;
    std::string SelectButtonText;
};

// A hero's picture with its level.
struct HeroViewData
{
    int HeroLevel = 0;
    bool UnknownLevel = false; // Shown as a question mark.
    AssetReference HeroIcon;
    AssetReference HeroRarityBorder;
    bool HideHeroLevel = false;
    AssetReference LevelBadgeIcon;
};

// A hero, and the level at which the hero is shown.
struct HeroDetailsLevelData
{
    const Config::HeroCatalogEntry* HeroCatalogEntry = nullptr;
    int HeroLevel = 0;
};

struct HeroArtifactViewData
{
    const Config::ArtifactsCatalogEntry* Entry = nullptr;
    int Tier = 0;
    int UnlockLevel = 0;
};

struct HeroInfoViewData
{
    std::string HeroName;
    std::string HeroRarity;
    int MaxHealth = 0;
    int HealthIncreaseInNextLevel = 0;
    std::string PassiveAbilityText;
    std::string TriggeredAbilityText;
    int HeroLevel = 0;
    AssetReference LevelBadgeIcon;
    bool ShowDuplicates = false; // true while cards are awarded
    int DuplicateAmount = 0;
    std::vector<HeroArtifactViewData> Artifacts;
};

struct HeroLocalizationArgs
{
    bool IsPercentage = false;
    int ParamX = 0; // The hero's level.
};

// A champion's card in a panel.
struct ChampionPanelData
{
    enum class SortingGroupType
    {
        New,
        NewlyUpgradable,
        None,
    };

    const Config::ChampionCatalogEntry* CatalogEntry = nullptr;
    int Level = 0;
    bool IsCharacterMaxLevel = false;
    int CurrentDuplicatesAmount = 0;
    int DuplicatesRequired = 0;
    bool HasLevelBadge = true;
    bool IsUpgradable = false;
    DateTime ObtainedAt;
    bool HasNewBadge = false;
    bool HasUpgradableGlow = false;
    bool IsFavorite = false;
    bool UnknownLevel = false;
    SortingGroupType SortingGroup = SortingGroupType::New;
    Ref<CharacterStaminaData> StaminaData; // null outside stamina tournaments

    const std::string& ChampionId() const;
};

// How a card in a panel looks, and what can be done with it.
struct ChampionPanelViewData
{
    bool DragEnabled = false;
    bool ForegroundVisible = false;
    bool BackgroundVisible = false;
    bool IsOnBoard = false;
    bool DoubleClickAllowed = false; // If true, a single tap takes effect only after a short wait for a second one.
};

// A champion's card with its pictures.
struct ChampionPanelCardData
{
    Data::ChampionPanelData ChampionPanelData;
    ChampionPanelViewData ChampionViewData;
    AssetReference IconChampion;
    AssetReference IconRarityFrame;
    AssetReference TournamentIconRarityFrame;
    AssetReference IconClass;
    AssetReference IconOrigin;
    AssetReference IconLevelBadge;
};

// Cards of a character on a reward screen.
struct CharacterRewardData
{
    Data::RewardType RewardType{};
    bool HasRewardAlreadyBeenAdded = false;
    std::string CharacterId;
    int Level = 0;
    bool IsNewCard = false;
    int CardAmount = 0;
    int ViewCardBalance = 0; // the number that the card shows
    int CardCurrencyBalance = 0;
    int CardCurrencyToUpgrade = 0;
    bool CanUpgrade = false;
    const Config::RaritiesCatalogEntry* RarityEntry = nullptr;
    bool IsMaxLevel = false;
};

}
