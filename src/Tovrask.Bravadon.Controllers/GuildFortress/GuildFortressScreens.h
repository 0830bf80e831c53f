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
State NewGuildFortressUpgradeState(Context& context); // over the one before
State NewGuildRaidState(Context& context);
State NewGuildDefenseSetupState(Context& context); // of the player's own

struct GuildDefenseInspectStateArgs
{
    Ref<Networking::GuildFortressDefense> Defense; // with a hero that the game knows
};
State NewGuildDefenseInspectState(Context& context, GuildDefenseInspectStateArgs args);

struct GuildDefenseStateOpener
{
    // The player's own defence to change it, that of another member to look at it.
    static void OpenGuildDefenseState(
        Context& context, ScreenStack::ScreenMachine& machine, Ref<Networking::GuildFortressDefense> fortressDefense);
};

void AddFortressTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine);

// When the player's characters have grown, so has the defence that the server keeps.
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
