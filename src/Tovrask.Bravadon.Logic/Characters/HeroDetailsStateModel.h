#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"

namespace Tovrask::Bravadon::Config
{
struct HeroDetailsStateConfig;
struct HeroViewConfig;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct HeroData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

struct HeroDetailsModelParams
{
    std::string HeroId;
    int SpecificHeroLevel = 0;                          // level of a hero that is not the player's own
    bool IsFocusMode = false;                           // If true, heroes cannot be upgraded.
    std::vector<Data::HeroDetailsLevelData> HeroesList; // heroes that a tournament lends, instead of the player's own
    Ref<Data::ArmyData> CustomArmy;                     // replaces the player's army
    int DuplicatesToAward = 0;
};

// The heroes that can lead the army. These are the player's own heroes, or the heroes that a tournament lends. The
// model can also show a hero that cannot lead the army, for example the opponent's.
class HeroDetailsStateModel
{
public:
    HeroDetailsStateModel(const UserContext& user, ApplicationContext& application,
        const Config::HeroDetailsStateConfig& config, HeroDetailsModelParams params);

    Event<> OnChangeHero;
    Event<> OnUpgradeHero;

    const Ref<Data::ArmyData> Army;
    Ref<Data::ArmyData> LastArmyData; // the army with the previous hero; null until the hero changes

    const std::vector<Data::HeroDetailsLevelData>& AvailableHeroes() const { return availableHeroes; }
    void UpdateAvailableHeroes(); // Must be called when the player may have new heroes.
    const Config::HeroCatalogEntry& SelectedHeroCatalogEntry() const { return *selectedHero; }
    void SetSelectedHero(std::string_view heroId);
    int GetCurrentHeroIndexInScroller() const; // -1 if the hero is not in the list

    int GetHeroLevel(const Config::HeroCatalogEntry& hero) const;
    const HeroUpgrader& Upgrader() const { return upgrader; }
    Data::HeroDetailsData GetSelectedHeroData() const;
    Data::HeroInfoViewData GetHeroInfoViewData(const Config::HeroViewConfig& config) const;

    bool HasEnoughDuplicatesToUpgrade(const Config::HeroCatalogEntry& hero) const;
    bool IsUpgradable() const; // does not check whether the player can pay
    bool OnlyMissSecondCurrencyToUpgrade() const;
    bool LacksCardsForNextLevel() const;
    bool CanUpgradeHero() const;
    bool CanShowUpgradeHint() const;
    int GetCurrentArtifactIndex() const; // -1 if no artifact is unlocked at exactly the hero's level
    std::optional<UpgradePrice> GetHeroUpgradePrice() const;
    std::optional<UpgradePrice> GetHeroPreviousUpgradePrice() const; // the price of the last upgrade
    Data::CharacterRewardData GetFreeHeroDuplicatesReward() const;
    std::string GetUpgradePriceText() const; // price in the second currency; empty if there is none
    bool TryUpgradeHero();                   // False if the hero cannot be upgraded or the player cannot pay.
    void SetNewHero(); // Lets the selected hero lead the army, with the same percentage of health as the previous hero.

    bool IsNewcomer() const;  // true if the presented cards are the player's first cards of this hero
    bool CanLeadArmy() const; // The player owns the hero, or a tournament lends it.

private:
    bool ShowsOwnHeroes() const;
    void SetArmyHeroMaxHealth() const;
    Data::HeroData& ArmyHero() const;

    const UserContext& user;
    ApplicationContext& application;
    const Config::HeroDetailsStateConfig& config;
    const HeroDetailsModelParams params;
    HeroUpgrader upgrader;
    std::vector<Data::HeroDetailsLevelData> availableHeroes;
    const Config::HeroCatalogEntry* selectedHero = nullptr;
};

}
