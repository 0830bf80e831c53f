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

bool MemberHasEditGuildPermissions(SocialContext& social); // whether the player may edit the guild

// Returns the general first, then the soldiers, then all others. Each group is sorted by crowns of the season, highest
// first.
std::vector<Ref<Networking::GuildMemberData>> GetMembersInOrder(
    const Networking::GuildInfoFull& guild, const Config::GuildRolesCatalog& roles);

// The page of the player's own guild. After the player has left or was kicked, the page still shows the last data of
// this guild.
class GuildLobbyStateModel
{
public:
    GuildLobbyStateModel(
        const Config::GuildLobbyStateConfig& config, const UserContext& user, const ApplicationContext& application);

    bool TryCacheGuildInfo(); // call other functions only after this has returned true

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
    // Returns the role whose texts the popup shows. If the player is the general and the last member, returns the
    // general's role, because its texts say that the guild will end. Otherwise, returns the soldier's role.
    const Config::GuildRoleCatalogEntry& GetRoleOfTexts() const;

private:
    GuildsHandler& guilds;
    const Config::GuildRolesCatalog& roles;
};

}
