#pragma once

#include "Tovrask.DeveloperTools/Settings/DebugMenus.h"
#include "Tovrask.DeveloperTools/Settings/Ui/DebugMenuStyle.h"

namespace Tovrask::DeveloperTools
{

// Shows menus as tabs, with the rows of the chosen menu. If a menu fails to return its rows, the error is shown
// instead.
class DebugMenuFactory : public TaskOwner // must be owned by a shared_ptr
{
public:
    DebugMenuFactory(DebugMenuStyle& menuStyle, DebugMenus::List menus);

    Event<> OnCloseButtonClick;

    void Create();
    void Refresh(); // Gets the rows from the menu again. The scroll position stays.

    void OpenSubmenu(const std::shared_ptr<DebugMenu>& menu);

private:
    void ShowRows();
    void AddRow(const DebugButtonRow& button);
    void AddRow(const DebugToggleRow& toggle);
    void AddRow(const DebugSliderRow& slider);
    void AddRow(const DebugTextRow& text);
    std::function<void()> MakePress(DebugAction action);
    Task<> Press(std::shared_ptr<DebugMenu> menu, DebugAction action);

    const Host::ScenePointer<DebugMenuStyle> menuStyle;
    DebugMenus::List menus; // in the order of their tabs
    std::vector<DebugMenuStyle::Button*> tabs;
    std::shared_ptr<DebugMenu> current; // null until a menu is opened
};

}
