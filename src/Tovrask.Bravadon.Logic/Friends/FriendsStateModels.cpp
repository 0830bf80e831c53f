/*
 * Backs the screens for listing, removing, adding and unblocking friends by turning data from the
 * social services into answers, and user choices into requests. The models keep only short-lived
 * state of their own: referred players still to be welcomed, players just asked, and a copy of the
 * blocked users. Lasting state, such as processed referrals and claimed rewards, is written to the
 * current player's data. Removing, declining and unblocking raise their event before the request
 * goes out, so listeners still see the old lists.
 */
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Social/SocialConfig.h"
#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialProfileProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/TraceMetadata.h"

namespace Tovrask::Bravadon::Logic
{

using Localization::Localizer;
using Networking::SocialUserData;

namespace
{

// The id is copied into the predicate, so it stays valid when the caller's string belongs to a
// user that is being erased. Users are dereferenced without a check, so the searched lists must
// hold no null entries.
auto HasId(const std::string& socialId)
{
    return [socialId](const Ref<SocialUserData>& user) { return user->SocialId == socialId; };
}

// The result can be null, which CanReferFriends tests. GetFriendReferralCells relies on the config
// being present.
const Ref<BackendConfigs::FriendReferralsConfig>& GetReferrals(const ApplicationContext& application)
{
    return application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SocialConfig)->FriendReferralsConfig;
}

}

Data::SocialUserAnalyticsData GetAnalyticsData(const SocialUserData& user)
{
    return {user.SocialId, user.Name(), user.CountryCode(), user.Trophies()};
}

// ---- The list of friends ----

FriendListStateModel::FriendListStateModel(SocialContext& social, const UserContext& user) : social(social), user(user)
{
    // Creating the model counts as seeing the feature. The context is const, but the player data
    // it leads to can still be changed.
    user.CurrentPlayer()->Social->SocialNotifications->HasSeenSocialFeatureNotification = true;
}

bool FriendListStateModel::HasPendingReferrals() const
{
    // After an answered fetch this is false even if ids are still pending; from then on
    // PendingUsers tells how many players are left to welcome.
    return !ProfilesLoaded && !social.Invites.GetAllPendingAcceptedInviteUserIds().empty();
}

// Fetches the new players who must be welcomed.
Task<ApiCallResult<>> FriendListStateModel::GetSocialProfileData()
{
    const auto result =
        co_await social.Profile.GetMultipleSocialUserData(social.Invites.GetAllPendingAcceptedInviteUserIds());
    // Without an answer the flag is false, so HasPendingReferrals keeps reporting the pending ids
    // and the fetch can be tried again.
    ProfilesLoaded = result.DidServerRespond();
    // The list is not cleared first, so the duplicate check also covers players kept from an
    // earlier fetch.
    for (const Ref<SocialUserData>& referred : result.Response)
    {
        // Each player is welcomed only once, even if the server's answer contains the player twice.
        if (referred && std::ranges::none_of(referredUsers, HasId(referred->SocialId)))
            referredUsers.push_back(referred);
    }
    // The caller learns only the outcome; the profiles themselves are read through
    // GetNextPendingUser.
    co_return result.WithoutData();
}

// Works with GetNextPendingUser as a queue: that method returns the first player, and removing the
// player here moves the next one to the front.
void FriendListStateModel::MarkUserProcessed(const std::string& socialId)
{
    // The saved ids and the local list are both updated before the event, so its listeners see
    // this player as handled.
    user.CurrentPlayer()->Social->ProcessedFriendReferralIds.Add(socialId);
    std::erase_if(referredUsers, HasId(socialId));
    social.Invites.OnPendingInvitationsListUpdate.Raise(); // updates the notification about new players
}

void FriendListStateModel::ClearFriendsNotifications() { social.SocialNotificationsHandler.ResetFriendsNotification(); }

// Ends a challenge that the player has sent. Called when no screen waits for the other player's answer.
void FriendListStateModel::ClearStaleRequests()
{
    // There may be no pending challenge. One started by another player is left alone, because this
    // player may still have to answer it.
    const auto& challenge = social.Challenges.GetPendingChallengeRequest();
    if (challenge && challenge->InitiatorSocialId == social.SocialUser.GetUserSocialId())
        social.Challenges.EndPendingChallenge();
}

// ---- Removing and denying ----

RemoveFriendPopupStateModel::RemoveFriendPopupStateModel(RemoveFriendData other, SocialFriendsProvider& friends)
    : Other(std::move(other)), friends(friends)
{
    // `other` has already been moved from, so the check must read the member. ConfirmModeAction
    // later sends this id to the server, and neither action can work without it.
    if (IsBlank(Other.User.SocialId))
        throw ArgumentException(Format("When opening this popup with {0} mode you should always have Social Id",
                                    IsRemoving() ? "Remove" : "Deny"),
            "SocialId");
}

std::string RemoveFriendPopupStateModel::GetTitleText() const
{
    return Localizer::Instance().GetText(IsRemoving() ? "remove.friend_remove.title" : "remove.friend_deny.title");
}

std::string RemoveFriendPopupStateModel::GetDescriptionText() const
{
    return Localizer::Instance().GetText(
        IsRemoving() ? "remove.friend_remove.description" : "remove.friend_deny.description", Other.UserNameWithFlag);
}

std::string RemoveFriendPopupStateModel::GetButtonText() const
{
    return Localizer::Instance().GetText(IsRemoving() ? "remove.friend_remove" : "player_profile.decline");
}

std::string RemoveFriendPopupStateModel::GetBlockDescriptionText() const
{
    return Localizer::Instance().GetText("remove.friend_block.description", Other.UserNameWithFlag);
}

// With 12 friends this gives 11, but only until RemoveFriend has run, because that call shortens
// the list immediately. The number has no meaning in Deny mode.
int RemoveFriendPopupStateModel::GetNumberOfFriendsAfterRemove() const
{
    return static_cast<int>(friends.GetFriendsList().size()) - 1;
}

void RemoveFriendPopupStateModel::ConfirmModeAction()
{
    if (IsRemoving())
    {
        // Raised first, because GetNumberOfFriendsAfterRemove is only correct while the friend is still in the list.
        OnFriendRemoved.Raise(shouldBlockUser);
        friends.RemoveFriend(Other.User.SocialId, shouldBlockUser);
    }
    else
    {
        // Raised while the sender is still among the incoming requests, since RefuseRequest erases
        // the entry.
        OnRequestDeclined.Raise(shouldBlockUser);
        friends.RefuseRequest(Other.User.SocialId, shouldBlockUser);
    }
}

// ---- Adding ----

AddFriendStateModel::AddFriendStateModel(const UserContext& user, const ApplicationContext& application)
    : user(user), application(application), social(Need(application.Social))
{
}

// Returns the users as they were received. FilterInvalidUsers is the step that drops those that
// lack a usable id, avatar or frame.
Task<ApiCallResult<AddFriendStateModel::Users>> AddFriendStateModel::GetResults(const std::string& text)
{
    return social.Friends.SearchUsers(text);
}

Task<ApiCallResult<AddFriendStateModel::Users>> AddFriendStateModel::FetchPreviousOpponentProfiles()
{
    const List<std::string>& opponents = user.CurrentPlayer()->Social->RecentOpponentsSocialIds;
    return social.Profile.GetMultipleSocialUserData({opponents.begin(), opponents.end()});
}

AddFriendStateModel::Users AddFriendStateModel::FilterInvalidUsers(const Users& users) const
{
    using Native::TraceMetadata::ReportNonFatalError;
    Users valid;
    for (const Ref<SocialUserData>& found : users)
    {
        // The order matters: null is ruled out before a field is read, and the id is known to be
        // present before the later reports include it.
        if (!found || found->SocialId.empty())
            ReportNonFatalError("Search result has invalid social id!");
        else if (!application.Catalogs.AvatarsCatalog->GetEntry(found->AvatarId()))
            ReportNonFatalError("Search result has invalid avatar id! " + found->SocialId);
        else if (!application.Catalogs.AvatarFramesCatalog->GetEntry(found->FrameId()))
            ReportNonFatalError("Search result has frame id! " + found->SocialId);
        else
            valid.Add(found);
    }
    return valid;
}

bool AddFriendStateModel::IsFriendOrAsked(const std::string& socialId) const
{
    // Combines the ids asked through this model, the current friends and the last fetched outgoing
    // requests. Nothing is taken out of `asked`, so a player stays marked for the lifetime of the
    // model, even after declining.
    return asked.Contains(socialId) || social.Friends.GetFriendProfile(socialId) ||
           std::ranges::any_of(social.Friends.GetOutgoingRequests(), HasId(socialId));
}

bool AddFriendStateModel::TryAddPlayerAsFriend(const SocialUserData& other)
{
    // Throws if the lists have not been fetched yet, so load them before offering this action.
    if (social.Friends.AreSlotsFull())
    {
        // This request updates the number of invited players, for which the screen offers rewards.
        social.Invites.FetchDataAsync();
        return false;
    }

    asked.Add(other.SocialId); // The server's lists may not contain the new request yet.
    // The request gets no direct answer, so returning true means that it was sent, not that the
    // other player received or accepted it.
    social.Friends.CreateFriendshipRequest(other.SocialId);
    OnFriendRequestSent.Raise(GetAnalyticsData(other));
    return true;
}

bool AddFriendStateModel::CanReferFriends() const
{
    // The null test must come first, because the next operand reads the config.
    return GetReferrals(application) && GetReferrals(application)->Enabled && social.Invites.CanShareInviteLinks();
}

bool AddFriendStateModel::RequestNativeShareLinkPopup() { return social.Invites.ShareInviteLink(); }

// Cells follow the order of the configured amounts. With amounts 10, 20, 30, one claimed reward
// and two accepted invites, cell 0 is claimed, cell 1 is ready (1 == 1 and 1 < 2) and cell 2 is
// neither. After the next claim, cell 2 still waits for a third invite, because 2 < 2 is false.
std::vector<Data::FriendReferralCellData> AddFriendStateModel::GetFriendReferralCells(
    const Config::CurrencyCatalogEntry& currency) const
{
    const int claimed = user.CurrentPlayer()->Social->FriendReferralsClaimed;
    std::vector<Data::FriendReferralCellData> cells;
    for (const int amount : GetReferrals(application)->RewardsAmounts)
    {
        // The size before the push is the position of the current amount.
        const int index = static_cast<int>(cells.size());
        cells.push_back({
            .RewardClaimed = index < claimed,
            .ReadyToClaim = index == claimed && index < social.Invites.GetTotalAcceptedInvites(),
            .CurrencyReward = New<Data::CurrencyData>(&currency, amount),
        });
    }
    return cells;
}

void AddFriendStateModel::ClaimReward(const Data::CurrencyData& reward)
{
    // The counter rises by one whatever reward is passed, so pass the reward of the cell that is
    // marked ReadyToClaim.
    ++user.CurrentPlayer()->Social->FriendReferralsClaimed;
    // The qualifier is needed because this method hides the free function of the same name.
    Logic::ClaimReward(*user.CurrentPlayer(), application.Banker, reward);
    OnRewardClaimed.Raise(reward);
}

// ---- Blocked users ----

bool BlockedUsersStateModel::GetBlockedUsers()
{
    // A copy, so UnblockUser can drop a user at once while the provider's list stays as it was
    // until its next fetch. Before the first fetch the copy is empty.
    blockedUsers = friends.GetBlockedUsers();
    return friends.IsDataLoaded();
}

Ref<SocialUserData> BlockedUsersStateModel::GetBlockedUserBySocialId(const std::string& socialId) const
{
    const auto found = std::ranges::find_if(blockedUsers, HasId(socialId));
    return found != blockedUsers.end() ? *found : nullptr;
}

void BlockedUsersStateModel::UnblockUser(const std::string& socialId)
{
    OnUserUnblocked.Raise(socialId); // Raised first, because the listeners look the user up in `blockedUsers`.
    friends.UnblockUser(socialId);
    // The provider does not edit its own list when unblocking, so the user has to be taken out of
    // the copy here.
    std::erase_if(blockedUsers, HasId(socialId));
}

}
