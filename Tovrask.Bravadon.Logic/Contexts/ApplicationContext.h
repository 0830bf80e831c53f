#pragma once

#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Config
{
struct GameConfig;
struct Versions;
}

namespace Tovrask::Bravadon::Logic
{
// What the whole game shares below its screens.
struct ApplicationContext
{
    ApplicationContext(const Config::StartupStateConfig& authored, const UserContext& user,
        ApplicationEvents::ApplicationEventsDispatcher& eventsDispatcher);

    const Config::Catalogs& Catalogs;
    const Config::Versions& Versions;
    const Config::GameConfig& GameConfig;
    ApplicationConfigurations Configurations;
    ApplicationEvents::ApplicationEventsDispatcher& EventsDispatcher;
    PlayerRepository Players;
    Logic::OnboardingContext OnboardingContext;
    Logic::Banker Banker;
    TournamentContext Tournament;
};
}
