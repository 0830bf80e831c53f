#pragma once

#include "Base/Event.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenu.h"

#include <memory>

namespace Tovrask::DeveloperTools
{

// The menus that the developer's screen offers when it opens. There is one such list at a time.
class DebugMenus
{
public:
    using List = std::vector<std::shared_ptr<DebugMenu>>;

    DebugMenus();
    ~DebugMenus();
    DebugMenus(const DebugMenus&) = delete;
    DebugMenus& operator=(const DebugMenus&) = delete;

    static DebugMenus& Instance(); // Throws when there is none.

    Event<std::exception_ptr> OnFailed; // A row could not do its work.

    void Add(std::shared_ptr<DebugMenu> menu) { menus.push_back(std::move(menu)); }
    void Remove(const std::shared_ptr<DebugMenu>& menu);
    List GetAll() const { return menus; }

private:
    List menus;
};

std::string MessageOf(const std::exception_ptr& error); // for the developer

// Does what a row does. An error is told and logged; it neither ends the game nor counts as a crash. The menu lives
// until its work is done, also when the screen that showed it has gone.
Task<> RunDebugAction(std::shared_ptr<DebugMenu> menu, DebugAction action);

}
