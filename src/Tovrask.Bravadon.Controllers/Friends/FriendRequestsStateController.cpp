#include "Tovrask.Bravadon.Controllers/Friends/FriendRequestsStateController.h"

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsStateModels.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"

namespace Tovrask::Bravadon::Controllers
{

using Views::RowList;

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
    const Views::FriendRequestsStateUiView& view = UiView();
    RowList::Rows rows;
    const auto addText = [&](const Views::RowTemplate& look, std::string text, bool isGreen = false)
    { rows.push_back(Views::SocialTextCellUiView::MakeRow(look, std::move(text), isGreen)); };

    if (Model.AreFriendRequestsEnabled())
    {
        addText(view.SeparatorCellPrefab(), Model.GetIncomingRequestsTittleText(), /*isGreen=*/true);
        for (const User& user : incoming)
            rows.push_back(MakeIncomingRow(user));
        if (incoming.empty())
            addText(view.TextCellPrefab(), Model.GetNoIncomingRequestText());
    }
    else
        addText(view.DisabledRequestsCellPrefab(), Model.GetDisabledRequestsMainText());

    addText(view.SeparatorCellPrefab(), Model.GetOutgoingRequestsTittleText());
    for (const User& user : outgoing)
        rows.push_back(MakeOutgoingRow(user));
    if (outgoing.empty())
        addText(view.TextCellPrefab(), Model.GetNoOutgoingRequestText());
    view.RecyclingScroller().SetRows(std::move(rows));
}

RowList::Row FriendRequestsStateController::MakeIncomingRow(const User& user)
{
    return userRows.MakeRow(UiView().IncomingRequestCellPrefab(), userRows.Describe(*user),
        [=, this](auto& cell, auto& binding)
        {
            binding.Listen(cell.OnAcceptButtonClicked(), [=, this] { AcceptIncomingRequest(user); });
            binding.Listen(cell.OnDenyButtonClicked(), [=, this] { DenyIncomingRequest(user); });
        });
}

RowList::Row FriendRequestsStateController::MakeOutgoingRow(const User& user)
{
    const auto cancel = [=, this]
    {
        if (!RequireConnection(Context()))
            return;

        Model.CancelRequest(Logic::GetAnalyticsData(*user));
        Remove(outgoing, user);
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
    Remove(incoming, user);
}

void FriendRequestsStateController::DenyIncomingRequest(const User& user)
{
    const Logic::RemoveFriendData other{
        .Mode = Logic::RemoveFriendMode::Deny,
        .User = Logic::GetAnalyticsData(*user),
        .UserNameWithFlag = Model.GetNameWithFlag(user->Name(), user->CountryCode()),
    };
    PushState(NewRemoveFriendPopupState(Context(), other, [=, this] { Remove(incoming, user); }));
}

void FriendRequestsStateController::Remove(std::vector<User>& requests, const User& user)
{
    std::erase_if(requests, [&](const User& shown) { return shown->SocialId == user->SocialId; });
    ShowRequests();
}

State NewFriendRequestsState(Context& context) { return std::make_shared<FriendRequestsStateController>(context); }

}
