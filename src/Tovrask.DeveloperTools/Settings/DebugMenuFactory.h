#pragma once

#include "Tovrask.DeveloperTools/Settings/DebugMenus.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugMenuStyle.h"

namespace Tovrask::DeveloperTools
{

// Shows menus as tabs, and the rows of the chosen one. A menu whose rows cannot be read shows why.
class DebugMenuFactory : public TaskOwner // in a shared_ptr
{
public:
    DebugMenuFactory(DebugMenuStyle& menuStyle, DebugMenus::List menus);

    Event<> OnCloseButtonClick;

    void Create();
    void Refresh(); // Asks the menu for its rows again. The developer stays where he was.

    void OpenSubmenu(const std::shared_ptr<DebugMenu>& menu);

private:
    void ShowRows();
    void AddRow(const DebugRow& row);
    Task<> Press(std::shared_ptr<DebugMenu> menu, DebugAction action);

    const Host::ScenePointer<DebugMenuStyle> menuStyle;
    DebugMenus::List menus; // in the order of their tabs
    std::vector<DebugMenuStyle::Button*> tabs;
    std::shared_ptr<DebugMenu> current; // Null before the first.
};

}
