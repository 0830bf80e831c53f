/*
 * Brings a running game to a later point by changing the player through the game's own logic
 * instead of playing the way there. The functions then wait for the server or present a screen, so
 * that the game takes up the change. What the server must know is either sent as a backup, as in
 * ReachGuilds, or set on the local server and awaited in the game, as in EnterGuild.
 */
#include "Tovrask.Bravadon.Game/Testing/Reached.h"

#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/DebugUserStateLoader.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildHubViews.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

void GivePrestige(PlayedGame& game, int amount)
{
    Logic::ApplicationContext& application = game.Context().Application;
    application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->prestigePointsEntry, amount});
}

}

void LoadPreparedPlayer(PlayedGame& game, const std::string& name)
{
    Config::DeveloperConfig config;
    // The configuration lists just this player, and SetUserState picks it by the same name.
    config.availableUserStates = {AssetReference("players/" + name)};
    Logic::DebugUserStateLoader(game.Context().Application, config).SetUserState(name, /*useRestorePopup=*/false);
    Controllers::ContinueAsCurrentPlayer(game.Context(), game.Machine());
}

void ReachQuests(PlayedGame& game)
{
    // Unlocked first, so that the setup finds the quests available.
    game.Context().Application.OnboardingContext.UnlockQuestsEntryPoint();
    game.Context().Resetter->QuestsResetter.TrySetupQuests();
}

void ReachEvents(PlayedGame& game)
{
    game.Context().Application.OnboardingContext.CompletePvpTournament();
    // Given before the pending leagues are unlocked, so that it counts for them.
    GivePrestige(game, PrestigeForAllEvents);
    Logic::UnlockPendingLeagues(game.Context().Application, game.Player());
    // The highest possible value, so no recruit counts as newer than the last one seen.
    game.Player().LastNewRecruitSeen = INT32_MAX;
    // The home screen is presented anew, because the changes above were made behind its back.
    // Beginner then plays on from there.
    game.Present(Controllers::NewHomeState);
    Beginner(game).PlayUntil("EventsState");
}

void Connect(PlayedGame& game)
{
    game.WaitUntil([&] { return game.Context().Application.Social->IsSocialAvailable(); }, "the social server");
}

void ReachGuilds(PlayedGame& game)
{
    constexpr int PrestigeForGuilds = 1000;

    Connect(game);
    GivePrestige(game, PrestigeForGuilds);
    // Set directly, unlike in ReachEvents, and before the backup, so that the server receives the
    // league together with the prestige.
    game.Player().League->ActiveLeagueId = "ForestLeague";
    const Task<bool> backup = game.Context().UserStateHandler.SendUserDataAsync(); // sends the prestige to the server
    game.WaitUntil([&] { return backup.IsComplete(); }, "the backup");
}

Views::GuildHubStateUiView& EnterGuild(PlayedGame& game)
{
    Connect(game);
    // Changes only the server. The game learns of its guild later, so the wait below must come
    // before anything that uses the guild.
    LocalServer::Testing::PutIntoGuild(game.Server(), Nimbrel::AppPlugin::Uid());
    Logic::GuildsHandler& guilds = game.Context().Application.Social->Guilds;
    game.WaitUntil([&] { return guilds.GetGuild() != nullptr; }, "the guild");
    guilds.ResetNeedToShowGuildCompliance();
    // Does nothing if the guild screen is already open, so the wait below serves both cases.
    Controllers::GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(game.Context(), game.Machine());
    return game.WaitFor<Views::GuildHubStateUiView>();
}

// The button is found by its text, which depends on the culture: "x2.5" or "x2,5".
void PlayFast(PlayedGame& game) { game.Tap(FormatAll(Culture::Current(), "x{0}", {2.5})); }

}
