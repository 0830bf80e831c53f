#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the hero's health in the dungeon. The map shows the change as soon as it is visible again.
class DungeonsMapMenu : public StateDeveloperMenu<DungeonStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return {
            // This kills a hero that is already hurt.
            Button("AlmostKillHero", [this] { ChangeHealth(-0.99f); }),
            Button("DamageHero", [this] { ChangeHealth(-0.1f); }),
            Button("HealHero", [this] { ChangeHealth(0.2f); }),
        };
    }

private:
    void ChangeHealth(float ratioChange) const
    {
        Data::DungeonEventData& dungeon = *StateController().Model.Dungeon;
        Data::HeroData& hero = Need(Player().Army->Hero.Get());
        const float before = dungeon.HeroHealthRatio;
        dungeon.HeroHealthRatio = std::clamp(before + ratioChange, 0.0f, 1.0f);
        const float change = (dungeon.HeroHealthRatio - before) * hero.MaxHealth;
        hero.HealthRatio = dungeon.HeroHealthRatio;
        hero.HealthLostInLastBattle = std::max(-change, 0.0f);
        hero.HealthWonInLastBattle = std::max(change, 0.0f);
        ScreenMachine().PopToRoot(); // The map shows the change as soon as this menu is closed.
    }
};

DEVELOPER_MENU(DungeonsMapMenu)

}
