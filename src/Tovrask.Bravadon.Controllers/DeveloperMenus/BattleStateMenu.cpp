#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

namespace Tovrask::Bravadon::Controllers
{

// Nothing decides a battle from outside, so that every device sees the same.
class BattleStateMenu : public StateDeveloperMenu<BattleStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        const auto refuse = [] { throw InvalidOperationException("Only the armies decide a battle."); };
        return {Button("WinBattle", refuse), Button("LoseBattle", refuse), Button("DrawBattle", refuse),
            Button("ForceOvertime", refuse)};
    }
};

DEVELOPER_MENU(BattleStateMenu)

}
