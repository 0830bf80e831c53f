#pragma once

#include "Host/BuildSettings.h"
#include "Host/Platform.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Testing/NoTexts.h"
#include "Tovrask.Bravadon.Logic/Testing/PlayedPrologue.h"

namespace Content::Testing
{

// Build settings for tests that do not load the repository's settings. Create this before AuthoredRules.
struct OwnBuildSettings
{
    OwnBuildSettings()
    {
        const auto settings = Base::New<Host::BuildSettings>();
        settings->version = "2.0.0";
        Host::BuildSettings::SetCurrent(settings);
    }
};

// The rules of the authored game, without screens and texts.
struct AuthoredRules
{
    explicit AuthoredRules(Host::Platform& platform) : events(platform.events) {}

    void AddPlayer() // adds a player who has finished the prologue
    {
        using namespace Tovrask::Bravadon::Logic;
        player = CreatePlayer("Ann", "2.0.0", GetProgressionTables(application));
        user.SetCurrentPlayer(player);
        FinishPrologue(application, *player);
    }

    const Tovrask::Bravadon::Logic::Testing::NoTexts texts;
    Tovrask::ApplicationEvents::ApplicationEventsDispatcher events;
    Tovrask::Bravadon::Logic::UserContext user;
    Tovrask::Bravadon::Logic::ApplicationContext application{AuthoredGame(), user, events};
    Base::Ref<Tovrask::Bravadon::Data::PlayerUserData> player;
};

}
