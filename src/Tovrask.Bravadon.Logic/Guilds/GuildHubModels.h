#pragma once

#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Config
{
struct NoGuildHubStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class SocialContext;

// The hub of a player who is in a guild.
class GuildHubStateModel
{
public:
    GuildHubStateModel(const UserContext& user, const ApplicationContext& application, SocialContext& social)
        : user(user), application(application), social(social)
    {
    }

    bool IsPlayerInTournament() const;
    bool IsInGuildTournament() const;
    bool GuildLeaderHasPendingInvites() const; // true if the player leads the guild and has not seen all join requests
    bool HasNewGuildChatMessages() const;

private:
    const UserContext& user;
    const ApplicationContext& application;
    SocialContext& social;
};

// The texts of the guild's panel.
struct GuildInfoPanelModel
{
    std::string Name;
    std::string MembersOnline;
    std::string Position; // not shown by the panel

    static GuildInfoPanelModel GetUiViewData(const Networking::GuildInfoFull& guild);
};

// The hub of a player who is in no guild.
class NoGuildHubStateModel
{
public:
    explicit NoGuildHubStateModel(const GuildsHandler& guilds) : guilds(guilds) {}

    Data::NoGuildHubData GetViewStateData() const;
    bool HasMultiplePendingInvites() const;
    std::string GetPendingInviteText(const Config::NoGuildHubStateConfig& config) const;

private:
    const GuildsHandler& guilds;
};

// The players who ask to join the player's guild.
class GuildJoinRequestsPopupStateModel
{
public:
    explicit GuildJoinRequestsPopupStateModel(GuildsHandler& guilds) : guilds(guilds) {}

    GuildsHandler::Users JoinRequests; // the requests that are shown

    void UpdateJoinRequests() { JoinRequests = guilds.GetCachedJoinRequests(); }
    Task<ApiCallResult<>> AcceptJoinRequest(std::string socialId)
    {
        return guilds.AcceptJoinRequest(std::move(socialId));
    }
    Task<ApiCallResult<>> RejectJoinRequest(std::string socialId)
    {
        return guilds.RejectJoinRequests({std::move(socialId)});
    }
    Task<ApiCallResult<>> RejectAllJoinRequests();

private:
    GuildsHandler& guilds;
};

}
