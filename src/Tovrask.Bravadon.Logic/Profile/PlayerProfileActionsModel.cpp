#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileActionsModel.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPermissionsHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileDataMapper.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace Tovrask::Bravadon::Logic
{

using enum PlayerProfileHeaderMode;

namespace
{

template<class Users>
bool Contains(const Users& users, const std::string& socialId)
{
    return std::ranges::any_of(users, [&](const auto& listed) { return listed->SocialId == socialId; });
}

}

PlayerProfileActionsModel::PlayerProfileActionsModel(
    const UserContext& user, const ApplicationContext& application, const PlayerProfileData& profile)
    : user(user), application(application), social(Need(application.Social)), profile(profile)
{
}

void PlayerProfileActionsModel::SendFriendRequest()
{
    if (social.Friends.AreSlotsFull())
        return OnRequestPresentFriendsListFullMessage.Raise();

    social.Friends.CreateFriendshipRequest(profile.SocialId);
    ChangeMode(FriendRequestSent);
    OnFriendRequestSent.Raise();
}

void PlayerProfileActionsModel::AcceptFriendRequest()
{
    if (social.Friends.AreSlotsFull())
        return OnRequestPresentFriendsListFullMessage.Raise();

    social.Friends.AcceptRequest(profile.SocialId);
    ChangeMode(Friend);
    OnFriendRequestAccepted.Raise();
}

void PlayerProfileActionsModel::CancelFriendRequest()
{
    social.Friends.CancelRequest(profile.SocialId);
    ChangeMode(Nothing);
    OnFriendRequestCancelled.Raise();
}

RemoveFriendData PlayerProfileActionsModel::GetRemoveFriendData(std::string nameWithFlag) const
{
    RemoveFriendData data{
        .Mode = mode == Friend ? RemoveFriendMode::Remove : RemoveFriendMode::Deny,
        .User =
            {
                .SocialId = profile.SocialId,
                .Name = profile.Name,
                .Flag = profile.CountryCode,
                .TrophiesCount = profile.Trophies,
            },
        .UserNameWithFlag = std::move(nameWithFlag),
    };
    if (mode == Friend && social.SocialUser.IsLoaded())
    {
        const auto standings = social.Friends.GetTotalBattleStandings(profile.SocialId);
        data.TournamentWinCount = standings->WinCount;
        data.TournamentPlayedCount = standings->WinCount + standings->DefeatCount;
        data.FriendshipCreatedTime = GetFriendshipCreationDateTime(*social.SocialUser.GetData(), profile.SocialId);
    }
    return data;
}

bool PlayerProfileActionsModel::DoesUserHaveGuildsUnlocked() const
{
    return profile.PrestigePoints >=
           UnlockablesUnlockModel(user, application.Catalogs, application.Configurations)
               .GetPointRequirementByUnlockableId(Need(application.Catalogs.UnlockablesCatalog->guilds).id);
}

bool PlayerProfileActionsModel::HasGuild() const { return profile.GuildInfo && !profile.GuildInfo->GuildId.empty(); }

bool PlayerProfileActionsModel::IsUserAlreadyInvited() const
{
    return social.Guilds.WasUserInvitedByMe(profile.SocialId);
}

bool PlayerProfileActionsModel::ShouldShowInviteButton() const
{
    // The first two conditions are about the current player and their guild, the others about the shown player.
    return May(&GuildPermissionsHandler::HasInvitePermission) &&
           std::ssize(social.Guilds.GetGuild()->Members) < Networking::GuildInfoBase::MaximumMembersCount &&
           DoesUserHaveGuildsUnlocked() && !HasGuild() && !IsSocialUserGuildMember() &&
           !ShouldShowJoinRequestManagement();
}

bool PlayerProfileActionsModel::ShouldShowKickButton() const
{
    return May(&GuildPermissionsHandler::HasKickPermission) && IsSocialUserGuildMember();
}

bool PlayerProfileActionsModel::ShouldShowJoinRequestManagement() const
{
    return May(&GuildPermissionsHandler::HasEditJoinRequestsPermission) &&
           Contains(social.Guilds.GetCachedJoinRequests(), profile.SocialId);
}

PlayerProfileHeaderMode PlayerProfileActionsModel::GetStartingMode() const
{
    if (social.Friends.GetFriendProfile(profile.SocialId))
        return Friend;
    if (Contains(social.Friends.GetOutgoingRequests(), profile.SocialId))
        return FriendRequestSent;

    return Contains(social.Friends.GetIncomingRequests(), profile.SocialId) ? AwaitingFriendRequest : Nothing;
}

void PlayerProfileActionsModel::ChangeMode(PlayerProfileHeaderMode next)
{
    mode = next;
    OnRequestHeaderRefresh.Raise();
}

bool PlayerProfileActionsModel::IsSocialUserGuildMember() const
{
    const auto guild = social.Guilds.GetGuild();
    return guild && guild->TryGetMember(profile.SocialId);
}

bool PlayerProfileActionsModel::May(bool (GuildPermissionsHandler::*hasPermission)(const std::string&) const) const
{
    const auto member = social.Guilds.GetPlayerGuildMemberData();
    return member && (social.GuildPermissions.*hasPermission)(RoleOf(*member));
}

}
