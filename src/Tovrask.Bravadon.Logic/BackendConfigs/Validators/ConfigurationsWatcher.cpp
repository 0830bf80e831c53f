#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsWatcher.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsValidator.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

namespace Tovrask::Bravadon::Logic
{

Subscriptions WatchConfigurations(
    const Config::StartupStateConfig& authored, BackendConfigurationsProvider& provider, const UserContext& user)
{
    using namespace ConfigurationsValidator;
    const Config::Catalogs& catalogs = Need(authored.catalogIndex);
    const auto tell = [&user](const ValidationResult& result)
    {
        if (!result.ValidationPassed())
            user.CurrentPlayer()->DebugData.AddConfigurationValidationFailMessage(result.GetMessage());
    };
    tell(ValidateCdnItemConfigs(*authored.GetDefaultConfigs(), catalogs));

    Subscriptions subscriptions;
    subscriptions.push_back(provider.OnAllCdnItemsLoaded.Subscribe(
        [tell, &provider, &catalogs] { tell(ValidateCdnItemConfigs(*provider.CdnItemConfigs(), catalogs)); }));
    subscriptions.push_back(provider.OnInitializationConfigUpdated.Subscribe(
        [tell, &provider, &catalogs]
        {
            if (provider.InitializationConfig())
                tell(ValidateBackendInitializationConfig(*provider.InitializationConfig(), catalogs));
        }));
    return subscriptions;
}

}
