#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenu.h"
#include "Tovrask.ScreenStack/IStateBase.h"

#include <typeinfo>

// How a menu of the developer's screen is made: docs/developer-menus.md.
namespace Tovrask::Bravadon::Config
{
struct DeveloperConfig;
}

namespace Tovrask::Bravadon::Controllers
{

using DeveloperTools::DebugRow;
using DeveloperTools::DebugRows;

// What a menu may act on. All of it lives as long as the game.
struct DeveloperMenuArgs
{
    Controllers::Context& Context;
    ScreenStack::ScreenMachine& ScreenMachine;
    const Config::DeveloperConfig& DeveloperConfig;
};

// For what a row needs and there may be none of. The developer reads the complaint.
template<class T>
T Require(T value, const std::string& complaint)
{
    if (!value)
        throw InvalidOperationException(complaint);
    return value;
}

// A menu that is there whenever the developer's screen is.
class DeveloperMenu : public DeveloperTools::DebugMenu
{
public:
    explicit DeveloperMenu(const DeveloperMenuArgs& args) : args(args) {}

protected:
    Controllers::Context& Context() const { return args.Context; }
    Logic::ApplicationContext& Application() const { return args.Context.Application; }
    const Config::Catalogs& Catalogs() const { return args.Context.Application.Catalogs; }
    Data::PlayerUserData& Player() const { return *args.Context.User.CurrentPlayer(); } // the one of now
    ScreenStack::ScreenMachine& ScreenMachine() const { return args.ScreenMachine; }
    const Config::DeveloperConfig& DeveloperConfig() const { return args.DeveloperConfig; }

    void Say(const std::string& text) const; // above all screens

    void PushState(State state) const;       // in place of the developer's screen
    void PushStateAbove(State state) const;  // which is there again when that one closes
    void PresentState(State state) const;    // in place of all screens
    std::function<void()> PopsState() const; // Closes whatever is on top then, also when this menu has gone.

    void RefreshDeveloperMenu() const; // For what ends later. After each tap it happens by itself.

private:
    const DeveloperMenuArgs args;
};

// A menu that belongs to one screen and is there while that screen is, also below others.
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
    const std::weak_ptr<TaskOwner> life; // A task of this menu may go on for longer.
    TStateController& screen;
};

struct DeveloperMenuKind
{
    const char* Name;
    const std::type_info* Screen; // exactly this class. Null: a menu for everywhere
    std::shared_ptr<DeveloperTools::DebugMenu> (*Create)(
        const DeveloperMenuArgs& args, ScreenStack::IStateBase& screen);
};

template<class Menu>
DeveloperMenuKind KindOf(const char* name)
{
    if constexpr (requires { typename Menu::Screen; })
        return {name, &typeid(typename Menu::Screen),
            [](const DeveloperMenuArgs& args,
                ScreenStack::IStateBase& screen) -> std::shared_ptr<DeveloperTools::DebugMenu>
            { return std::make_shared<Menu>(args, *As<typename Menu::Screen>(&screen)); }};
    else
        return {name, nullptr,
            [](const DeveloperMenuArgs& args, ScreenStack::IStateBase&) -> std::shared_ptr<DeveloperTools::DebugMenu>
            { return std::make_shared<Menu>(args); }};
}

// The last line of a menu's file, which has the menu's name: DEVELOPER_MENU(SpeedMenu) in SpeedMenu.cpp.
#define DEVELOPER_MENU(Menu)                                                                                           \
    DeveloperMenuKind KindOf##Menu() { return KindOf<Menu>(#Menu); }

// All of them. The build writes this list from the files in this folder and below: cmake/DeveloperMenus.cmake.
std::vector<DeveloperMenuKind> DeveloperMenuKinds();

// After the player was replaced: goes on where the new one is.
void ContinueAsCurrentPlayer(Context& context, ScreenStack::ScreenMachine& screenMachine);

}
