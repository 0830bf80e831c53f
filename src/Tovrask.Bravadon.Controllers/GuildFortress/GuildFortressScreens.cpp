#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildDefenseStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using ScreenStack::ScreenMachine;

void GuildDefenseStateOpener::OpenGuildDefenseState(
    Context& context, ScreenMachine& machine, Ref<Networking::GuildFortressDefense> fortressDefense)
{
    if (fortressDefense->SocialId == Need(context.Application.Social).Identity.SocialId())
        return machine.PresentState(NewGuildDefenseSetupState(context));

    if (Logic::GuildDefenseInspectStateModel::CanInspect(*fortressDefense, context.Application.Catalogs))
        machine.PresentState(NewGuildDefenseInspectState(context, {std::move(fortressDefense)}));
    else
        ShowApiError(context, Logic::ApiCallResultType::Error);
}

void AddFortressTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenMachine& machine)
{
    // These titles are localization keys. Players see the translations, for example "Defence".
    tabs.AddTab("GuildDefenseState", "Defense (WIP)",
        [&context, &machine] { machine.PresentState(NewGuildDefenseState(context)); });
    tabs.AddTab(
        "GuildRaidState", "Raids (WIP)", [&context, &machine] { machine.PresentState(NewGuildRaidState(context)); });
    tabs.AddTab("ArmoryState", "Armory (WIP)",
        [&context, &machine] { machine.PresentState(NewArmoryState(context, {.IsOpenedFromFortress = true})); });
}

bool GuildFortressDefenseUpdater::IsPendingFortressDefenseSync() const
{
    return Logic::IsFortressFormationOutdated(*userContext.CurrentPlayer());
}

void GuildFortressDefenseUpdater::OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*)
{
    if (!isSending && application.Social->Guilds.GetGuild() && IsPendingFortressDefenseSync())
        Spawn(SendFormation());
}

// If the request fails, the cached formation stays outdated. So the formation is sent again when another screen comes
// to the front.
Task<> GuildFortressDefenseUpdater::SendFormation()
{
    isSending = true;
    const Finally reset([this] { isSending = false; });
    co_await application.Social->GuildsFortress.SetFortressDefense(
        Logic::GetFortressDefense(*userContext.CurrentPlayer()));
}

}
