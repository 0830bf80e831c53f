#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct ChampionCatalogEntry;
struct ChampionsCatalog;
}

namespace Tovrask::Bravadon::Logic
{

class IChampionPanelModel;

// The filters of the champion panel.
class ChampionFilterModel
{
public:
    using Entries = std::vector<const Config::ChampionCatalogEntry*>;

    ChampionFilterModel(const IChampionPanelModel& panel, const Config::Catalogs& catalogs);

    std::string ActiveOriginSpecificationFilterGuid; // If this is empty, all origins pass.
    std::string ActiveClassSpecificationFilterGuid;
    bool IsFavoritesFilterActive = false;

    const Entries& GetChampionsEntries(); // Returns the champions that pass the filters, in the order of the catalog.
    Entries GetAllUnlockedChampions() const;
    bool IsChampionAmongFilteredItems(std::string_view championId) const; // always true before the first filtering

private:
    bool PassesFilters(const Config::ChampionCatalogEntry& champion) const;

    const IChampionPanelModel& panel;
    const Config::ChampionsCatalog& champions;
    std::optional<Entries> filteredChampions;
};

}
