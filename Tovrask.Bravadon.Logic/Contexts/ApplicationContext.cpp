#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"

namespace Tovrask::Bravadon::Logic
{
ApplicationContext::ApplicationContext(const Config::StartupStateConfig& authored, const UserContext& user,
    ApplicationEvents::ApplicationEventsDispatcher& eventsDispatcher)
    : Catalogs(Need(authored.catalogIndex)),
      Versions(Need(authored.versions)),
      GameConfig(Need(authored.gameConfig)),
      Configurations(authored),
      EventsDispatcher(eventsDispatcher),
      OnboardingContext(user, Catalogs),
      Banker(user),
      Tournament({user, Catalogs, Configurations}, Players)
{
}
}
