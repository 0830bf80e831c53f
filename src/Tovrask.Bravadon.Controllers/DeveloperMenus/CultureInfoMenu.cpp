#include "Host.Qt/Text/DeviceCulture.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the format of numbers and dates to that of another country.
class CultureInfoMenu : public StateDeveloperMenu<DeveloperMenuStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return EntryButtons(
            Host::CultureNames(), [](const std::string& name) { Culture::SetCurrent(Host::CultureOf(name)); });
    }
};

DEVELOPER_MENU(CultureInfoMenu)

}
