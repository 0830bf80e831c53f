#include "LocalServer/AuthoredConfiguration.h"

#include "Base/RecordValues.h"
#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;

namespace
{

constexpr int FirstYear = 2024; // Its January was the first season.

// A ranked season lasts a month. Dungeons and the shop for their tokens change every Monday.
void UpdateSeasons(BackendInitializationConfig& configuration)
{
    const DateTime today = DateTime::UtcNow().Date();
    const DateTime monthStart = today.AddDays(1 - today.Day());
    RankedSeasonBackendConfig& season = *configuration.RankedSeasonConfiguration;
    season.SeasonId = "Season" + std::to_string((today.Year() - FirstYear) * 12 + today.Month());
    season.StartDateAsLong = monthStart.UnixMilliseconds();
    season.EndDateAsLong = monthStart.AddMonths(1).UnixMilliseconds();

    const int daysSinceMonday = (static_cast<int>(today.DayOfWeek()) + 6) % 7;
    const DateTime monday = today.AddDays(-daysSinceMonday);
    DungeonCycleConfig& dungeon = *configuration.ConfigTk->DungeonCycleConfiguration;
    TokenShopBackendConfig& shop = *configuration.ConfigTk->TokenShopBackendConfig;
    dungeon.DungeonCycleUid = shop.Id = "week-" + monday.ToText("yyyy-MM-dd");
    dungeon.StartDate = shop.StartDate = monday;
    dungeon.EndDate = shop.EndDate = monday.AddDays(7);
}

}

void OfferAuthoredConfiguration(
    GameServer& server, const CdnItemConfigs& tables, const BackendInitializationConfig& configuration)
{
    Details::ForEachMember(tables.GetRecordTable(),
        [&](const RecordMember& member)
        {
            const void* table = Details::PlaceOf(member, &tables);
            if (!Details::IsNull(*member.type, table))
                server.PublishItem(std::string(member.key), Details::WriteJson(*member.type, table, BackendJson));
        });

    CopyMembers(configuration, *server.configuration);
    server.beforeConfiguration = [&offered = *server.configuration] { UpdateSeasons(offered); };
}

}
