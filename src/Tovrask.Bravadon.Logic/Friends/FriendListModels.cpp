#include "Tovrask.Bravadon.Logic/Friends/FriendListModels.h"

#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

template<class... Values>
std::string Text(std::string_view key, const Values&... values)
{
    return Localizer::Instance().GetText(key, values...);
}

}

std::string FriendListScrollerModel::GetOnlineStatusText() const
{
    return Text("friend.list_online", friends.CountOnlineFriends());
}

std::string FriendListScrollerModel::GetOfflineStatusText() { return Text("friend.list_offline"); }

std::string FriendListScrollerModel::GetEmptyCellText(int emptyCellNumber)
{
    return Text("friend.list_empty.slot", emptyCellNumber);
}

bool FriendRequestsScrollerModel::AreFriendRequestsEnabled() const { return socialUser.AreFriendsRequestsEnabled(); }

std::string FriendRequestsScrollerModel::GetIncomingRequestsTittleText() { return Text("friend.requests_incoming"); }

std::string FriendRequestsScrollerModel::GetOutgoingRequestsTittleText() { return Text("friend.requests_outgoing"); }

std::string FriendRequestsScrollerModel::GetNoIncomingRequestText() { return Text("friend.requests_no.incoming"); }

std::string FriendRequestsScrollerModel::GetNoOutgoingRequestText() { return Text("friend.requests_no.outgoing"); }

std::string FriendRequestsScrollerModel::GetDisabledRequestsMainText() { return Text("friend.list_disabled.requests"); }

void FriendRequestsScrollerModel::AcceptIncomingRequest(Data::SocialUserAnalyticsData other)
{
    friends.AcceptRequest(other.SocialId);
    OnFriendRequestAccepted.Raise(std::move(other));
}

void FriendRequestsScrollerModel::CancelRequest(Data::SocialUserAnalyticsData other)
{
    friends.CancelRequest(other.SocialId);
    OnFriendRequestCanceled.Raise(std::move(other));
}

}
