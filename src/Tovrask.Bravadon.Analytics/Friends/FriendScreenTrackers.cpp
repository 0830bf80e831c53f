#include "Tovrask.Bravadon.Analytics/Friends/FriendEvents.h"
#include "Tovrask.Bravadon.Analytics/Screens/ScreenTrackerTable.h"
#include "Tovrask.Bravadon.Controllers/Friends/AddFriendStateController.h"
#include "Tovrask.Bravadon.Controllers/Friends/BlockedUsersStateController.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendListStateController.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendRequestsStateController.h"
#include "Tovrask.Bravadon.Controllers/Friends/RemoveFriendPopupStateController.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

using Data::SocialUserAnalyticsData;
using Networking::SocialUserData;

// The server sends 0 if there is no date.
std::string GetServerDateText(int64_t unixMilliseconds)
{
    return unixMilliseconds ? GetDateText(DateTime::FromUnixMilliseconds(unixMilliseconds)) : "";
}

class FriendListScreenTracker : public ScreenTracker<Controllers::FriendListStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        const Logic::SocialFriendsProvider& friends = Need(Context().Application.Social).Friends;
        Schema::ScreenFriendsEnterEventData data;
        data.FriendList = List<Ref<Schema::FriendDescriptionEventData>>::New();
        for (const Ref<Networking::FriendsListEntryData>& entry : friends.GetFriendsList())
            data.FriendList.Add(DescribeFriend(*entry));
        data.Received = DescribeUsers(friends.GetIncomingRequests());
        data.Requests = DescribeUsers(friends.GetOutgoingRequests());
        PostIfActive("screen-friends", "screen-enter",
            {.p1 = StateController().PreviousStateId,
                .p4 = static_cast<int64_t>(friends.GetFriendsList().size()),
                .data = data});
    }

    Ref<Schema::FriendDescriptionEventData> DescribeFriend(const Networking::FriendsListEntryData& entry) const
    {
        const Logic::SocialContext& social = Need(Context().Application.Social);
        const SocialUserData& user = *entry.User;
        const auto standings = social.Friends.GetTotalBattleStandings(user.SocialId);

        const auto data = New<Schema::FriendDescriptionEventData>();
        CopyUser(user, *data);
        data->Status = entry.Online() ? "online" : "offline";
        data->FriendshipDate = GetFriendshipDateText(social, user.SocialId);
        data->LastBattleDate = GetServerDateText(standings->LastFriendlyTournamentDate);
        data->SocialStats = New<Schema::FriendlyChallengeScoreEventData>();
        data->SocialStats->Wins = standings->WinCount;
        data->SocialStats->Defeats = standings->DefeatCount;
        return data;
    }

    static List<Ref<Schema::PlayerDescriptionEventData>> DescribeUsers(const Logic::SocialFriendsProvider::Users& users)
    {
        auto result = List<Ref<Schema::PlayerDescriptionEventData>>::New();
        for (const Ref<SocialUserData>& user : users)
        {
            const auto player = New<Schema::PlayerDescriptionEventData>();
            CopyUser(*user, *player);
            result.Add(player);
        }
        return result;
    }
};

class FriendRequestsScreenTracker : public ScreenTracker<Controllers::FriendRequestsStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().Model.OnFriendRequestAccepted,
            [](const SocialUserAnalyticsData& user) { AddFriendRequestEvent("accept", user, "quickButton"); });
        Observe(StateController().Model.OnFriendRequestCanceled,
            [](const SocialUserAnalyticsData& user) { AddFriendRequestEvent("cancel", user, "quickButton"); });
    }
};

class AddFriendStateScreenTracker : public ScreenTracker<Controllers::AddFriendStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().Model.OnFriendRequestSent,
            [](const SocialUserAnalyticsData& user) { AddFriendRequestEvent("sent", user, "quickButton"); });
        Observe(UiView().OnInviteFriendButtonClicked(), [] { Post("social-info", "invite-friend"); });
        Observe(StateController().Model.OnRewardClaimed, &AddFriendStateScreenTracker::ClaimReferralRewardEvent);
    }

    void ClaimReferralRewardEvent(const Data::CurrencyData& reward)
    {
        const int balance = Logic::GetCurrencyBalance(Player(), reward.Id());
        Post("gc", "invite-friend-reward", {.p1 = reward.Id(), .p3 = reward.Amount, .p5 = std::to_string(balance)});
    }
};

class RemoveFriendPopupScreenTracker : public ScreenTracker<Controllers::RemoveFriendPopupStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        Observe(StateController().Model.OnRequestDeclined, [this](bool isBlocked)
            { AddFriendRequestEvent(isBlocked ? "decline-block" : "decline", OtherPlayer().User, "popUp"); });
        Observe(StateController().Model.OnFriendRemoved, &RemoveFriendPopupScreenTracker::SendFriendRemovedEvent);
    }

    const Logic::RemoveFriendData& OtherPlayer() const { return StateController().Model.Other; }

    void SendFriendRemovedEvent(bool isBlocked)
    {
        Schema::PlayerUserOpponentRequestEventData data;
        CopyUser(OtherPlayer().User, data);
        data.FriendsTimeStamp = GetDateText(OtherPlayer().FriendshipCreatedTime);
        data.SocialStats = New<Schema::SocialStatsAnalyticsData>();
        data.SocialStats->Tn = OtherPlayer().TournamentPlayedCount;
        data.SocialStats->Wins = OtherPlayer().TournamentWinCount;
        Post("social-info", "remove-friend",
            {.p1 = isBlocked ? "remove-block" : "remove",
                .p4 = StateController().Model.GetNumberOfFriendsAfterRemove(),
                .p5 = OtherPlayer().User.SocialId,
                .data = data});
    }
};

class BlockedUsersScreenTracker : public ScreenTracker<Controllers::BlockedUsersStateController>
{
    using ScreenTracker::ScreenTracker;

    void AfterCreated() override
    {
        auto users = List<Ref<Schema::PlayerUserUnblockScreenEnterEventData>>::New();
        for (const Ref<SocialUserData>& user : StateController().Model.BlockedUsers())
        {
            const auto blockedUser = New<Schema::PlayerUserUnblockScreenEnterEventData>();
            blockedUser->Id = user->SocialId;
            CopyBlockedUser(*user, *blockedUser);
            users.Add(blockedUser);
        }
        PostIfActive("screen-blocked-users", "screen-enter", {.p1 = StateController().PreviousStateId, .data = users});
        Observe(StateController().Model.OnUserUnblocked, &BlockedUsersScreenTracker::SendUserUnblockedEvent);
    }

    void SendUserUnblockedEvent(const std::string& socialId)
    {
        Schema::PlayerUserUnblockEventData data;
        CopyBlockedUser(Need(StateController().Model.GetBlockedUserBySocialId(socialId)), data);
        // The backend expects the player's own id here, not the id of the unblocked player.
        const std::string ownId = Need(Context().Application.Social).SocialUser.GetUserSocialId();
        Post("social-info", "unblock", {.p5 = ownId, .data = data});
    }

    void CopyBlockedUser(const SocialUserData& user, Schema::PlayerUserUnblockEventData& data) const
    {
        CopyUser(Logic::GetAnalyticsData(user), data);
        const Ref<SocialUserData>& player = Need(Context().Application.Social).SocialUser.GetData();
        const auto* block = player ? player->SocialData->BlockedUsers.TryGet(user.SocialId) : nullptr;
        data.BlockDate = block ? GetServerDateText((*block)->DateCreated) : "";
    }
};

}

void AddFriendTrackers(ScreenTrackerTable& table)
{
    table.Add<FriendListScreenTracker>();
    table.Add<FriendRequestsScreenTracker>();
    table.Add<AddFriendStateScreenTracker>();
    table.Add<RemoveFriendPopupScreenTracker>();
    table.Add<BlockedUsersScreenTracker>();
}

}
