#pragma once

#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildHubViews.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Tovrask::Bravadon::Game
{

// A player at home who is connected, and far enough to found a guild.
class GuildScreensTest : public RewardsTest
{
protected:
    GuildScreensTest()
    {
        game.WaitUntil([this] { return Social().IsSocialAvailable(); }, "the social server");
        Give(Currencies().prestigePointsEntry, 1000);
        Player().League->ActiveLeagueId = "ForestLeague";
        const Task<bool> backup = Context().UserStateHandler.SendUserDataAsync(); // The server learns the prestige.
        game.WaitUntil([&] { return backup.IsComplete(); }, "the backup");
    }

    Logic::SocialContext& Social() const { return *Context().Application.Social; }
    Logic::GuildsHandler& Guilds() const { return Social().Guilds; }

    void OpenTab() { Controllers::GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(Context(), Machine()); }

    // As a soldier who knows the rules.
    Views::GuildHubStateUiView& EnterGuild()
    {
        LocalServer::Testing::PutIntoGuild(game.Server(), Nimbrel::AppPlugin::Uid());
        game.WaitUntil([this] { return Guilds().GetGuild() != nullptr; }, "the guild");
        Guilds().ResetNeedToShowGuildCompliance();
        OpenTab();
        return game.WaitFor<Views::GuildHubStateUiView>();
    }
};

}
