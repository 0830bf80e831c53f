#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

namespace Tovrask::Bravadon::Controllers
{

class BattleStateMenu : public StateDeveloperMenu<BattleStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    // All buttons throw an exception, because the result of a battle cannot be chosen. Every device must calculate the
    // same result from the armies.
    DebugRows Rows() override
    {
        const auto refuse = []
        { throw InvalidOperationException("The end of a battle cannot be chosen. It depends only on the armies."); };
        return {Button("WinBattle", refuse), Button("LoseBattle", refuse), Button("DrawBattle", refuse),
            Button("ForceOvertime", refuse)};
    }
};

DEVELOPER_MENU(BattleStateMenu)

}
