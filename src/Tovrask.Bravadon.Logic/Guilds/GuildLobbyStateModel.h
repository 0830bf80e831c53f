#pragma once

#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildHubModels.h"

namespace Tovrask::Bravadon::Config
{
struct GuildLobbyStateConfig;
struct GuildRoleCatalogEntry;
struct GuildRolesCatalog;
}

namespace Tovrask::Bravadon::Logic
{

bool MemberHasEditGuildPermissions(SocialContext& social); // the player

// The general, the soldiers, then all others; within each the most crowns of the season first.
std::vector<Ref<Networking::GuildMemberData>> GetMembersInOrder(
    const Networking::GuildInfoFull& guild, const Config::GuildRolesCatalog& roles);

// The page of the player's own guild. It goes on showing a guild that the player has just lost.
class GuildLobbyStateModel
{
public:
    GuildLobbyStateModel(
        const Config::GuildLobbyStateConfig& config, const UserContext& user, const ApplicationContext& application);

    bool TryCacheGuildInfo(); // The rest needs that it has succeeded once.

    const Networking::GuildInfoFull& GetFullGuildInfo() const { return Need(guild); }
    Data::GuildLobbyViewData GetViewData() const;
    bool ShouldShowJoinRequests() const;
    void CopyGuildIdClipboard() const;

private:
    const Config::GuildLobbyStateConfig& config;
    SocialContext& social;
    const GuildHubStateModel hub;
    Ref<Networking::GuildInfoFull> guild;
    Ref<Networking::GuildMemberData> member;
};

class GuildLeavePopupModel
{
public:
    GuildLeavePopupModel(GuildsHandler& guilds, const Config::GuildRolesCatalog& roles) : guilds(guilds), roles(roles)
    {
    }

    Task<ApiCallResult<>> LeaveGuild() { return guilds.LeaveGuildAsync(); }
    bool IsPlayerGeneral() const;
    bool IsPlayerLastGuildMember() const;
    const Config::GuildRoleCatalogEntry& GetRoleOfTexts() const; // The general's tell that the guild ends.

private:
    GuildsHandler& guilds;
    const Config::GuildRolesCatalog& roles;
};

}
