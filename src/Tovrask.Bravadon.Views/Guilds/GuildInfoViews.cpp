#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

using enum Data::GuildInfoUiState;

namespace
{

std::string GetGuildIdWithCopyIcon(const std::string& guildId) { return guildId + " <sprite name=copy-sprite>"; }

void ShowDescription(Host::TextComponent& text, const std::string& description)
{
    text.SetText(description);
    text.SetActive(!description.empty());
}

}

void GuildInfoStateUiView::Init(
    const Data::GuildInfoData& data, const Data::GuildCrestUiViewData& crestData, Host::Color missingColor)
{
    shown = data;
    loadingSpinner->SetActive(false);
    loadedElements->SetActive(true);
    crest->Setup(crestData);
    guildNameText->SetText(data.GuildName);
    guildIdCopyButton->SetText(GetGuildIdWithCopyIcon(data.GuildIdText));
    ShowDescription(*guildDescriptionText, data.GuildDescription);
    locationText->SetText(data.Location);

    const auto showRequirement = [&](Host::TextComponent& text, const std::string& words, bool isMissed)
    {
        const QColor usual = requirementColors.try_emplace(&text, text.Color()).first->second;
        text.SetText(words);
        text.SetColor(isMissed && !data.IsCurrentPlayerInGuild ? ToQt(missingColor) : usual);
    };
    showRequirement(*typeText, data.TypeText, data.IsGuildInviteOnly);
    showRequirement(*requiredPointsText, data.RequiredPoints, !data.HasRequiredPoints);
    showRequirement(*guildMembersText, data.AllGuildMembersText, data.IsGuildFull);
    SetupButtons(data.UiState);
}

void GuildInfoStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    joinButton->OnClicked.Add([this] { OnJoinButtonClick(); });
    requestButton->OnClicked.Add([this] { OnJoinButtonClick(); });
}

void GuildInfoStateUiView::SetupButtons(Data::GuildInfoUiState state)
{
    joinButton->SetActive(state == Join || state == JoinDisabled || state == JoinOrCancel);
    requestButton->SetActive(state == Request || state == RequestDisabled);
    declineInvitationButton->SetActive(state == JoinOrCancel);
    cancelRequestButton->SetActive(state == CancelRequest);
    isPlayerInGuildText->SetActive(state == AlreadyInGuild);
    const ButtonComponent::Look look = IsInDisabledState(state) ? ButtonComponent::Grey : ButtonComponent::Yellow;
    joinButton->SetLook(look);
    requestButton->SetLook(look);
}

bool GuildInfoStateUiView::IsInDisabledState(Data::GuildInfoUiState state)
{
    return state == JoinDisabled || state == RequestDisabled;
}

void GuildInfoStateUiView::OnJoinButtonClick()
{
    if (!IsInDisabledState(shown.UiState))
        return OnJoinButtonClicked.Raise();

    // Points out why the player cannot join.
    if (!shown.HasRequiredPoints)
        requiredPointsWobble->PlayFromStart();
    if (shown.IsGuildFull)
        membersWobble->PlayFromStart();
}

void GuildLobbyStateUiView::SetUp(const Data::GuildLobbyViewData& data)
{
    guildIdCopyButton->SetText(GetGuildIdWithCopyIcon(data.GuildIdText));
    ShowDescription(*guildDescriptionText, data.GuildDescription);
    membersCountText->SetText(data.MemberCountText);
    editButton->SetEnabled(data.IsEditEnabled);
    joinButtonNotification->SetActive(data.JoinButtonNotificationActive);
    inviteButton->SetActive(data.ShowInviteButton);
}

void GuildLeavePopupStateUiView::PopulateViewWithText(
    const std::string& title, const std::string& message, const std::string& confirmation)
{
    popupTitleText->SetText(title);
    popupMessageText->SetText(message);
    leaveGuildButton->SetText(confirmation);
}

}
