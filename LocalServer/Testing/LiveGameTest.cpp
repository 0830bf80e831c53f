#include "LocalServer/Testing/LiveGameTest.h"

#include "Tools/Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendInitializationConfigProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/CdnItemConfigsProvider.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueRules.h"
#include "Tovrask.Bravadon.Logic/Leagues/ReachedPrestige.h"
#include "Tovrask.Bravadon.Logic/PlayerCreation.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Testing/PlayedPrologue.h"

namespace LocalServer::Testing
{

using namespace Base;
using namespace Tovrask::Bravadon::Logic;
using Tovrask::Bravadon::BackendConfigs::CdnItemConfigs;

LiveGameTest::LiveGameTest() : application(Content::AuthoredGame(), user, events)
{
    SetZone("UTC");
    LoadConfiguration();
    for (const auto* product : application.Catalogs.IapsCatalog->entries)
        application.StoreInfo.StoreIapPacks.push_back({.Id = product->id, .FormattedPrice = "$1", .Price = 1});

    const ApplicationConfigurations& tables = application.Configurations;
    const LeagueIntermediateMilestonesList milestones(tables.Get(&CdnItemConfigs::LeagueIntermediateMilestonesList));
    const CharacterUpgradePriceList heroPrices(tables.Get(&CdnItemConfigs::HeroUpgradePriceList));
    player = CreatePlayer("Ann", "2.0.0", {application.Catalogs, milestones, heroPrices});
    user.SetCurrentPlayer(player);
    FinishPrologue(application, *player);
}

LiveGameTest::~LiveGameTest()
{
    unsetenv("TZ");
    tzset();
}

void LiveGameTest::LoadConfiguration()
{
    BackendInitializationConfigProvider firstAnswer(ClientInfo());
    const auto configuration = Get(firstAnswer.GetAsync());
    CdnItemConfigsProvider tables(ClientInfo(), configuration->CdnItemConfigurations);
    application.Configurations.InitializationConfig = configuration;
    application.Configurations.CdnItemConfigs = Get(tables.LoadAsync());
}

void LiveGameTest::ReachPrestige(int points) { Tovrask::Bravadon::Logic::ReachPrestige(application, user, points); }

int LiveGameTest::Balance(std::string_view currencyId) const { return GetCurrencyBalance(*player, currencyId); }

void LiveGameTest::SetZone(const char* zone)
{
    setenv("TZ", zone, 1);
    tzset();
}

}
