#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenu.h"
#include "Tovrask.ScreenStack/IStateBase.h"

#include <typeinfo>

// docs/developer-menus.md explains how to create a menu for the developer's screen.
namespace Tovrask::Bravadon::Config
{
struct DeveloperConfig;
}

namespace Tovrask::Bravadon::Controllers
{

using DeveloperTools::DebugRow;
using DeveloperTools::DebugRows;

// Everything that a menu can use. These objects live as long as the game.
struct DeveloperMenuArgs
{
    Controllers::Context& Context;
    ScreenStack::ScreenMachine& ScreenMachine;
    const Config::DeveloperConfig& DeveloperConfig;
};

// Returns a value that a row needs. If the value is missing, throws an exception with the complaint, which the
// developer sees.
template<class T>
T Require(T value, const std::string& complaint)
{
    if (!value)
        throw InvalidOperationException(complaint);
    return value;
}

// A menu that exists as long as the developer's screen.
class DeveloperMenu : public DeveloperTools::DebugMenu
{
public:
    explicit DeveloperMenu(const DeveloperMenuArgs& args) : args(args) {}

protected:
    Controllers::Context& Context() const { return args.Context; }
    Logic::ApplicationContext& Application() const { return args.Context.Application; }
    const Config::Catalogs& Catalogs() const { return args.Context.Application.Catalogs; }
    Data::PlayerUserData& Player() const { return *args.Context.User.CurrentPlayer(); }
    ScreenStack::ScreenMachine& ScreenMachine() const { return args.ScreenMachine; }
    const Config::DeveloperConfig& DeveloperConfig() const { return args.DeveloperConfig; }

    void Say(const std::string& text) const; // Shows a text above all screens.

    void PushState(State state) const;       // Replaces the developer's screen.
    void PushStateAbove(State state) const;  // Opens the state above the developer's screen.
    void PresentState(State state) const;    // Replaces all screens.
    std::function<void()> PopsState() const; // Returns a function that closes the top screen. It may outlive the menu.

    // Only needed for changes that happen later. Buttons and toggles refresh the menu automatically when their action
    // or task has ended.
    void RefreshDeveloperMenu() const;

private:
    const DeveloperMenuArgs args;
};

// A menu that belongs to one screen. It exists as long as that screen, even if other screens lie above.
template<class TStateController>
class StateDeveloperMenu : public DeveloperMenu
{
public:
    using Screen = TStateController;

    StateDeveloperMenu(const DeveloperMenuArgs& args, TStateController& screen)
        : DeveloperMenu(args), life(screen.weak_from_this()), screen(screen)
    {
    }

protected:
    TStateController& StateController() const
    {
        Require(!life.expired(), "The screen of this menu has been closed.");
        return screen;
    }

private:
    const std::weak_ptr<TaskOwner> life; // Expires with the screen. A task of this menu can run longer.
    TStateController& screen;
};

struct DeveloperMenuKind
{
    const char* Name;
    const std::type_info* Screen; // the exact class of the menu's screen; null if the menu has no screen of its own
    std::shared_ptr<DeveloperTools::DebugMenu> (*Create)(
        const DeveloperMenuArgs& args, ScreenStack::IStateBase& screen);
};

template<class Menu>
DeveloperMenuKind KindOf(const char* name)
{
    using MenuPointer = std::shared_ptr<DeveloperTools::DebugMenu>;
    if constexpr (requires { typename Menu::Screen; }) // true for a StateDeveloperMenu
        return {
            .Name = name,
            .Screen = &typeid(typename Menu::Screen),
            .Create = [](const DeveloperMenuArgs& args, ScreenStack::IStateBase& screen) -> MenuPointer
            { return std::make_shared<Menu>(args, *As<typename Menu::Screen>(&screen)); },
        };
    else
        return {
            .Name = name,
            .Screen = nullptr,
            .Create = [](const DeveloperMenuArgs& args, ScreenStack::IStateBase&) -> MenuPointer
            { return std::make_shared<Menu>(args); },
        };
}

// Belongs at the end of a menu's file. The file has the menu's name: DEVELOPER_MENU(SpeedMenu) is in SpeedMenu.cpp.
#define DEVELOPER_MENU(Menu)                                                                                           \
    DeveloperMenuKind KindOf##Menu() { return KindOf<Menu>(#Menu); }

// All menus. The build writes this list from the files in this folder and its subfolders: cmake/DeveloperMenus.cmake.
std::vector<DeveloperMenuKind> DeveloperMenuKinds();

// Shows the message of the error above all screens.
void ShowError(Context& context, const std::exception_ptr& error);

// Call this after the player was replaced. Opens the screen where the new player continues: the home screen or a
// tournament.
void ContinueAsCurrentPlayer(Context& context, ScreenStack::ScreenMachine& screenMachine);

}
