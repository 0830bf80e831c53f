#pragma once

#include "Base/Event.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenu.h"

#include <memory>

namespace Tovrask::DeveloperTools
{

// The list of menus that the developer's screen shows when it opens. There is only one such list at a time.
class DebugMenus
{
public:
    using List = std::vector<std::shared_ptr<DebugMenu>>;

    DebugMenus();
    ~DebugMenus();
    DebugMenus(const DebugMenus&) = delete;
    DebugMenus& operator=(const DebugMenus&) = delete;

    static DebugMenus& Instance(); // Throws if no list exists.

    Event<std::exception_ptr> OnFailed; // raised when the action of a row has failed

    void Add(std::shared_ptr<DebugMenu> menu) { menus.push_back(std::move(menu)); }
    void Remove(const std::shared_ptr<DebugMenu>& menu);
    List GetAll() const { return menus; }

private:
    List menus;
};

std::string MessageOf(const std::exception_ptr& error); // Returns the text that the developer sees.

// Runs the action of a row. An error is shown and logged. It neither ends the game nor counts as a crash. The menu
// lives until the action is done, even if its screen was closed before.
Task<> RunDebugAction(std::shared_ptr<DebugMenu> menu, DebugAction action);

}
