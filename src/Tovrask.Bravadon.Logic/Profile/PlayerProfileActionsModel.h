#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"

namespace Tovrask::Bravadon::Logic
{

class GuildPermissionsHandler;
struct PlayerProfileData;

enum class PlayerProfileHeaderMode
{
    AwaitingFriendRequest, // The shown player has sent a friend request.
    Friend,
    Nothing,
    FriendRequestSent,
};

// What the player can do on another player's profile, as a friend and as an officer of a guild.
class PlayerProfileActionsModel
{
public:
    PlayerProfileActionsModel(
        const UserContext& user, const ApplicationContext& application, const PlayerProfileData& profile);

    Event<> OnRequestPresentFriendsListFullMessage;
    Event<> OnRequestHeaderRefresh;
    Event<> OnFriendRequestSent;
    Event<> OnFriendRequestAccepted;
    Event<> OnFriendRequestCancelled;

    PlayerProfileHeaderMode Mode() const { return mode; }
    void SendFriendRequest(); // This function and the next two need a connection.
    void AcceptFriendRequest();
    void CancelFriendRequest();
    // the data of the popup that removes a friend or denies a request
    RemoveFriendData GetRemoveFriendData(std::string nameWithFlag) const;
    void HandleFriendRemoved() { ChangeMode(PlayerProfileHeaderMode::Nothing); }

    bool DoesUserHaveGuildsUnlocked() const; // true if the shown player has enough prestige points for guilds
    bool HasGuild() const;                   // true if the shown player is in any guild
    bool IsUserAlreadyInvited() const;
    bool ShouldShowInviteButton() const;
    bool ShouldShowKickButton() const;
    bool ShouldShowJoinRequestManagement() const;
    bool IsSocialUserGuildMember() const; // true if the shown player is in the current player's guild

private:
    PlayerProfileHeaderMode GetStartingMode() const;
    void ChangeMode(PlayerProfileHeaderMode next);
    bool May(bool (GuildPermissionsHandler::*hasPermission)(const std::string&) const) const;

    const UserContext& user;
    const ApplicationContext& application;
    SocialContext& social;
    const PlayerProfileData& profile;
    PlayerProfileHeaderMode mode = GetStartingMode();
};

}
