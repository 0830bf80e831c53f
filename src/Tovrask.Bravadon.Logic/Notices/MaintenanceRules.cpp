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
    const DateTime cooldownEnd = now.AddSeconds(*retryCooldownSeconds);
    // The player can try again when the maintenance ends, even if the cooldown is longer.
    const bool isMaintenanceShorter = maintenance.EndDate > now && maintenance.EndDate < cooldownEnd;
    maintenance.RetryCooldownEndDate = isMaintenanceShorter ? *maintenance.EndDate : cooldownEnd;
}

void EndMaintenance(Data::MaintenanceData& maintenance)
{
    maintenance.Enabled = false;
    maintenance.EndDate.reset();
    maintenance.RetryCooldownEndDate.reset();
    maintenance.HasPendingReward = true; // The player gets a reward for the wait.
}

bool IsRetryOnCooldown(const Data::MaintenanceData& maintenance)
{
    return maintenance.RetryCooldownEndDate >= DateTime::UtcNow();
}

}
