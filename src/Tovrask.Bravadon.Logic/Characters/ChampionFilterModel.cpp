#include "Tovrask.Bravadon.Logic/Characters/ChampionFilterModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Logic/Characters/IChampionPanelModel.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

namespace Tovrask::Bravadon::Logic
{

ChampionFilterModel::ChampionFilterModel(const IChampionPanelModel& panel, const Config::Catalogs& catalogs)
    : panel(panel), champions(Need(catalogs.ChampionsCatalog))
{
}

const ChampionFilterModel::Entries& ChampionFilterModel::GetChampionsEntries()
{
    filteredChampions = champions.GetAllUnlocked([this](const auto& champion) { return PassesFilters(champion); });
    return *filteredChampions;
}

ChampionFilterModel::Entries ChampionFilterModel::GetAllUnlockedChampions() const
{
    // The panel contains cards of unlocked champions only.
    const auto hasCardInPanel = [this](const auto& champion) {
        return std::ranges::any_of(
            panel.PanelChampions, [&](const auto& card) { return card.CatalogEntry == &champion; });
    };
    return champions.GetAllUnlocked(hasCardInPanel);
}

bool ChampionFilterModel::IsChampionAmongFilteredItems(std::string_view championId) const
{
    return !filteredChampions ||
           std::ranges::any_of(*filteredChampions, [&](const auto* champion) { return champion->id == championId; });
}

bool ChampionFilterModel::PassesFilters(const Config::ChampionCatalogEntry& champion) const
{
    const auto matches = [](const std::string& filterGuid, const auto* originOrClass)
    { return filterGuid.empty() || Need(originOrClass).Guid == filterGuid; };
    const Simulation::ChampionSpecification& specification = champion.Specification();
    return panel.IsChampionObtained(champion.id) &&
           matches(ActiveOriginSpecificationFilterGuid, specification.OriginSpecification) &&
           matches(ActiveClassSpecificationFilterGuid, specification.ClassSpecification) &&
           (!IsFavoritesFilterActive || panel.IsChampionFavorite(champion.id));
}

}
