#include "Tovrask.Bravadon.Logic/Maintenance/ServerMaintenanceStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Startup/StartupScreensStateConfigs.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Notices/MaintenanceRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Native/TraceMetadata.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

Ref<Data::CurrencyData> GetReward(
    const ApplicationContext& application, const Config::ServerMaintenanceStateConfig& config)
{
    const auto defaultReward =
        New<Data::CurrencyData>(config.defaultCurrencyCatalogEntry, config.defaultCurrencyAmount);
    const auto& backend = application.Configurations.InitializationConfig;
    if (!backend || !backend->ApplicationConfiguration || !backend->ApplicationConfiguration->MaintenanceRewardConfig)
        return defaultReward;

    const auto& reward = *backend->ApplicationConfiguration->MaintenanceRewardConfig;
    const Config::CurrencyCatalogEntry* currency =
        reward.RewardId.empty() ? defaultReward->Entry
                                : application.Catalogs.CurrenciesCatalog->TryGetByBackendId(reward.RewardId);
    if (currency && reward.RewardAmount >= 0)
        return New<Data::CurrencyData>(currency, reward.RewardAmount);

    Native::TraceMetadata::ReportNonFatalError(
        Format("{0} '{1}' is no reward for a maintenance.", reward.RewardAmount, reward.RewardId));
    return defaultReward;
}

}

ServerMaintenanceStateModel::ServerMaintenanceStateModel(ApplicationContext& application,
    Ref<Data::PlayerUserData> player, const Config::ServerMaintenanceStateConfig& config)
    : Reward(GetReward(application, config)), application(application), player(std::move(player))
{
}

CountdownTimerModel ServerMaintenanceStateModel::CountdownTimerModel() const
{
    return {.EndTime = player->Maintenance->EndDate.value_or(DateTime::UtcNow())};
}

bool ServerMaintenanceStateModel::IsRetryOnCooldown() const { return Logic::IsRetryOnCooldown(*player->Maintenance); }

void ServerMaintenanceStateModel::TryClaimAndEnqueueReward(Host::Vector2 startPosition)
{
    if (!std::exchange(player->Maintenance->HasPendingReward, false))
        return;

    ClaimReward(*player, application.Banker, *Reward);
    OnRewardClaimed.Raise(*Reward);
    const auto hubReward = GetHubReward(*Reward);
    hubReward->StartPosition = startPosition;
    EnqueueHubReward(*player, hubReward);
}

}
