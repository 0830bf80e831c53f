#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Economy/CharactersMenu.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::HeroCatalogEntry;

class HeroesMenu : public CharactersMenu<HeroCatalogEntry>
{
public:
    using CharactersMenu::CharactersMenu;

protected:
    const std::vector<const HeroCatalogEntry*>& Characters() const override
    {
        return Catalogs().HeroesCatalog->entries;
    }
    PriceTable Prices() const override { return &BackendConfigs::CdnItemConfigs::HeroUpgradePriceList; }

    int GetLevel(const HeroCatalogEntry& hero) const override { return Logic::GetHeroLevel(Player(), hero.id); }
    void Unlock(const HeroCatalogEntry& hero) const override { Logic::UnlockHero(Player(), hero.id); }
    void Obtain(const HeroCatalogEntry& hero) const override { Logic::ObtainHero(Player(), hero); }
    void SetLevel(const HeroCatalogEntry& hero, int level) const override
    {
        Logic::SetHeroLevel(Player(), hero.id, level);
    }

    void ChooseLevel(const HeroCatalogEntry& hero, int level) const override
    {
        SetLevel(hero, level); // does not change the hero on the board
        if (const auto& onBoard = Player().Army->Hero; onBoard && onBoard->Id == hero.id)
            onBoard->Level = level;
    }
};

DEVELOPER_MENU(HeroesMenu)

}
