#include "Tovrask.Bravadon.Controllers/Friends/FriendRequestsStateController.h"

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"

namespace Tovrask::Bravadon::Controllers
{

using Views::RowList;
using Views::SocialTextCellUiView;

FriendRequestsStateController::FriendRequestsStateController(Controllers::Context& context)
    : FriendsTabController(context, "FriendRequestsState"), Model(social.Friends, social.SocialUser, FlagsOf(context))
{
}

void FriendRequestsStateController::OnCreate()
{
    FriendsTabController::OnCreate();
    Listen(Model.OnNewIncomingRequest(), &FriendRequestsStateController::InsertNewIncomingRequest);
    schedule = {
        NewSocialReconnectionAutoOpen(Context(), Machine()),
        NewFriendlyChallengeRequestAutoOpen(Context(), Machine()),
    };
}

void FriendRequestsStateController::OnBringToFront()
{
    FriendsTabController::OnBringToFront();
    incoming = Model.GetIncomingRequests();
    outgoing = Model.GetOutgoingRequests();
    ShowRequests();
    social.SocialNotificationsHandler.ResetRequestsNotification();
}

void FriendRequestsStateController::ShowRequests()
{
    RowList::Rows rows;
    if (Model.AreFriendRequestsEnabled())
        AddIncomingRequests(rows);
    else
        rows.push_back(
            SocialTextCellUiView::MakeRow(UiView().DisabledRequestsCellPrefab(), Model.GetDisabledRequestsMainText()));
    AddOutgoingRequests(rows);
    UiView().RecyclingScroller().SetRows(std::move(rows));
}

void FriendRequestsStateController::AddIncomingRequests(RowList::Rows& rows)
{
    rows.push_back(SocialTextCellUiView::MakeRow(
        UiView().SeparatorCellPrefab(), Model.GetIncomingRequestsTittleText(), /*useGreenText=*/true));
    for (const User& user : incoming)
        rows.push_back(MakeIncomingRow(user));
    if (incoming.empty())
        rows.push_back(SocialTextCellUiView::MakeRow(UiView().TextCellPrefab(), Model.GetNoIncomingRequestText()));
}

void FriendRequestsStateController::AddOutgoingRequests(RowList::Rows& rows)
{
    rows.push_back(
        SocialTextCellUiView::MakeRow(UiView().SeparatorCellPrefab(), Model.GetOutgoingRequestsTittleText()));
    for (const User& user : outgoing)
        rows.push_back(MakeOutgoingRow(user));
    if (outgoing.empty())
        rows.push_back(SocialTextCellUiView::MakeRow(UiView().TextCellPrefab(), Model.GetNoOutgoingRequestText()));
}

RowList::Row FriendRequestsStateController::MakeIncomingRow(const User& user)
{
    return userRows.MakeRow(UiView().IncomingRequestCellPrefab(), userRows.Describe(*user),
        [this, user](auto& cell, auto& binding)
        {
            binding.Listen(cell.OnAcceptButtonClicked(), [this, user] { AcceptIncomingRequest(user); });
            binding.Listen(cell.OnDenyButtonClicked(), [this, user] { DenyIncomingRequest(user); });
        });
}

RowList::Row FriendRequestsStateController::MakeOutgoingRow(const User& user)
{
    const auto cancel = [this, user]
    {
        if (!RequireConnection(Context()))
            return;

        Model.CancelRequest(Logic::GetAnalyticsData(*user));
        RemoveRow(outgoing, user);
    };
    return userRows.MakeRow(UiView().OutgoingRequestCellPrefab(), userRows.Describe(*user),
        [cancel](auto& cell, auto& binding) { binding.Listen(cell.OnDenyButtonClicked(), cancel); });
}

void FriendRequestsStateController::InsertNewIncomingRequest(const User& user)
{
    if (std::ranges::none_of(incoming, [&](const User& shown) { return shown->SocialId == user->SocialId; }))
    {
        incoming.insert(incoming.begin(), user);
        ShowRequests();
    }
    if (IsInFront()) // The player sees the new request here and needs no notification.
        social.SocialNotificationsHandler.ResetRequestsNotification();
}

void FriendRequestsStateController::AcceptIncomingRequest(const User& user)
{
    if (!RequireConnection(Context()))
        return;
    if (Model.AreSlotsFull())
        return PushState(MessageBoxFactory::CreateFriendLimitReachedMessage(Context()));

    Model.AcceptIncomingRequest(Logic::GetAnalyticsData(*user));
    RemoveRow(incoming, user);
}

void FriendRequestsStateController::DenyIncomingRequest(const User& user)
{
    const Logic::RemoveFriendData request{
        .Mode = Logic::RemoveFriendMode::Deny,
        .User = Logic::GetAnalyticsData(*user),
        .UserNameWithFlag = Model.GetNameWithFlag(user->Name(), user->CountryCode()),
    };
    // The popup asks for confirmation, and then declines the request.
    PushState(NewRemoveFriendPopupState(Context(), request, [this, user] { RemoveRow(incoming, user); }));
}

void FriendRequestsStateController::RemoveRow(std::vector<User>& requests, const User& user)
{
    std::erase_if(requests, [&](const User& shown) { return shown->SocialId == user->SocialId; });
    ShowRequests();
}

State NewFriendRequestsState(Context& context) { return std::make_shared<FriendRequestsStateController>(context); }

}
