#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgrader.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionDetailsViewConfig;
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
    int ChampionLevel = 0; // of the champion that is shown
    bool IsChampionUpgradable = false;
    bool IsUpgradeButtonEnabled = false;
    std::vector<Data::ChampionPanelData> Champions; // to page through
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

    bool IsNavigationAvailable() const { return data.Champions.size() > 1; }
    void SelectNextChampionConfig() { SelectChampion(1); }
    void SelectPreviousChampionConfig() { SelectChampion(-1); }
    std::string GetChampionPageCountString() const; // "2/24"; empty for a single one

    bool IsChampionUpgradable() const;
    bool OnlyMissSecondCurrencyToUpgrade() const;
    std::string GetUpgradePriceText() const; // of the second currency, with its picture; empty when there is none
    bool TryUpgradeChampion();               // False when the player cannot pay.

    bool IsChampionPlacedOnBoard(const Data::ArmyData& army) const;
    bool GetChampionFavoriteState() const;
    bool ToggleChampionFavoriteState(); // Answers the new one.
    void SetChampionDetailsCheckedDate();

private:
    int GetSelectedIndex() const;
    void SelectChampion(int step);
    bool IsMinion() const; // Nobody collects those.

    const UserContext& user;
    ApplicationContext& application;
    ChampionDetailsModelParams data;
    ChampionUpgrader upgrader;
    const Config::ChampionCatalogEntry* championCatalogEntry;
};
}
