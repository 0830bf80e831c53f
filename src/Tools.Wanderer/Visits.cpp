#include "Tools.Wanderer/Visits.h"

#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Wandering
{

namespace
{

void VisitGuild(Wanderer& wanderer)
{
    using namespace Tovrask::Bravadon::Controllers;
    static constexpr State (*NewScreens[])(Context&) = {
        NewGuildCraftingState,
        [](Context& context) { return NewArmoryState(context, {}); },
        NewGuildShopState,
        NewGuildDefenseState,
        NewGuildFortressUpgradeState,
        NewGuildDefenseSetupState,
        NewGuildRaidState,
        [](Context& context) { return NewGuildArenaHubState(context, {}); },
        [](Context& context) { return NewGuildSeasonLeaderboardsState(context, {}); },
        NewGuildLobbyState,
        [](Context& context) { return NewGuildsChatState(context, {}); },
        NewGuildJoinRequestsPopupState,
        NewAddGuildMemberState,
        NewCreateEditGuildState,
        NewGuildsSearchState,
    };
    const auto& scene = wanderer.Game().Scene();
    for (const auto newScreen : NewScreens)
    {
        wanderer.Visit("the guild", [&] { GoTo(scene.Context(), wanderer.Game().Machine(), {"GuildHubState"}); });
        wanderer.Visit("a screen of the guild",
            [&]
            {
                if (auto* const hub = wanderer.Game().Machine().CurrentState())
                    hub->PushState(newScreen(scene.Context()));
            });
    }
}

// Opens the popups that the developers' menu can open.
void VisitPopups(Wanderer& wanderer)
{
    using namespace Tovrask::Bravadon::Controllers;
    using Tovrask::DeveloperTools::DebugButtonRow;
    Context& context = wanderer.Game().Context();
    auto& machine = wanderer.Game().Machine();
    const auto owner = std::make_shared<DeveloperMenuStateController>(context);
    const Tovrask::Bravadon::Config::DeveloperConfig config;
    const auto kinds = DeveloperMenuKinds();
    const auto kind = std::ranges::find(kinds, std::string_view("PopupsMenu"), &DeveloperMenuKind::Name);
    const auto menu = kind->Create({context, machine, config}, *owner);
    for (const auto& row : menu->Rows())
    {
        const auto* const button = std::get_if<DebugButtonRow>(&row);
        if (!button)
            continue;

        wanderer.Visit("home",
            [&]
            {
                // Removes any offer to restore a player, because the home screen would ask about it.
                context.UserStateHandler.OfferRestoredPlayer(nullptr);
                GoTo(context, machine, {"HomeState"});
            });
        wanderer.Visit("the settings", [&] { Need(machine.CurrentState()).PushState(NewSettingsState(context)); });
        wanderer.Visit(button->Name,
            [&]
            {
                try
                {
                    button->Press();
                }
                catch (const Base::InvalidOperationException&) // This popup cannot be shown at present.
                {
                }
            });
    }
}

}

void VisitAll(Wanderer& wanderer, int stepsOfScreen)
{
    LocalServer::Testing::PutIntoGuild(wanderer.Game().Server(), Tovrask::Nimbrel::AppPlugin::Uid());
    wanderer.Tour(stepsOfScreen);
    VisitGuild(wanderer);
    VisitPopups(wanderer);
}

}
