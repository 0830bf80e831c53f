#include "Tovrask.Bravadon.Logic/Notices/MaintenanceRules.h"

#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"

namespace Tovrask::Bravadon::Logic
{

void StartMaintenance(Data::MaintenanceData& maintenance, std::optional<int64_t> endUnixMilliseconds,
    std::optional<int> retryCooldownSeconds)
{
    maintenance.Enabled = true;
    maintenance.EndDate.reset();
    if (endUnixMilliseconds)
        maintenance.EndDate = DateTime::FromUnixMilliseconds(*endUnixMilliseconds);

    maintenance.RetryCooldownEndDate.reset();
    if (!retryCooldownSeconds)
        return;

    const DateTime now = DateTime::UtcNow();
    const DateTime retry = now.AddSeconds(*retryCooldownSeconds);
    const bool endsBefore = maintenance.EndDate > now && maintenance.EndDate < retry;
    maintenance.RetryCooldownEndDate = endsBefore ? *maintenance.EndDate : retry;
}

void EndMaintenance(Data::MaintenanceData& maintenance)
{
    maintenance.Enabled = false;
    maintenance.EndDate.reset();
    maintenance.RetryCooldownEndDate.reset();
    maintenance.HasPendingReward = true;
}

bool IsRetryOnCooldown(const Data::MaintenanceData& maintenance)
{
    return maintenance.RetryCooldownEndDate >= DateTime::UtcNow();
}

}
