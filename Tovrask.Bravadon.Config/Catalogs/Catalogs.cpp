#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"

namespace Tovrask::Bravadon::Config
{
const ChampionCatalogEntry* Catalogs::GetChampionOrMinionEntry(std::string_view id) const
{
    if (const ChampionCatalogEntry* champion = Need(ChampionsCatalog).GetEntry(id))
        return champion;
    if (const ChampionCatalogEntry* minion = Need(MinionsCatalog).GetEntry(id))
        return minion;
    return Need(OverrideChampionsCatalog).GetEntry(id);
}
}
