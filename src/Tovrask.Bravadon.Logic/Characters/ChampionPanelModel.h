#pragma once

#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Characters/IChampionPanelModel.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's own champions. New ones come first, then those that can be upgraded since the last battle.
class ChampionPanelModel : public IChampionPanelModel
{
public:
    // hideUpgradable: nothing on the cards shall lead away from the tournament.
    ChampionPanelModel(const UserContext& user, const Config::Catalogs& catalogs,
        CharacterUpgradePriceList championUpgradePrices, bool hideUpgradable);

    void SetChampionInteractedWithDate(const std::string& championId) override;
    void UpdateChampionsInsidePanel() override; // In place, so that no card jumps. New ones come first.
    void ReloadAndReorderChampionsList() override;

    bool IsChampionOnArmy(std::string_view championId) const override;
    bool IsChampionObtained(std::string_view championId) const override;
    bool IsChampionFavorite(std::string_view championId) const override;
    bool CanPositionChampion(std::string_view) const override { return true; }
    std::vector<Data::ChampionPanelData> GetFilteredCollection() override; // In the order of the catalog.

    Data::ChampionPanelData GetChampionPanelData(const Config::ChampionCatalogEntry& champion);

private:
    Data::ChampionPanelData* Find(std::string_view championId);

    const UserContext& user;
    const Config::Catalogs& catalogs;
    const CharacterUpgradePriceList championUpgradePrices;
    const bool hideUpgradable;
};

}
