#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using Cells = std::vector<Views::ChampionFilterCellData>;

const Views::ChampionFilterCellData* TryFind(const Cells& cells, const std::string& guid)
{
    const auto cell = std::ranges::find(cells, guid, &Views::ChampionFilterCellData::FilterSpecificationGuid);
    return cell == cells.end() ? nullptr : &*cell;
}

void AddCellIfMissing(const Config::IChampionSynergyEntry& entry, Cells& cells)
{
    const std::string& guid = Need(entry.SynergyBase()).Guid;
    if (!TryFind(cells, guid))
        cells.push_back({.CellSprite = entry.icon, .FilterSpecificationGuid = guid, .FilterTargetId = entry.id});
}

}

ChampionFilterController::ChampionFilterController(
    Views::ChampionFilterUiView& uiView, ChampionPanelController& panel, const Config::Catalogs& catalogs)
    : uiView(uiView), panel(panel), model(panel.Model(), catalogs)
{
    subscriptions.push_back(uiView.OnFilterButtonClicked().Subscribe([this] { SetFiltersOpen(!AreFiltersOpen()); }));
    subscriptions.push_back(uiView.OnCellClicked.Subscribe(this, &ChampionFilterController::ToggleFilter));
    subscriptions.push_back(
        uiView.OnFavoritesButtonClicked().Subscribe(this, &ChampionFilterController::ToggleFavorites));
    subscriptions.push_back(uiView.OnClearButtonClicked().Subscribe(
        [this]
        {
            ClearFilters();
            OnClearButtonPressed.Raise();
        }));
    LoadFilters();
}

void ChampionFilterController::LoadFilters()
{
    for (const Config::ChampionCatalogEntry* champion : model.GetAllUnlockedChampions())
    {
        AddCellIfMissing(Need(champion->origin), originFilterCells);
        AddCellIfMissing(Need(champion->championClass), classFilterCells);
    }
    ShowFilters();
}

bool ChampionFilterController::AreFiltersOpen() const { return uiView.FiltersOpen(); }

void ChampionFilterController::SetFiltersOpen(bool areOpen)
{
    if (AreFiltersOpen() == areOpen)
        return;

    uiView.SetFiltersOpen(areOpen);
    if (areOpen)
        OnFilterPanelOpened.Raise();
    else
        OnFilterPanelClosed.Raise();
}

bool ChampionFilterController::IsClassOrOriginFilterActive() const
{
    return !model.ActiveOriginSpecificationFilterGuid.empty() || !model.ActiveClassSpecificationFilterGuid.empty();
}

void ChampionFilterController::ClearFilters()
{
    model.ActiveOriginSpecificationFilterGuid.clear();
    model.ActiveClassSpecificationFilterGuid.clear();
    model.IsFavoritesFilterActive = false;
    ApplyFilters();
}

void ChampionFilterController::OnBringToFront()
{
    // On other screens, the player may have got champions or changed the favorites.
    LoadFilters();
    if (IsFiltering())
        ApplyFilters();
}

void ChampionFilterController::ShowChampion(std::string_view championId)
{
    if (IsFiltering() && !model.IsChampionAmongFilteredItems(championId))
        ClearFilters();
}

// Filters by an origin or a class. A second tap removes the filter.
void ChampionFilterController::ToggleFilter(const std::string& guid)
{
    const bool wasActive =
        guid == model.ActiveOriginSpecificationFilterGuid || guid == model.ActiveClassSpecificationFilterGuid;
    model.ActiveOriginSpecificationFilterGuid.clear();
    model.ActiveClassSpecificationFilterGuid.clear();
    if (wasActive)
        return ApplyFilters();

    const Views::ChampionFilterCellData* const originCell = TryFind(originFilterCells, guid);
    const Views::ChampionFilterCellData* const cell = originCell ? originCell : TryFind(classFilterCells, guid);
    if (originCell)
        model.ActiveOriginSpecificationFilterGuid = guid;
    else
        model.ActiveClassSpecificationFilterGuid = guid;
    ApplyFilters();
    OnFilterSelected.Raise(Need(cell).FilterTargetId);
}

void ChampionFilterController::ToggleFavorites()
{
    model.IsFavoritesFilterActive = !model.IsFavoritesFilterActive;
    ApplyFilters();
}

// If no filter is active, the panel gets null instead of a list. The panel then also shows champions that the
// player gets later.
void ChampionFilterController::ApplyFilters()
{
    panel.UpdateWithCustomChampionSubset(IsFiltering() ? std::optional(model.GetChampionsEntries()) : std::nullopt);
    ShowFilters();
}

void ChampionFilterController::ShowFilters()
{
    const bool isFiltering = IsFiltering();
    const auto markActiveCell = [&](Cells& cells, const std::string& activeGuid)
    {
        // While a filter is active, all other cells are faded. Without a filter, no cell is marked or faded.
        for (Views::ChampionFilterCellData& cell : cells)
            cell.Selected = isFiltering ? std::optional(cell.FilterSpecificationGuid == activeGuid) : std::nullopt;
    };
    markActiveCell(originFilterCells, model.ActiveOriginSpecificationFilterGuid);
    markActiveCell(classFilterCells, model.ActiveClassSpecificationFilterGuid);
    uiView.ShowOrigins(originFilterCells);
    uiView.ShowClasses(classFilterCells);
    uiView.SetFavoritesButtonFrame(model.IsFavoritesFilterActive);
    uiView.SetFavoritesButtonTransparency(isFiltering && !model.IsFavoritesFilterActive);
    uiView.SetMissingFavoritesLabelVisibility(isFiltering && panel.Champions().empty());
    uiView.SetFilteringMark(isFiltering);
}

}
