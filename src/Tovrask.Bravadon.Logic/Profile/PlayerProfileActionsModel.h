#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"

namespace Tovrask::Bravadon::Logic
{

class GuildPermissionsHandler;
struct PlayerProfileData;

enum class PlayerProfileHeaderMode
{
    AwaitingFriendRequest, // The shown player has asked.
    Friend,
    Nothing,
    FriendRequestSent,
};

// What the player can do on another one's profile: as a friend, and as an officer of a guild.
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
    void SendFriendRequest(); // These three need the connection.
    void AcceptFriendRequest();
    void CancelFriendRequest();
    RemoveFriendData GetRemoveFriendData(std::string nameWithFlag) const; // for the friend, or for the request
    void HandleFriendRemoved() { ChangeMode(PlayerProfileHeaderMode::Nothing); }

    bool DoesUserHaveGuildsUnlocked() const; // by progress
    bool HasGuild() const;                   // any
    bool IsUserAlreadyInvited() const;
    bool ShouldShowInviteButton() const;
    bool ShouldShowKickButton() const;
    bool ShouldShowJoinRequestManagement() const;
    bool IsSocialUserGuildMember() const; // of the player's own guild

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
