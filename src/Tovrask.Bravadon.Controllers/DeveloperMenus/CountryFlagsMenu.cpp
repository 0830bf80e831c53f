#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Profile/CountryFlagsConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

namespace Tovrask::Bravadon::Controllers
{

// Switches the country flags on or off, until the backend's tables are loaded again.
class CountryFlagsMenu : public StateDeveloperMenu<DeveloperMenuStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        const auto flags = Application().Configurations.Get(&BackendConfigs::CdnItemConfigs::CountryFlagsConfig);
        return {Toggle("ToggleCountryFlagsFeature", flags->Enabled, [flags](bool isOn) { flags->Enabled = isOn; })};
    }
};

DEVELOPER_MENU(CountryFlagsMenu)

}
