#pragma once

#include "Tovrask.Bravadon.Logic/Characters/IChampionPanelModel.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The champions of a given collection, sorted by stamina in descending order.
class CustomChampionsPanelModel : public IChampionPanelModel
{
public:
    CustomChampionsPanelModel(Ref<Data::ArmyCollectionData> customArmyCollection, const UserContext& user,
        const Config::ChampionsCatalog& champions);

    void SetChampionInteractedWithDate(const std::string&) override {}
    void UpdateChampionsInsidePanel() override;
    void ReloadAndReorderChampionsList() override {}

    bool IsChampionOnArmy(std::string_view) const override { return true; }
    bool IsChampionObtained(std::string_view championId) const override;
    bool IsChampionFavorite(std::string_view) const override { return false; }
    bool CanPositionChampion(std::string_view championId) const override; // false for an exhausted champion
    std::vector<Data::ChampionPanelData> GetFilteredCollection() override { return PanelChampions; }

private:
    std::vector<Data::ChampionPanelData> ToPanelData(
        const std::vector<const Config::ChampionCatalogEntry*>& champions) const;
    Ref<Data::CharacterStaminaData> GetStamina(std::string_view championId) const; // Null outside stamina tournaments.

    const Ref<Data::ArmyCollectionData> customArmyCollection;
    const UserContext& user;
    std::vector<const Config::ChampionCatalogEntry*> customChampionsCollection;
};

}
