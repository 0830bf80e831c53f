#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct MaintenanceData;
}

// During maintenance, the server finds no opponents. Players who had to wait get a reward.
namespace Tovrask::Bravadon::Logic
{

void StartMaintenance(Data::MaintenanceData& maintenance, std::optional<int64_t> endUnixMilliseconds,
    std::optional<int> retryCooldownSeconds);
void EndMaintenance(Data::MaintenanceData& maintenance);
bool IsRetryOnCooldown(const Data::MaintenanceData& maintenance);

}
