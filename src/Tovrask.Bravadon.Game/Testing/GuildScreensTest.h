#pragma once

#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildHubViews.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

namespace Tovrask::Bravadon::Game
{

// A connected player on the home screen, with enough progress to found a guild.
class GuildScreensTest : public RewardsTest
{
protected:
    GuildScreensTest() { ReachGuilds(game); }

    Logic::SocialContext& Social() const { return *Context().Application.Social; }
    Logic::GuildsHandler& Guilds() const { return Social().Guilds; }

    void OpenTab() { Controllers::GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(Context(), Machine()); }

    Views::GuildHubStateUiView& EnterGuild() { return Game::EnterGuild(game); }
};

}
