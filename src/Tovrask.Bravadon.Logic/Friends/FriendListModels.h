#pragma once

#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Profile/CountryFlagHelper.h"

namespace Tovrask::Bravadon::Logic
{

// The data of the friend list.
class FriendListScrollerModel
{
public:
    explicit FriendListScrollerModel(SocialFriendsProvider& friends) : friends(friends) {}

    Event<>& OnFriendsListUpdated() { return friends.OnFriendsListUpdate; }

    const SocialFriendsProvider::Entries& GetFriendsList() const { return friends.GetFriendsList(); }
    int GetNumberOfSlots() const { return friends.GetNumberOfSlots(); }
    std::string GetOnlineStatusText() const;
    static std::string GetOfflineStatusText();
    static std::string GetEmptyCellText(int emptyCellNumber);

private:
    SocialFriendsProvider& friends;
};

// The requests that the player has received and sent.
class FriendRequestsScrollerModel
{
public:
    FriendRequestsScrollerModel(
        SocialFriendsProvider& friends, const SocialUserDataProvider& socialUser, CountryFlagHelper flags)
        : friends(friends), socialUser(socialUser), flags(std::move(flags))
    {
    }

    Event<Data::SocialUserAnalyticsData> OnFriendRequestAccepted;
    Event<Data::SocialUserAnalyticsData> OnFriendRequestCanceled;
    Event<Ref<Networking::SocialUserData>>& OnNewIncomingRequest() { return friends.OnNewIncomingRequest; }

    SocialFriendsProvider::Users GetIncomingRequests() const { return friends.GetIncomingRequests(); }
    SocialFriendsProvider::Users GetOutgoingRequests() const { return friends.GetOutgoingRequests(); }
    bool AreSlotsFull() const { return friends.AreSlotsFull(); }
    bool AreFriendRequestsEnabled() const;
    std::string GetNameWithFlag(std::string_view name, std::string_view countryCode) const
    {
        return flags.TryGetNicknameWithFlag(name, countryCode);
    }

    static std::string GetIncomingRequestsTittleText();
    static std::string GetOutgoingRequestsTittleText();
    static std::string GetNoIncomingRequestText();
    static std::string GetNoOutgoingRequestText();
    static std::string GetDisabledRequestsMainText();

    void AcceptIncomingRequest(Data::SocialUserAnalyticsData other);
    void CancelRequest(Data::SocialUserAnalyticsData other);

private:
    SocialFriendsProvider& friends;
    const SocialUserDataProvider& socialUser;
    const CountryFlagHelper flags;
};

}
