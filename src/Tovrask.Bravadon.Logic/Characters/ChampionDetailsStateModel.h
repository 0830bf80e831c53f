#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionDetailsViewConfig;
struct IChampionSynergyEntry;
struct SynergyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

struct ChampionDetailsModelParams
{
    std::string ChampionId;
    int ChampionLevel = 0; // the level that is shown
    bool IsChampionUpgradable = false;
    bool IsUpgradeButtonEnabled = false;
    std::vector<Data::ChampionPanelData> Champions; // champions that the player can page through
    // If true, all pages show ChampionLevel. In a tournament, they also show the synergies of EnemyArmy.
    bool UseOpponentChampionInfo = false;
    Ref<Data::ArmyData> EnemyArmy;
    Ref<Data::ArmyData> CustomPlayerArmyData;
};

// A champion in detail, and what the player can do with it.
class ChampionDetailsStateModel
{
public:
    ChampionDetailsStateModel(
        const UserContext& user, ApplicationContext& application, ChampionDetailsModelParams params);

    const Config::ChampionCatalogEntry& ChampionCatalogEntry() const { return *championCatalogEntry; }
    int GetCurrentChampionLevel() const { return data.ChampionLevel; }
    Data::ChampionDetailsViewData CreateChampionDetailsViewData(const Config::ChampionDetailsViewConfig& config) const;

    bool IsNavigationAvailable() const { return data.Champions.size() > 1 && GetCurrentChampionIndex() >= 0; }
    void SelectNextChampionConfig() { MoveSelection(1); }
    void SelectPreviousChampionConfig() { MoveSelection(-1); }
    std::string GetChampionPageCountString() const; // such as "2/24"; empty if there are no other pages

    int GetCurrentChampionIndex() const; // -1 if the champion has no page

    bool IsChampionUpgradable() const;
    const ChampionUpgrader& Upgrader() const { return upgrader; }
    bool IsChampionMaxLevel() const { return upgrader.IsCharacterMaxLevel(ChampionId()); }
    bool HasEnoughDuplicatesToUpgrade() const;
    bool HasPlayerUpgradedAnyChampion() const { return hasUpgraded; } // true after an upgrade on this screen
    std::optional<UpgradePrice> GetChampionUpgradePrice() const;
    std::optional<UpgradePrice> GetChampionPreviousUpgradePrice() const; // the price of the last upgrade
    bool OnlyMissSecondCurrencyToUpgrade() const;
    std::string GetUpgradePriceText() const; // price in the second currency, with its picture; empty if there is none
    bool TryUpgradeChampion();               // Returns false if no upgrade is possible.

    bool IsChampionPlacedOnBoard() const; // Also false if the tournament allows the same champion several times.

    const Config::SynergyCatalogEntry* GetChampionSynergyCatalogEntry( // null if there is no such synergy
        const Config::IChampionSynergyEntry& classOrOrigin) const;
    Simulation::SynergiesData GetSynergiesForArmy() const;

    bool GetChampionFavoriteState() const;
    bool ToggleChampionFavoriteState(); // Returns the new state.
    void SetChampionDetailsCheckedDate();

private:
    const std::string& ChampionId() const;
    void MoveSelection(int step);
    bool IsMinion() const; // Players cannot collect minions.

    const UserContext& user;
    ApplicationContext& application;
    ChampionDetailsModelParams data;
    ChampionUpgrader upgrader;
    const Config::ChampionCatalogEntry* championCatalogEntry;
    bool hasUpgraded = false;
};

}
