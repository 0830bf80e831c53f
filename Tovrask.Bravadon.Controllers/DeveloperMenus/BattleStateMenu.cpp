#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

namespace Tovrask::Bravadon::Controllers
{

// A battle follows from its armies and its seed alone, so that every device sees the same. Nothing decides it from
// outside yet.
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
