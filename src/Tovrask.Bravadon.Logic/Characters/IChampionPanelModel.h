#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Logic
{

// The champions in the panel, in the order of their cards.
class IChampionPanelModel
{
public:
    virtual ~IChampionPanelModel() = default;

    std::optional<std::vector<const Config::ChampionCatalogEntry*>> FilteredChampions; // null for all champions
    std::vector<Data::ChampionPanelData> PanelChampions;

    virtual void SetChampionInteractedWithDate(const std::string& championId) = 0; // called on each drag and placement
    virtual void UpdateChampionsInsidePanel() = 0;                                 // Call before using PanelChampions.
    virtual void ReloadAndReorderChampionsList() = 0;

    virtual bool IsChampionOnArmy(std::string_view championId) const = 0; // Whether the panel has this champion.
    virtual bool IsChampionObtained(std::string_view championId) const = 0;
    virtual bool IsChampionFavorite(std::string_view championId) const = 0;
    virtual bool CanPositionChampion(std::string_view championId) const = 0;
    virtual std::vector<Data::ChampionPanelData> GetFilteredCollection() = 0;
};

}
