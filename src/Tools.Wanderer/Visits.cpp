/*
 * Drives a running game to one screen after another, so that a caller can look at each of them.
 * VisitAll is the entry point: it puts the player into a guild, runs the tour of destinations, and
 * then hands a callback to VisitGuild and VisitPopups. Those two decide only what to open and in
 * which order; the callback waits for the game and runs the opening code. FindDestinations and
 * OpenDestination serve the tour, and TryGoBack closes a screen again.
 */
#include "Tools.Wanderer/Visits.h"

#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Wanderer.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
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

using Tovrask::Bravadon::Game::PlayedGame;

namespace
{

using Tovrask::DeveloperTools::DebugButtonRow;

// Throws for an unknown name. The result is a copy, because the list it was found in is gone on
// return.
Tovrask::Bravadon::Controllers::DeveloperMenuKind FindMenu(std::string_view name)
{
    using namespace Tovrask::Bravadon::Controllers;
    const std::vector<DeveloperMenuKind> kinds = DeveloperMenuKinds();
    const auto found = std::ranges::find(kinds, name, &DeveloperMenuKind::Name);
    if (found == kinds.end())
        throw Base::ArgumentException("There is no developer menu " + std::string(name) + ".");
    return *found;
}

// Only this exception is swallowed; any other reaches the caller of the visit.
void TryOpenPopup(const DebugButtonRow& button)
{
    try
    {
        button.Press();
    }
    catch (const Base::InvalidOperationException&) // This popup cannot be shown at present.
    {
    }
}

}

// Keeps the order of the catalog. The ids are copies, so a caller can go on using them after
// `game` is replaced.
std::vector<std::string> FindDestinations(PlayedGame& game)
{
    const auto catalog = game.resources.LoadAsset<Tovrask::Bravadon::Config::ScreenStatesCatalog>(
        Tovrask::AssetReference("catalogs/ScreenStates"));
    std::vector<std::string> ids;
    for (const auto* screen : catalog->entries)
    {
        if (Tovrask::Bravadon::Controllers::IsDestination(screen->id))
            ids.push_back(screen->id);
    }
    return ids;
}

void OpenDestination(PlayedGame& game, const std::string& id)
{
    using Tovrask::Bravadon::Controllers::Destination;
    // When this returns early, the game stays ready, and Wanderer::Visit then ends without
    // exploring.
    if (id == "TournamentState" && !game.Player().IsInTournament())
        return;

    // These screens return to the screen below them, so they must be opened above another screen.
    const bool isPopup = id == "HallOfFameState" || id == "PlayerProfileRanksState";
    GoTo(game.Context(), game.Machine(), {id, isPopup ? Destination::Popup : Destination::Present});
}

void VisitGuild(PlayedGame& game, const Visit& visit)
{
    using namespace Tovrask::Bravadon::Controllers;
    // A new entry must be callable with a context alone. The lambdas supply default arguments
    // where a screen needs more, and they capture nothing, so they convert to plain function
    // pointers.
    static constexpr State (*NewScreens[])(Context&) = {
        NewGuildCraftingState,
        [](Context& context) { return NewArmoryState(context, ArmoryStateArgs()); },
        NewGuildShopState,
        NewGuildDefenseState,
        NewGuildFortressUpgradeState,
        NewGuildDefenseSetupState,
        NewGuildRaidState,
        [](Context& context) { return NewGuildArenaHubState(context, GuildArenaHubStateArgs()); },
        [](Context& context) { return NewGuildSeasonLeaderboardsState(context, GuildSeasonLeaderboardsStateArgs()); },
        NewGuildLobbyState,
        [](Context& context) { return NewGuildsChatState(context, GuildHubStateArgs()); },
        NewGuildJoinRequestsPopupState,
        NewAddGuildMemberState,
        NewCreateEditGuildState,
        NewGuildsSearchState,
    };
    for (const auto newScreen : NewScreens)
    {
        // The hub is opened anew for each entry, so the 15 screens take 30 visits.
        visit("the guild", [&] { GoTo(game.Context(), game.Machine(), {"GuildHubState"}); });
        visit("a screen of the guild",
            [&]
            {
                // The screen is created only when the visit runs this code, not when the loop
                // reaches the entry.
                if (auto* const hub = game.Machine().CurrentState())
                    hub->PushState(newScreen(game.Context()));
            });
    }
}

void VisitPopups(PlayedGame& game, const Visit& visit)
{
    using namespace Tovrask::Bravadon::Controllers;
    Context& context = game.Context();
    auto& machine = game.Machine();
    const auto screenOfMenu = std::make_shared<DeveloperMenuStateController>(context);
    const Tovrask::Bravadon::Config::DeveloperConfig config;
    // The menu is declared after the controller and the config that it is built from, so it is
    // destroyed before them.
    const auto menu = FindMenu("PopupsMenu").Create({context, machine, config}, *screenOfMenu);
    for (const auto& row : menu->Rows())
    {
        const auto* const button = std::get_if<DebugButtonRow>(&row);
        if (!button)
            continue;

        visit("home",
            [&]
            {
                // Removes any offer to restore a player, because the home screen would ask about it.
                context.UserStateHandler.OfferRestoredPlayer(nullptr);
                GoTo(context, machine, {"HomeState"});
            });
        // The popups replace the top screen, so the settings are opened above the home screen first.
        visit("the settings", [&] { Need(machine.CurrentState()).PushState(NewSettingsState(context)); });
        // The lambdas capture locals by reference, so `visit` must call them before it returns.
        visit(button->Name, [&] { TryOpenPopup(*button); });
    }
}

void VisitAll(Wanderer& wanderer, int stepsOfScreen)
{
    LocalServer::Testing::PutIntoGuild(wanderer.Game().Server(), Tovrask::Nimbrel::AppPlugin::Uid());
    wanderer.Tour(stepsOfScreen);
    // Passes no step count, so `stepsOfScreen` applies to the tour alone.
    const Visit visit = [&](const std::string& name, const std::function<void()>& open) { wanderer.Visit(name, open); };
    // The game is fetched again after the tour, because a restart during its steps replaces the
    // game object.
    VisitGuild(wanderer.Game(), visit);
    VisitPopups(wanderer.Game(), visit);
}

// Judges by the number of screens: from 3 to 2 is true, but if the key opens a question (3 to 4),
// the result is false.
bool TryGoBack(PlayedGame& game)
{
    const auto countScreens = [&] { return game.Machine().Stack().States().size(); };
    const size_t before = countScreens();
    // The last screen is left alone, and the key is not even pressed.
    if (before == 1)
        return false;

    game.PressBack();
    // The second count is taken only once the game is ready again, so that a screen has had time
    // to close.
    game.WaitUntilReady();
    return countScreens() < before;
}

}
