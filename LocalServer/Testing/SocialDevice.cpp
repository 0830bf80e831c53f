#include "LocalServer/Testing/SocialDevice.h"

#include "Host/Platform.h"
#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Social/People.h"
#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"

namespace LocalServer::Testing
{
using namespace Base;
using namespace Tovrask::Bravadon::Logic;
using Tovrask::Bravadon::BackendConfigs::CdnItemConfigs;

SocialDevice::SocialDevice(GameServer& server, const std::string& name, int prestige)
    : clientInfo{.AppVersion = "2.0.0", .Uid = name, .ServerBaseUrl = server.address},
      events(Host::Platform::Current().events),
      application(Content::AuthoredGame(), user, events)
{
    const ApplicationConfigurations& tables = application.Configurations;
    const LeagueIntermediateMilestonesList milestones(tables.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList));
    const CharacterUpgradePriceList heroPrices(tables.Get(&CdnItemConfigs::HeroUpgradePriceList));
    user.SetCurrentPlayer(CreatePlayer(name, "2.0.0", {application.Catalogs, milestones, heroPrices}));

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
