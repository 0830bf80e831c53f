#pragma once

#include "Tovrask.Bravadon.Logic/Characters/ChampionFilterModel.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionFilterUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class ChampionPanelController;

// Filters the champion panel by an origin or a class, and by the player's favourites.
class ChampionFilterController
{
public:
    // All parameters must outlive this object.
    ChampionFilterController(
        Views::ChampionFilterUiView& uiView, ChampionPanelController& panel, const Config::Catalogs& catalogs);

    Event<> OnFilterPanelOpened;
    Event<> OnFilterPanelClosed;
    Event<>& OnHideFilterPanel() { return uiView.OnFilterClosed; } // raised a moment after OnFilterPanelClosed
    Event<> OnClearButtonPressed;
    Event<>& OnFavoritesButtonClicked() { return uiView.OnFavoritesButtonClicked(); }
    Event<std::string> OnFilterSelected; // with the id of the origin or class

    bool AreFiltersOpen() const;
    void SetFiltersOpen(bool areOpen);
    void ClearFilters();
    void OnBringToFront(); // Updates the filters, because champions and favourites may have changed meanwhile.
    void ShowChampion(std::string_view championId); // Removes the filters if they hide the champion's card.

    bool IsClassOrOriginFilterActive() const;
    bool IsFavoritesFilterActive() const { return model.IsFavoritesFilterActive; }

    using Cells = std::vector<Views::ChampionFilterCellData>;
    const Cells& OriginFilterCells() const { return originFilterCells; }
    const Cells& ClassFilterCells() const { return classFilterCells; }

private:
    bool IsFiltering() const { return IsClassOrOriginFilterActive() || IsFavoritesFilterActive(); }
    void LoadFilters();
    void ToggleFilter(const std::string& guid);
    void ToggleFavorites();
    void ApplyFilters();
    void ShowFilters();

    Views::ChampionFilterUiView& uiView;
    ChampionPanelController& panel;
    Logic::ChampionFilterModel model;
    Cells originFilterCells;
    Cells classFilterCells;
    Subscriptions subscriptions;
};

}
