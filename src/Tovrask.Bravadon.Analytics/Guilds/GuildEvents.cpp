#include "Tovrask.Bravadon.Analytics/Guilds/GuildEvents.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildCatalogs.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Analytics
{

Ref<Networking::GuildInfoFull> GetPlayersGuild(const Controllers::Context& context)
{
    return context.Application.Social ? context.Application.Social->Guilds.GetGuild() : nullptr;
}

std::string GetGuildTypeText(Networking::GuildApplicationType type)
{
    switch (type)
    {
    case Networking::GuildApplicationType::FreeToJoin:
        return "open";
    case Networking::GuildApplicationType::RequiresApproval:
        return "request-only";
    case Networking::GuildApplicationType::InviteOnly:
        return "closed";
    }
    return ""; // The type comes from a newer version of the server.
}

Ref<Schema::GuildInfoEventSchema> DescribeGuild(const Networking::GuildInfoBase* guild)
{
    const auto data = New<Schema::GuildInfoEventSchema>();
    if (!guild)
        return data; // The event then contains an empty description.

    data->Name = guild->Name;
    data->Id = guild->GuildId;
    data->Type = GetGuildTypeText(guild->ApplicationType);
    return data;
}

Ref<Schema::GuildInfoEventSchema> DescribeGuild(const Ref<Networking::GuildInfoFull>& guild)
{
    return DescribeGuild(guild ? guild->BaseInfo.Get() : nullptr);
}

void AddGuildRequestEvent(const Controllers::Context& context, const char* eventId, const char* requestType,
    const Ref<Schema::GuildInfoEventSchema>& guild, const Ref<Schema::PlayerInfoEventSchema>& player)
{
    Schema::GuildInfoSchema data;
    data.GuildInfo = guild;
    data.PlayerInfo = player;

    const Data::PlayerUserData& currentPlayer = *context.User.CurrentPlayer();
    Post("guild-info", eventId,
        {.p1 = requestType,
            .p4 = Logic::GetPrestigePoints(currentPlayer, context.Application.Catalogs),
            .p5 = NoneIfEmpty(currentPlayer.League->ActiveLeagueId),
            .data = data});
}

void AddGuildAdminActionEvent(
    const Controllers::Context& context, const char* requestType, const Ref<Schema::PlayerInfoEventSchema>& player)
{
    Logic::SocialContext* const social = context.Application.Social;
    const auto member = social ? social->Guilds.GetPlayerGuildMemberData() : nullptr;
    if (!member || member->RoleId != Need(context.Application.Catalogs.GuildRolesCatalog->generalCatalogEntry).id)
        return;

    AddGuildRequestEvent(context, "admin-action", requestType, DescribeGuild(GetPlayersGuild(context)), player);
}

Ref<Schema::PlayerInfoEventSchema> DescribeGuildPlayer(const Networking::SocialUserData& user)
{
    const auto player = New<Schema::PlayerInfoEventSchema>();
    player->Name = user.Name();
    player->Pp = user.ProfileData->PrestigePoints;
    return player;
}

void AddGuildsUnlockedEvent(const Controllers::Context& context)
{
    // The backend expects this number, even if the configuration contains another number.
    constexpr int pointsToUnlock = 800;
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    Schema::GuildUnlockInfo data;
    data.TournamentNumber = player.NumberOfTournamentsPlayed();
    data.LeagueId = player.League->ActiveLeagueId;
    Post("guild-info", "unlock",
        {.p3 = pointsToUnlock, .p4 = Logic::GetPrestigePoints(player, context.Application.Catalogs), .data = data});
}

}
