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
#include "Tovrask.Localization/Localizer.h"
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
    if (currency && reward.RewardAmount > 0)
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

bool ServerMaintenanceStateModel::IsCountdownOver() const { return TimeLeft() == TimeSpan::Zero(); }

std::string ServerMaintenanceStateModel::CountdownText() const
{
    const auto text = [](const char* key, int count) { return Localizer::Instance().GetText(key, count); };
    const TimeSpan left = TimeLeft();
    const int hours = static_cast<int>(left.TotalHours());
    const std::string minutes = text("time_format.minute", left.Minutes());
    return hours > 0 ? text("time_format.hour", hours) + " " + minutes
                     : minutes + " " + text("time_format.second", left.Seconds());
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

TimeSpan ServerMaintenanceStateModel::TimeLeft() const
{
    const DateTime now = DateTime::UtcNow();
    return std::max(player->Maintenance->EndDate.value_or(now), now) - now;
}

}
