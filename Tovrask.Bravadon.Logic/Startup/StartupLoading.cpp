#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"

#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Logic
{
using BackendConfigs::CdnItemConfigs;

namespace
{
std::string DefaultPlayerName()
{
    const auto& gameServices = Nimbrel::NimbrelContext::Instance().gameCenterPlugin;
    return GenerateDefaultPlayerName(
        gameServices.PlayerDisplayName(), Localizer::Instance().GetText("player_name"), Native::DeviceInfo::Uid());
}

Networking::ApiClientInfo ClientInfo()
{
    namespace App = Nimbrel::AppPlugin;
    return {
        .AppVersion = App::AppVersion(),
        .UserAgentName = App::UserAgentName(),
        .Uid = App::Uid(),
        .ServerBaseUrl = App::ServerBaseUrl(),
        .CommonQueryParams = App::GetFormattedCommonQueryParams(),
    };
}
}

Ref<Data::PlayerUserData> LoadCurrentPlayer(
    const ApplicationContext& application, const ManagerFactory& managers, const Native::NativeFactory& native)
{
    const ApplicationConfigurations& tables = application.Configurations;
    const LeagueIntermediateMilestonesList milestones(tables.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList));
    const CharacterUpgradePriceList heroPrices(tables.Get(&CdnItemConfigs::HeroUpgradePriceList));

    const auto newPlayer = CreatePlayer(
        DefaultPlayerName(), native.applicationInfo.AppVersion, {application.Catalogs, milestones, heroPrices});
    const auto player = application.Players.GetPlayer(newPlayer, application.Catalogs, managers.Preferences);
    SetPlayerData(*player, application.Catalogs);
    return player;
}

Task<Ref<CdnItemConfigs>> LoadBackendTablesAsync()
{
    const Networking::ApiClientInfo client = ClientInfo();
    try
    {
        BackendInitializationConfigProvider initialization(client);
        const auto config = co_await initialization.GetAsync();
        CdnItemConfigsProvider tables(client, config->CdnItemConfigurations);
        co_return co_await tables.LoadAsync();
    }
    catch (const Networking::ApiTimeoutException&)
    {
    }
    catch (const Networking::ApiRequestException&)
    {
    }
    co_return nullptr;
}
}
