#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationDebugGui.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"

namespace Tovrask::Bravadon::Controllers
{

// Tools to examine battles.
class SimulationMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Toggle("ShowStats", SimulationDebugGui::IsEnabled(), SimulationDebugGui::SetEnabled),
            Toggle("CalculateHash", SimulationController::ShouldCalculateVerificationHash),
            Toggle("SkipBattles", SimulationController::SkipBattles),
        };
    }
};

DEVELOPER_MENU(SimulationMenu)

}
