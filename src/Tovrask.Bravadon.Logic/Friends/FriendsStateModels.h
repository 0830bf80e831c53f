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

// What the list of friends does besides listing, such as welcoming those who came by the player's link.
class FriendListStateModel : public TaskOwner
{
public:
    FriendListStateModel(SocialContext& social, const UserContext& user);

    bool ProfilesLoaded = false; // Who comes after that is welcomed at the next visit.

    bool HasPendingReferrals() const;
    Task<ApiCallResult<>> GetSocialProfileData();
    int PendingUsers() const { return static_cast<int>(referredUsers.size()); }
    Ref<Networking::SocialUserData> GetNextPendingUser() const { return At(referredUsers, 0); }
    void MarkUserProcessed(const std::string& socialId);

    void ClearFriendsNotifications();
    void ClearStaleRequests(); // a challenge of the player's that no screen waits for

private:
    SocialContext& social;
    const UserContext& user;
    std::vector<Ref<Networking::SocialUserData>> referredUsers;
};

enum class RemoveFriendMode
{
    Remove,
    Deny, // a request
};

// Whom the player is about to remove or turn down.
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

    // Before it is done, with whether the user is blocked as well.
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

// Players who might become friends, and the rewards for those whom the player has brought to the game.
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
    bool TryAddPlayerAsFriend(const Networking::SocialUserData& other); // False: the list of friends is full.

    bool CanReferFriends() const;
    bool RequestNativeShareLinkPopup();

    // Only their number is saved, so the rewards are claimed in their order.
    std::vector<Data::FriendReferralCellData> GetFriendReferralCells(
        const Config::CurrencyCatalogEntry& currency) const;
    void ClaimReward(const Data::CurrencyData& reward);

private:
    const UserContext& user;
    const ApplicationContext& application;
    SocialContext& social;
    List<std::string> asked; // from this screen; the server's lists follow later
};

class BlockedUsersStateModel
{
public:
    explicit BlockedUsersStateModel(SocialFriendsProvider& friends) : friends(friends) {}

    Event<std::string> OnUserUnblocked; // while they are still listed

    bool GetBlockedUsers(); // False: they are not known.
    const std::vector<Ref<Networking::SocialUserData>>& BlockedUsers() const { return blockedUsers; }
    Ref<Networking::SocialUserData> GetBlockedUserBySocialId(const std::string& socialId) const; // Null for none.
    void UnblockUser(const std::string& socialId);

private:
    SocialFriendsProvider& friends;
    std::vector<Ref<Networking::SocialUserData>> blockedUsers;
};

}
