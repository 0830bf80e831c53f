#include "LocalServer/Testing/ServerControls.h"

#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"

namespace LocalServer::Testing
{
using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::BackendConfigs;

namespace
{
ServerStatusBackendConfig& StatusOf(GameServer& server)
{
    return *server.Feature<ConfigurationRoutes>().configuration->ServerStatus;
}

DateTime Today() { return DateTime::UtcNow().Date(); }
TimeSpan Until(DateTime moment) { return moment.AddSeconds(1) - DateTime::UtcNow(); }
}

void StartMaintenance(GameServer& server, TimeSpan announcedDuration)
{
    StatusOf(server).ServerStatus = BackendServerStatus::Maintenance;
    StatusOf(server).MaintenanceEnd = (DateTime::UtcNow() + announcedDuration).UnixMilliseconds();
}

void EndMaintenance(GameServer& server)
{
    StatusOf(server).ServerStatus = BackendServerStatus::Ok;
    StatusOf(server).MaintenanceEnd = 0;
}

void RequireUpdate(GameServer& server, bool isRequired) { StatusOf(server).RequiresUpdate = isRequired; }

void SendGift(GameServer& server, const std::string& uid, const std::vector<GiftedGoods>& goods)
{
    List<Ref<BackendRewardConfig>> rewards;
    for (const GiftedGoods& good : goods)
    {
        const auto reward = New<BackendRewardConfig>();
        reward->RewardType = good.type;
        reward->Id = good.id;
        reward->Amount = good.amount;
        rewards.Add(reward);
    }
    server.Feature<PlayerRoutes>().SendGift(uid, rewards);
}

void OfferRestore(GameServer& server, const std::string& uid, const Data::PlayerUserData& player, bool isRemote)
{
    const Config::Catalogs& catalogs = *server.Authored<Config::StartupStateConfig>("startup").catalogIndex;
    Kept<Backup>& backup = server.Feature<PlayerRoutes>().BackupOf(uid);
    backup->Uid = isRemote ? "another device" : uid;
    backup->State = Logic::ToUserState(player, *catalogs.CurrenciesCatalog);
    for (const auto [id, currency] : backup->State->CurrencyValues)
        currency->CumulativeCredit = INT64_MAX; // Only the server's own comparison reads these.
    backup.Save();
}

TimeSpan UntilNextDay() { return Until(Today().AddDays(1)); }

TimeSpan UntilNextWeek() { return Until(Logic::GetNextWeekday(Today().AddDays(1), DayOfWeek::Monday)); }

TimeSpan UntilNextSeason() { return Until(Today().AddDays(1 - Today().Day()).AddMonths(1)); }
}
