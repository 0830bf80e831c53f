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
            Button("AlmostKillHero", [this] { ChangeHealthRatio(-0.99f); }), // Only a hero with full health survives.
            Button("DamageHero", [this] { ChangeHealthRatio(-0.1f); }),
            Button("HealHero", [this] { ChangeHealthRatio(0.2f); }),
        };
    }

private:
    void ChangeHealthRatio(float ratioChange) const
    {
        Data::DungeonEventData& dungeon = *StateController().Model.Dungeon;
        Data::HeroData& hero = Need(Player().Army->Hero.Get());
        const float before = dungeon.HeroHealthRatio;
        dungeon.HeroHealthRatio = std::clamp(before + ratioChange, 0.0f, 1.0f);
        const float change = (dungeon.HeroHealthRatio - before) * hero.MaxHealth;
        hero.HealthRatio = dungeon.HeroHealthRatio;
        // The map shows this change like a change in a battle.
        hero.HealthLostInLastBattle = std::max(-change, 0.0f);
        hero.HealthWonInLastBattle = std::max(change, 0.0f);
        ScreenMachine().PopToRoot(); // The map shows the change as soon as this menu is closed.
    }
};

DEVELOPER_MENU(DungeonsMapMenu)

}
