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
    int SpecificHeroLevel = 0;                          // of a hero that is not the player's own
    bool IsFocusMode = false;                           // Nobody can be upgraded.
    std::vector<Data::HeroDetailsLevelData> HeroesList; // instead of the player's own, for a tournament that lends them
    Ref<Data::ArmyData> CustomArmy;                     // instead of the player's
    int DuplicatesToAward = 0;
};

// The player's heroes or lent ones, of which one leads the army; or a single hero to look at.
class HeroDetailsStateModel
{
public:
    HeroDetailsStateModel(const UserContext& user, ApplicationContext& application,
        const Config::HeroDetailsStateConfig& config, HeroDetailsModelParams params);

    Event<> OnChangeHero;
    Event<> OnUpgradeHero;

    const Ref<Data::ArmyData> Army;
    Ref<Data::ArmyData> LastArmyData; // as it was under the hero before; null until that changes

    const std::vector<Data::HeroDetailsLevelData>& AvailableHeroes() const { return availableHeroes; }
    void UpdateAvailableHeroes(); // The player may have found one.
    const Config::HeroCatalogEntry& SelectedHeroCatalogEntry() const { return *selectedHero; }
    void SetSelectedHero(std::string_view heroId);
    int GetCurrentHeroIndexInScroller() const; // -1 when it is not there

    int GetHeroLevel(const Config::HeroCatalogEntry& hero) const;
    const HeroUpgrader& Upgrader() const { return upgrader; }
    Data::HeroDetailsData GetSelectedHeroData() const;
    Data::HeroInfoViewData GetHeroInfoViewData(const Config::HeroViewConfig& config) const;

    bool HasEnoughDuplicatesToUpgrade(const Config::HeroCatalogEntry& hero) const;
    bool IsUpgradable() const; // if the player can pay
    bool OnlyMissSecondCurrencyToUpgrade() const;
    bool LacksCardsForNextLevel() const;
    bool CanUpgradeHero() const;
    bool CanShowUpgradeHint() const;
    int GetCurrentArtifactIndex() const; // of the one that its level has just unlocked; -1 for none
    std::optional<UpgradePrice> GetHeroUpgradePrice() const;
    std::optional<UpgradePrice> GetHeroPreviousUpgradePrice() const; // what the last one cost
    Data::CharacterRewardData GetFreeHeroDuplicatesReward() const;
    std::string GetUpgradePriceText() const; // of the second currency; empty when there is nothing to buy
    bool TryUpgradeHero();                   // False when the player cannot pay.
    void SetNewHero();                       // The selected one leads the army from now on, as healthy as the last one.

    bool IsNewcomer() const;  // The player never had other cards of it than those that it is presented with.
    bool CanLeadArmy() const; // The player owns it, or it is lent.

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
