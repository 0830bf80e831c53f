#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class GuildInfoStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> OnJoinButtonClicked; // raised by the join and request buttons, unless they are locked
    Event<>& OnCancelRequestButtonClicked() { return cancelRequestButton->OnClicked; }
    Event<>& OnDeclineInvitationButtonClicked() { return declineInvitationButton->OnClicked; }
    Event<>& OnGuildIdCopyClicked() { return guildIdCopyButton->OnClicked; }

    RowList& Members() const { return *members; }
    const RowTemplate& GuildMemberCellPrefab() const { return *guildMemberCellPrefab; }

    // Before this call, the screen shows a spinner.
    void Init(const Data::GuildInfoData& data, const Data::GuildCrestUiViewData& crestData, Host::Color missingColor);

protected:
    void OnCreated() override;

private:
    void SetupButtons(Data::GuildInfoUiState state);
    static bool IsInDisabledState(Data::GuildInfoUiState state);
    void OnJoinButtonClick();

    VIEW_PART(ButtonComponent, joinButton)
    VIEW_PART(ButtonComponent, requestButton)
    VIEW_PART(ButtonComponent, cancelRequestButton)
    VIEW_PART(ButtonComponent, declineInvitationButton)
    VIEW_PART(ButtonComponent, guildIdCopyButton)
    VIEW_PART(GuildCrestUiView, crest)
    VIEW_PART(RowList, members)
    VIEW_PART(RowTemplate, guildMemberCellPrefab)
    HOST_PART(SceneObject, loadingSpinner)
    HOST_PART(SceneObject, loadedElements)
    HOST_PART(SceneObject, isPlayerInGuildText)
    HOST_PART(TextComponent, guildNameText)
    HOST_PART(TextComponent, guildDescriptionText)
    HOST_PART(TextComponent, requiredPointsText)
    HOST_PART(TextComponent, locationText)
    HOST_PART(TextComponent, typeText)
    HOST_PART(TextComponent, guildMembersText)
    HOST_PART(Director, requiredPointsWobble)
    HOST_PART(Director, membersWobble)
    std::map<Host::TextComponent*, QColor> requirementColors; // the usual colours, for requirements that are met
    Data::GuildInfoData shown;
};

class GuildLobbyStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnLeaveClicked() { return leaveButton->OnClicked; }
    Event<>& OnInviteClicked() { return inviteButton->OnClicked; }
    Event<>& OnJoinRequestsClicked() { return joinRequestsButton->OnClicked; }
    Event<>& OnEditClicked() { return editButton->OnClicked; }
    Event<>& OnGuildTooltipClicked() { return guildTooltipButton->OnClicked; }
    Event<>& OnGuildIdCopyClicked() { return guildIdCopyButton->OnClicked; }

    SceneObject& TooltipSource() const { return *guildTooltipButton; }
    GuildInfoPanelUiView& GuildInfoPanel() const { return *guildInfoPanelUiView; }
    RowList& Members() const { return *members; }
    const RowTemplate& GuildMemberCellPrefab() const { return *guildMemberCellPrefab; }

    void SetUp(const Data::GuildLobbyViewData& data);
    void UpdateJoinRequests(bool showJoinRequests) { joinRequestsButton->SetActive(showJoinRequests); }

private:
    VIEW_PART(ButtonComponent, leaveButton)
    VIEW_PART(ButtonComponent, inviteButton)
    VIEW_PART(ButtonComponent, joinRequestsButton)
    VIEW_PART(ButtonComponent, editButton)
    VIEW_PART(ButtonComponent, guildTooltipButton)
    VIEW_PART(ButtonComponent, guildIdCopyButton)
    VIEW_PART(GuildInfoPanelUiView, guildInfoPanelUiView)
    VIEW_PART(RowList, members)
    VIEW_PART(RowTemplate, guildMemberCellPrefab)
    HOST_PART(TextComponent, guildDescriptionText)
    HOST_PART(TextComponent, membersCountText)
    HOST_PART(SceneObject, joinButtonNotification)
};

class GuildLeavePopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCancelButtonClicked() { return cancelButton->OnClicked; }
    Event<>& OnLeaveGuildButtonClicked() { return leaveGuildButton->OnClicked; }

    void PopulateViewWithText(const std::string& title, const std::string& message, const std::string& confirmation);

private:
    VIEW_PART(ButtonComponent, cancelButton)
    VIEW_PART(ButtonComponent, leaveGuildButton)
    HOST_PART(TextComponent, popupTitleText)
    HOST_PART(TextComponent, popupMessageText)
};

}
