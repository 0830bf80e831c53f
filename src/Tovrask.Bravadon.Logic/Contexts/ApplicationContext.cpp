#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Shop/StoreIapPackBackendConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Config/Shop/IapsCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/HallOfFame/HallOfFameProvider.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedLeaderboardDataProvider.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Vault/VaultInterest.h"
#include "Tovrask.Bravadon.Networking/Names/Gate.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr std::string_view BattlePassIdPrefix = "com.fennickworks.glimmerfall.battle_pass";

// The store has battle passes at several prices. The backend chooses the product. Returns null if the backend has not
// chosen a product, or if this version does not have the product.
const Config::IapCatalogEntry* TryGetBattlePassOfBackend(
    const ApplicationConfigurations& configurations, const Config::IapsCatalog& products)
{
    if (!configurations.InitializationConfig)
        return nullptr;

    for (const auto& pack : configurations.InitializationConfig->StorePacks)
        if (pack->IapId.starts_with(BattlePassIdPrefix))
            return products.GetEntry(pack->IapId);
    return nullptr;
}

}

ApplicationContext::ApplicationContext(const Config::StartupStateConfig& authored, const UserContext& user,
    ApplicationEvents::ApplicationEventsDispatcher& eventsDispatcher)
    : Catalogs(Need(authored.catalogIndex)),
      Versions(Need(authored.versions)),
      GameConfig(Need(authored.gameConfig)),
      DefaultBattlePassIapEntry(authored.defaultBattlePassIapEntry),
      Configurations(services.Make<ApplicationConfigurations>(authored)),
      EventsDispatcher(eventsDispatcher),
      RankedLeaderboardDataProvider(services.Make<CachedRankedLeaderboardDataProvider>(
          std::make_unique<Logic::RankedLeaderboardDataProvider>(GetClientInfo))),
      HallOfFameProvider(services.Make<Logic::HallOfFameProvider>(GetClientInfo)),
      Players(services.Make<PlayerRepository>()),
      OnboardingContext(services.Make<Logic::OnboardingContext>(user, Catalogs)),
      Banker(services.Make<Logic::Banker>(user)),
      Tournament(
          services.Make<TournamentContext>(TournamentConfig::Surroundings{user, Catalogs, Configurations}, Players)),
      StoreInfo(services.Make<Data::StoreInfo>()),
      NewsContentProvider(services.Make<Logic::NewsContentProvider>(*this, user))
{
    services.Make<Networking::Gate>(Catalogs);
    services.Make<VaultTransactionListener>(*this, user);
    services.Make<Subscription>(Banker.OnCurrencyChange.Subscribe(
        [this, &user](const CurrencyChange& change) { NoteTokensSinceEnd(*user.CurrentPlayer(), *this, change); }));
}

const Config::IapCatalogEntry& ApplicationContext::GetBattlePassIapEntry() const
{
    const Config::IapCatalogEntry* chosen = TryGetBattlePassOfBackend(Configurations, *Catalogs.IapsCatalog);
    return chosen ? *chosen : Need(DefaultBattlePassIapEntry);
}

}
