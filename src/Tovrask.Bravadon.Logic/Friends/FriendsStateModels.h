#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Social/FriendViewData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class SocialContext;
class SocialFriendsProvider;
class UserContext;

Data::SocialUserAnalyticsData GetAnalyticsData(const Networking::SocialUserData& user);

// The model of the friends screen, without the list itself. It also finds the new players who used the player's
// invitation link and must be welcomed.
class FriendListStateModel : public TaskOwner
{
public:
    FriendListStateModel(SocialContext& social, const UserContext& user);

    // True once the new players have been fetched. Players who join later are welcomed when the screen is opened again.
    bool ProfilesLoaded = false;

    bool HasPendingReferrals() const;
    Task<ApiCallResult<>> GetSocialProfileData(); // Fetches the new players.
    int PendingUsers() const { return static_cast<int>(referredUsers.size()); }
    Ref<Networking::SocialUserData> GetNextPendingUser() const { return At(referredUsers, 0); }
    void MarkUserProcessed(const std::string& socialId);

    void ClearFriendsNotifications();
    // Ends a challenge that the player has sent. Call this when no screen waits for the other player's answer.
    void ClearStaleRequests();

private:
    SocialContext& social;
    const UserContext& user;
    std::vector<Ref<Networking::SocialUserData>> referredUsers;
};

enum class RemoveFriendMode
{
    Remove,
    Deny, // declines a friend request
};

// The friend that the player is about to remove, or the sender of a request that the player is about to decline.
struct RemoveFriendData
{
    RemoveFriendMode Mode;
    Data::SocialUserAnalyticsData User;
    std::string UserNameWithFlag;
    int TournamentPlayedCount = 0;
    int TournamentWinCount = 0;
    std::optional<DateTime> FriendshipCreatedTime{};
};

class RemoveFriendPopupStateModel
{
public:
    RemoveFriendPopupStateModel(RemoveFriendData other, SocialFriendsProvider& friends);

    const RemoveFriendData Other;

    // Both events are raised before the request is sent to the server. Their value is true if the other player is also
    // blocked.
    Event<bool> OnFriendRemoved;
    Event<bool> OnRequestDeclined;

    std::string GetTitleText() const;
    std::string GetDescriptionText() const;
    std::string GetButtonText() const;
    std::string GetBlockDescriptionText() const;
    int GetNumberOfFriendsAfterRemove() const;

    void ToggleBlockUser(bool shouldBlock) { shouldBlockUser = shouldBlock; }
    void ConfirmModeAction();

private:
    bool IsRemoving() const { return Other.Mode == RemoveFriendMode::Remove; }

    SocialFriendsProvider& friends;
    bool shouldBlockUser = false;
};

// Finds players who might become friends, and pays the rewards for new players who used the player's invitation link.
class AddFriendStateModel
{
public:
    using Users = List<Ref<Networking::SocialUserData>>;

    AddFriendStateModel(const UserContext& user, const ApplicationContext& application);

    Event<Data::SocialUserAnalyticsData> OnFriendRequestSent;
    Event<Data::CurrencyData> OnRewardClaimed;

    Task<ApiCallResult<Users>> GetResults(const std::string& text);
    Task<ApiCallResult<Users>> FetchPreviousOpponentProfiles();
    Users FilterInvalidUsers(const Users& users) const;

    bool IsFriendOrAsked(const std::string& socialId) const;
    bool TryAddPlayerAsFriend(const Networking::SocialUserData& other); // false if the friend list is full

    bool CanReferFriends() const;
    bool RequestNativeShareLinkPopup();

    // Only the number of claimed rewards is saved, so they must be claimed in order.
    std::vector<Data::FriendReferralCellData> GetFriendReferralCells(
        const Config::CurrencyCatalogEntry& currency) const;
    void ClaimReward(const Data::CurrencyData& reward);

private:
    const UserContext& user;
    const ApplicationContext& application;
    SocialContext& social;
    List<std::string> asked; // players to whom a request was just sent; the server's lists may not contain them yet
};

class BlockedUsersStateModel
{
public:
    explicit BlockedUsersStateModel(SocialFriendsProvider& friends) : friends(friends) {}

    Event<std::string> OnUserUnblocked; // raised before the user is removed from the list

    bool GetBlockedUsers(); // false if the list is not loaded yet
    const std::vector<Ref<Networking::SocialUserData>>& BlockedUsers() const { return blockedUsers; }
    Ref<Networking::SocialUserData> GetBlockedUserBySocialId(const std::string& socialId) const; // null if not blocked
    void UnblockUser(const std::string& socialId);

private:
    SocialFriendsProvider& friends;
    std::vector<Ref<Networking::SocialUserData>> blockedUsers;
};

}
