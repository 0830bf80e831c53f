#include "LocalServer/Testing/SocialDevice.h"

#include "Host/Platform.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Social/People.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"

namespace LocalServer::Testing
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;

SocialDevice::SocialDevice(GameServer& server, const std::string& name, int prestige)
    : clientInfo{.AppVersion = "2.0.0", .Uid = name, .ServerBaseUrl = server.address},
      events(Host::Platform::Current().events),
      application(Content::AuthoredGame(), user, events)
{
    user.SetCurrentPlayer(CreatePlayer(name, "2.0.0", GetProgressionTables(application)));

    Wire::SocialProfileData& profile = *server.Feature<People>().AccountOfDevice(name).User->ProfileData;
    profile.UserName = name;
    profile.PrestigePoints = prestige;

    ConfigurationRoutes& configuration = server.Feature<ConfigurationRoutes>();
    configuration.OnAsked.Raise(name);
    application.Configurations.InitializationConfig = Clone(configuration.configuration);
    application.Social = &social;
    configured.Raise();
}

}
