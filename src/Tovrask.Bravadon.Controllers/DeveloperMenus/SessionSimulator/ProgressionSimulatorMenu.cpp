#include "Host/Trace.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/ProgressionSimulator.h"

#include <cmath>

namespace Tovrask::Bravadon::Controllers
{

// Simulates many days of playing with the current player. The report shows how fast the player progresses with the
// current prices and rewards. During the simulation, the game does not respond.
class ProgressionSimulatorMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        using Params = Logic::SessionSimulatorParams;
        return {
            Button("Run", [this] { Run(); }),
            Toggle("UseRestorePopup", parameters.UseBattlePass), // for the battle pass, in spite of its name
            NumberSlider("#Tournaments", &Params::NumberOfTournaments, 1, 15),
            NumberSlider("WinRate", &Params::WinRate, 0, 100),
            NumberSlider("Sessions", &Params::NumberOfSessions, 0, 120),
            NumberSlider("Quests completion", &Params::QuestsCompletionRate, 0, 100),
            NumberSlider("Upgrade diversity", &Params::ChampionsUpgradeDiversity, 1, 100),
            NumberSlider("Hero upgrade diversity", &Params::HeroesUpgradeDiversity, 1, 100),
            Slider("Resources spending", parameters.ResourcesSpending, 0.0f, 100.0f,
                [this](float value) { parameters.ResourcesSpending = std::ceil(value); }),
        };
    }

private:
    DebugRow NumberSlider(const char* name, int Logic::SessionSimulatorParams::*number, int minimum, int maximum)
    {
        return Slider(
            name, parameters.*number, minimum, maximum, [this, number](int value) { parameters.*number = value; });
    }

    void Run() const
    {
        Host::Trace::Enabled = false; // until it is switched on again in the application menu
        Logic::ProgressionSimulator simulator(Context().User, Application(), parameters);
        simulator.Run();
        Say(simulator.SaveReport());
        PresentState(NewHomeState(Context()));
    }

    Logic::SessionSimulatorParams parameters;
};

DEVELOPER_MENU(ProgressionSimulatorMenu)

}
