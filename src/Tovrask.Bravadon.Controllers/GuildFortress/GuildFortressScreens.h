#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.ScreenStack/StateStack.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
class TabsNavigationModel;
class UserContext;
}

namespace Tovrask::Bravadon::Networking
{
struct GuildFortressDefense;
}

namespace Tovrask::Bravadon::Controllers
{

State NewGuildDefenseState(Context& context);
State NewGuildFortressUpgradeState(Context& context); // opened on top of the current screen
State NewGuildRaidState(Context& context);
State NewGuildDefenseSetupState(Context& context); // for the player's own defence

struct GuildDefenseInspectStateArgs
{
    Ref<Networking::GuildFortressDefense> Defense; // its hero must exist in this version of the game
};
State NewGuildDefenseInspectState(Context& context, GuildDefenseInspectStateArgs args);

struct GuildDefenseStateOpener
{
    // Opens the player's own defence for editing, or the defence of another member for viewing.
    static void OpenGuildDefenseState(
        Context& context, ScreenStack::ScreenMachine& machine, Ref<Networking::GuildFortressDefense> fortressDefense);
};

void AddFortressTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine);

// Sends the player's defence to the server again after its characters have gained levels.
class GuildFortressDefenseUpdater : public TaskOwner, public ScreenStack::IStateStackDelegate
{
public:
    GuildFortressDefenseUpdater(const Logic::UserContext& userContext, const Logic::ApplicationContext& application)
        : userContext(userContext), application(application)
    {
    }
    ~GuildFortressDefenseUpdater() override { EndTasks(); }

    bool IsPendingFortressDefenseSync() const;

    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*) override;

private:
    Task<> SendFormation();

    const Logic::UserContext& userContext;
    const Logic::ApplicationContext& application;
    bool isSending = false;
};

}
