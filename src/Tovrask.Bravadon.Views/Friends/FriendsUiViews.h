#pragma once

#include "Tovrask.Bravadon.Data/Social/FriendViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/SearchPanelUiView.h"
#include "Tovrask.Bravadon.Views/Social/SocialCells.h"

namespace Tovrask::Bravadon::Views
{

// The row of an online friend. If the friend is busy or a countdown is running, another button replaces the battle
// button.
class OnlineUserCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnBattleButtonClicked() { return battleButton->OnClicked; }
    Event<>& OnDisabledBattleButtonClicked() { return disabledBattleButton->OnClicked; }
    SocialUserCellUiView& User() const { return *user; }
    CountdownTimerUiView& CountdownTimer() const { return *countdownTimer; }

    void Setup(const Data::SocialUserCellViewData& data, bool hasChallenges);

private:
    VIEW_PART(SocialUserCellUiView, user)
    VIEW_PART(ButtonComponent, battleButton)
    VIEW_PART(ButtonComponent, disabledBattleButton)
    VIEW_PART(CountdownTimerUiView, countdownTimer)
};

class DiscordButtonSocialCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnDiscordButtonClicked() { return discordButton->OnClicked; }

private:
    VIEW_PART(ButtonComponent, discordButton)
};

// The common part of both friends tabs.
class FriendsTabUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    Event<>& OnAddFriendsButton() { return addFriendsButton->OnClicked; }
    RowList& RecyclingScroller() const { return *scroller; }
    const RowTemplate& SeparatorCellPrefab() const { return *separatorCellPrefab; }

private:
    VIEW_PART(RowList, scroller)
    VIEW_PART(ButtonComponent, addFriendsButton)
    VIEW_PART(RowTemplate, separatorCellPrefab)
};

class FriendListStateUiView : public Tovrask::Bravadon::Views::FriendsTabUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    const RowTemplate& OnlineUserCellPrefab() const { return *onlineUserCellPrefab; }
    const RowTemplate& OfflineUserCellPrefab() const { return *offlineUserCellPrefab; }
    const RowTemplate& DiscordButtonSocialCellPrefab() const { return *discordButtonSocialCellPrefab; }
    const RowTemplate& EmptyUserCellPrefab() const { return *emptyUserCellPrefab; }

private:
    VIEW_PART(RowTemplate, onlineUserCellPrefab)
    VIEW_PART(RowTemplate, offlineUserCellPrefab)
    VIEW_PART(RowTemplate, discordButtonSocialCellPrefab)
    VIEW_PART(RowTemplate, emptyUserCellPrefab)
};

class FriendRequestsStateUiView : public Tovrask::Bravadon::Views::FriendsTabUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    const RowTemplate& TextCellPrefab() const { return *textCellPrefab; }
    const RowTemplate& IncomingRequestCellPrefab() const { return *incomingRequestCellPrefab; }
    const RowTemplate& OutgoingRequestCellPrefab() const { return *outgoingRequestCellPrefab; }
    const RowTemplate& DisabledRequestsCellPrefab() const { return *disabledRequestsCellPrefab; }

private:
    VIEW_PART(RowTemplate, textCellPrefab)
    VIEW_PART(RowTemplate, incomingRequestCellPrefab)
    VIEW_PART(RowTemplate, outgoingRequestCellPrefab)
    VIEW_PART(RowTemplate, disabledRequestsCellPrefab)
};

// A reward for inviting friends. The first reward needs one new player, the second needs two, and so on.
class FriendReferralCell : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnClaimButtonClicked() { return claimRewardButtonComponent->OnClicked; }
    void Init(const Data::FriendReferralCellData& data);

private:
    VIEW_PART(ButtonComponent, claimRewardButtonComponent)
    HOST_PART(SceneObject, checkmarkImage)
    HOST_PART(TextComponent, gemsAmountText)
};

class AddFriendStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<int, Host::SceneObject*> OnFriendReferralButtonClicked; // the reward's index and its cell

    Event<>& OnInviteFriendButtonClicked() { return inviteFriendButton->OnClicked; }
    ButtonComponent& FriendRewardTooltipButton() const { return *friendRewardTooltipButton; }
    SearchPanelUiView& SearchForUsersPanel() const { return *searchForUsersPanel; }
    const RowTemplate& AddFriendCellPrefab() const { return *addFriendCellPrefab; }
    const RowTemplate& RecentOpponentsCellPrefab() const { return *recentOpponentsCellPrefab; }

    // The hint is shown if there are no recent opponents to suggest.
    void ShowSearchHint(bool isVisible) { searchHint->SetActive(isVisible); }
    void ShowFriendReferralFooter(bool isVisible) { footerFriendRequestPanel->SetActive(isVisible); }
    void ShowFriendReferralCells(const std::vector<Data::FriendReferralCellData>& rewards);

private:
    void AddFriendReferralCell();

    VIEW_PART(SearchPanelUiView, searchForUsersPanel)
    VIEW_PART(RowTemplate, addFriendCellPrefab)
    VIEW_PART(RowTemplate, recentOpponentsCellPrefab)
    HOST_PART(SceneObject, searchHint)
    HOST_PART(SceneObject, footerFriendRequestPanel)
    VIEW_PART(ButtonComponent, friendRewardTooltipButton)
    VIEW_PART(ButtonComponent, inviteFriendButton)
    PART(QQuickItem, friendsReferralCellsPanel)
    PART(QQmlComponent, friendReferralCell)

    std::vector<FriendReferralCell*> friendReferralCells;
};

class BlockedUsersStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    const RowTemplate& BlockedUserCellPrefab() const { return *blockedUserCellPrefab; }

    void ShowUsers(RowList::Rows rows)
    {
        emptyNotice->SetActive(rows.empty());
        scroller->SetRowsFromStart(std::move(rows));
    }

private:
    VIEW_PART(RowList, scroller)
    VIEW_PART(RowTemplate, blockedUserCellPrefab)
    HOST_PART(SceneObject, emptyNotice)
};

struct RemoveFriendViewData
{
    std::string TitleText;
    std::string DescriptionText;
    std::string ButtonText;
    std::string BlockDescriptionText;
};

class RemoveFriendPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnConfirmButtonClicked() { return confirmButton->OnClicked; }
    Event<bool>& OnBlockToggleClicked() { return toggleBlock->OnClicked; }

    void Setup(const RemoveFriendViewData& data);

private:
    VIEW_PART(ButtonComponent, confirmButton)
    VIEW_PART(ToggleComponent, toggleBlock)
    HOST_PART(TextComponent, titleText)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(TextComponent, blockDescriptionText)
};

}
