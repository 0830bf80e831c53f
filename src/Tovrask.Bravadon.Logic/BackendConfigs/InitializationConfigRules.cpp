#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialDataBackendConfig.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;

bool IsSocialDisabled(const BackendInitializationConfig* config)
{
    return config && config->ApplicationConfiguration && config->ApplicationConfiguration->DisableSocial;
}

bool IsSocialInitialized(const BackendInitializationConfig* config)
{
    return config && config->SocialDataConfiguration && !config->SocialDataConfiguration->SocialId.empty();
}

Ref<DungeonCycleConfig> GetDungeonCycleConfig(const BackendInitializationConfig* config)
{
    return config && config->ConfigTk ? config->ConfigTk->DungeonCycleConfiguration : nullptr;
}

bool IsDungeonCycleActive(const DungeonCycleConfig* cycle)
{
    return cycle && cycle->EndDate && *cycle->EndDate > DateTime::UtcNow();
}

bool IsTokenShopAvailable(const BackendInitializationConfig* config)
{
    return config && config->ConfigTk && config->ConfigTk->TokenShopBackendConfig;
}

TimeSpan GetCycleDurationLeft(const TokenShopBackendConfig* cycle)
{
    if (!cycle)
        throw NullReferenceException(
            "Check if there is an active token cycle before getting token cycle duration left.");

    // A cycle without an end date counts as over.
    return cycle->EndDate.value_or(DateTime::MinValue()) - DateTime::UtcNow();
}

bool IsValid(const TokenShopBackendConfig* cycle) { return cycle && GetCycleDurationLeft(cycle) > TimeSpan::Zero(); }

}
