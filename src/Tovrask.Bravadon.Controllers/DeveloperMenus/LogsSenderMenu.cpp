#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/DeveloperMenuStateModel.h"

namespace Tovrask::Bravadon::Controllers
{

class LogsSenderMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return {Button("Send", [this] { Send(); })};
    }

private:
    void Send() const
    {
        Logic::DeveloperMenuStateModel(Context().User, Application(), DeveloperConfig()).SendLogs(Context().LogsSender);
    }
};

DEVELOPER_MENU(LogsSenderMenu)

}
