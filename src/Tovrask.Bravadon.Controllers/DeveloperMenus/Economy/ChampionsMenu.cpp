#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/CharactersMenu.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::ChampionCatalogEntry;

class ChampionsMenu : public CharactersMenu<ChampionCatalogEntry>
{
public:
    using CharactersMenu::CharactersMenu;

protected:
    const std::vector<const ChampionCatalogEntry*>& Characters() const override
    {
        return Catalogs().ChampionsCatalog->entries;
    }
    PriceTable Prices() const override { return &BackendConfigs::CdnItemConfigs::ChampionUpgradePriceList; }

    int GetLevel(const ChampionCatalogEntry& champion) const override
    {
        return Logic::GetChampionLevel(Player(), champion.id);
    }
    void Unlock(const ChampionCatalogEntry& champion) const override { Logic::UnlockChampion(Player(), champion.id); }
    void Obtain(const ChampionCatalogEntry& champion) const override { Logic::ObtainChampion(Player(), champion); }
    void SetLevel(const ChampionCatalogEntry& champion, int level) const override
    {
        Logic::SetChampionLevel(Player(), champion.id, level);
    }
};

DEVELOPER_MENU(ChampionsMenu)

}
