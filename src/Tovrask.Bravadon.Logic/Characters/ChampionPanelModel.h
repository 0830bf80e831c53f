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

// The player's own champions. New ones come first, then champions that became upgradable after the last battle.
class ChampionPanelModel : public IChampionPanelModel
{
public:
    // hideUpgradable hides the marks of new and upgradable champions, so that nothing leads the player away from a
    // tournament.
    ChampionPanelModel(const UserContext& user, const Config::Catalogs& catalogs,
        CharacterUpgradePriceList championUpgradePrices, bool hideUpgradable);

    void SetChampionInteractedWithDate(const std::string& championId) override;
    // Existing cards keep their places. New champions are added at the front.
    void UpdateChampionsInsidePanel() override;
    void ReloadAndReorderChampionsList() override;

    bool IsChampionOnArmy(std::string_view championId) const override;
    bool IsChampionObtained(std::string_view championId) const override;
    bool IsChampionFavorite(std::string_view championId) const override;
    bool CanPositionChampion(std::string_view) const override { return true; }
    std::vector<Data::ChampionPanelData> GetFilteredCollection() override; // In the order of the catalog.

    // If the champion has just become upgradable, this also sets its BecameUpgradableOn.
    Data::ChampionPanelData GetChampionPanelData(const Config::ChampionCatalogEntry& champion);

private:
    Data::ChampionPanelData* Find(std::string_view championId);

    const UserContext& user;
    const Config::Catalogs& catalogs;
    const CharacterUpgradePriceList championUpgradePrices;
    const bool hideUpgradable;
};

}
