#include "LocalServer/Configuration/ConfigurationRoutes.h"

#include "Base/Hash.h"
#include "Base/RecordValues.h"
#include "LocalServer/RankedMode/RankedSeason.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendJson.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/TokenShop/TokenShopBackendConfig.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon::BackendConfigs;

namespace
{

const std::string ItemPath = "/items/";

constexpr const char* RemoteConfiguration = R"({
    "ext": {"cUL": 10, "rCE": true, "pUC": {"mSWD": 1800}},
    "activeEventGroups": [
        "adjust-info", "app-features", "army-size", "artifact-info", "avatar", "battlepass", "cancel-event",
        "cancel-tournament-info", "cdn-config", "champion", "champion-info", "champion-screen", "chat-info",
        "chest-info", "collection-info", "country", "detailed-battle-stats-info", "dialog", "event-info",
        "event-round", "event-tournament", "external-link", "filter-info", "flag-profile", "formation-info",
        "friendly-round", "friendly-round-info", "friendly-tournament", "friendly-tournament-info", "game-features",
        "game-info", "game-mode", "gc", "guild-create-info", "guild-enter-search-screen", "guild-info", "guild-round",
        "guild-search", "guild-search-advanced", "guild-season-end", "guild-tournament", "guild-weekly", "hero-info",
        "hero-screen", "leaderboard-rank", "league", "league-info", "leagues-screen", "load-more-button",
        "matchmaking", "name", "navigation-info", "news", "news-metadata", "opponent-info", "performance", "popup",
        "power-level-info", "profile-info", "rate-this-app", "redeem-code", "redeem-code-button", "round",
        "round-info", "screen", "screen-battlepass", "screen-blocked-users", "screen-events",
        "screen-friendly-tournament", "screen-friends", "screen-guild-chat", "screen-guild-info",
        "screen-guild-leaderboard", "screen-guild-weekly", "screen-guilds", "screen-iap", "screen-locked-guilds",
        "screen-news", "screen-no-guilds", "screen-opponent-profile", "screen-profile", "screen-quests",
        "screen-special-offers", "season-end", "season-start", "settings", "shop", "shop-item", "skip-button",
        "social-info", "social-requests-settings", "special-offer", "speed-battle", "synergies-info",
        "token-shop-item", "tournament", "track-info", "tutorial-info", "user-info", "user-state", "visit"
    ]
})";

void UpdateRankedSeason(RankedSeasonBackendConfig& season)
{
    const RankedSeason current = RankedSeason::Current();
    season.SeasonId = current.Id();
    season.StartDateAsLong = current.Start().UnixMilliseconds();
    season.EndDateAsLong = current.End().UnixMilliseconds();
}

// Dungeons and the token shop change every Monday.
void UpdateWeek(DungeonCycleConfig& dungeon, TokenShopBackendConfig& shop)
{
    const DateTime today = DateTime::UtcNow().Date();
    // The first Monday since six days ago is the Monday of this week.
    const DateTime monday = Tovrask::Bravadon::Logic::GetNextWeekday(today.AddDays(-6), DayOfWeek::Monday);
    const std::string id = "week-" + monday.ToText("yyyy-MM-dd");
    dungeon.DungeonCycleUid = id;
    dungeon.StartDate = monday;
    dungeon.EndDate = monday.AddDays(7);
    shop.Id = id;
    shop.StartDate = monday;
    shop.EndDate = monday.AddDays(7);
}

}

ConfigurationRoutes::ConfigurationRoutes(GameServer& server)
    : configuration(Clone(&server.Authored<BackendInitializationConfig>("server/Configuration"))),
      remoteConfiguration(RemoteConfiguration),
      server(server)
{
    PublishTables(server.Authored<CdnItemConfigs>("server/Tables"));

    server.routes.Get("/configuration",
        [this](const Request& request)
        {
            // The device requests the configuration every minute, so an unchanged one is not sent again.
            const bool isKnown = request.Query("known") == Crc32(remoteConfiguration);
            return Answer{isKnown ? "" : remoteConfiguration};
        });
    server.routes.Get(GamePath + "v3/config", std::bind_front(&ConfigurationRoutes::Configuration, this));
    server.routes.Get(ItemPath + "{type}", std::bind_front(&ConfigurationRoutes::Item, this), NoSignature);
}

// Offers each table that is not null under its own name, such as "BRAVADON_QUESTS".
void ConfigurationRoutes::PublishTables(const CdnItemConfigs& tables)
{
    Details::ForEachMember(tables.GetRecordTable(),
        [&](const RecordMember& member)
        {
            const void* table = Details::PlaceOf(member, &tables);
            if (!Details::IsNull(*member.type, table))
                PublishItem(std::string(member.key), Details::WriteJson(*member.type, table, BackendJson));
        });
}

void ConfigurationRoutes::PublishItem(const std::string& type, std::string json) { items[type] = std::move(json); }

Answer ConfigurationRoutes::Configuration(const Request& request)
{
    UpdateRankedSeason(*configuration->RankedSeasonConfiguration);
    UpdateWeek(*configuration->ConfigTk->DungeonCycleConfiguration, *configuration->ConfigTk->TokenShopBackendConfig);
    OnAsked.Raise(request.uid); // Other features now update their part of the configuration.

    configuration->ServerTime = DateTime::UtcNow();
    // 0 means that the game keeps the time of its device.
    configuration->ServerTimeAsLong = server.tellsTime ? configuration->ServerTime->UnixMilliseconds() : 0;
    configuration->CdnItemConfigurations.Clear();
    for (const auto& [type, json] : items)
    {
        const auto item = New<CdnItemGridBackendConfig>();
        item->Type = type;
        item->Url = server.address + ItemPath + type;
        item->Hash = Sha256(json);
        item->Size = static_cast<int>(json.size());
        configuration->CdnItemConfigurations.Add(item);
    }
    return Answer::Json(*configuration);
}

Answer ConfigurationRoutes::Item(const Request& request) const
{
    const auto item = items.find(request.Parameter("type"));
    return item == items.end() ? Answer{.status = 404} : Answer{item->second};
}

}
