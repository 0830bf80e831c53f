#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildViewData.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/SocialEntryPointUiView.h"

namespace Tovrask::Bravadon::Views
{

// The guild's village. Its fortress and smithy are not open yet.
class GuildHubStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnChatClicked() { return chatButton->OnClicked; }
    Event<>& OnArenaClicked() { return arenaButton->OnClicked; }
    Event<>& OnSeasonLeaderboardClicked() { return eventButton->OnClicked; }
    Event<>& OnHallOfFameClicked() { return hallOfFameButton->OnClicked; }
    Event<>& OnGuildInfoClicked() { return guildInfoButton->OnClicked; }
    Event<>& OnTooltipClicked() { return tooltipButton->OnClicked; }

    SceneObject& TooltipTransform() const { return *tooltipButton; }
    SceneObject& FinishTournamentTooltipTransform() const { return *arenaButton; }
    GuildInfoPanelUiView& GuildInfoPanel() const { return *guildInfoPanelUiView; }
    SocialEntryPointUiView& SocialEntryPoint() const { return *socialEntryPoint; }

    void SetGuildInfoNotification(bool isActive) { guildInfoNotification->SetActive(isActive); }
    void SetGuildChatNotification(bool isActive) { guildChatNotification->SetActive(isActive); }
    void PlayGuildInfoWobbleTimeline() { guildInfoWobbleDirector->PlayFromStartWithDelay(0.5); }

private:
    VIEW_PART(ButtonComponent, chatButton)
    VIEW_PART(ButtonComponent, arenaButton)
    VIEW_PART(ButtonComponent, eventButton)
    VIEW_PART(ButtonComponent, hallOfFameButton)
    VIEW_PART(ButtonComponent, guildInfoButton)
    VIEW_PART(ButtonComponent, tooltipButton)
    VIEW_PART(GuildInfoPanelUiView, guildInfoPanelUiView)
    VIEW_PART(SocialEntryPointUiView, socialEntryPoint)
    HOST_PART(SceneObject, guildInfoNotification)
    HOST_PART(SceneObject, guildChatNotification)
    HOST_PART(Director, guildInfoWobbleDirector)
};

// A building that is not open yet. A tap on its button plays a timeline, and another tap does not interrupt the
// timeline.
class ComingSoonUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnCreated() override
    {
        button->OnClicked.Add(
            [this]
            {
                if (!director->IsPlaying())
                    director->PlayFromStart();
            });
    }

private:
    VIEW_PART(ButtonComponent, button)
    HOST_PART(Director, director)
};

class NoGuildHubStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnSearchClicked() { return searchButton->OnClicked; }
    Event<>& OnPendingInvitesClicked() { return pendingInvitationButton->OnClicked; }
    Event<>& OnCancelRequestsClicked() { return cancelRequestButton->OnClicked; }
    Event<>& OnTooltipClicked() { return tooltipButton->OnClicked; }
    Event<>& OnGuildPanelClicked() { return guildPanelButton->OnClicked; }

    SceneObject& TooltipTransform() const { return *tooltipButton; }
    SocialEntryPointUiView& SocialEntryPoint() const { return *socialEntryPoint; }
    CountdownTimerUiView& RequestExpirationCountdown() const { return *requestExpirationCountdown; }

    void SetPendingInviteText(const std::string& text) { pendingInvitationButton->SetText(text); }
    void SetBetaTextActive(bool isActive) { guildBetaText->SetActive(isActive); }

    void SetState(const Data::NoGuildHubData& data)
    {
        pendingInvitationButton->SetActive(data.ShowPendingInvitations);
        pendingRequestPanel->SetActive(data.ShowPendingRequests);
        infoDescriptionPanel->SetActive(!data.ShowPendingRequests);
    }

    void UpdateGuildInfoPanel(const Data::GuildCellViewData& guild)
    {
        guildInfoPanel->SetupCrest(guild.CrestData);
        guildInfoPanel->SetupStandingsPanel(guild.GuildName, guild.MemberCountText);
    }

private:
    VIEW_PART(ButtonComponent, searchButton)
    VIEW_PART(ButtonComponent, pendingInvitationButton)
    VIEW_PART(ButtonComponent, cancelRequestButton)
    VIEW_PART(ButtonComponent, tooltipButton)
    VIEW_PART(ButtonComponent, guildPanelButton)
    VIEW_PART(SocialEntryPointUiView, socialEntryPoint)
    VIEW_PART(CountdownTimerUiView, requestExpirationCountdown)
    VIEW_PART(GuildInfoPanelUiView, guildInfoPanel)
    HOST_PART(SceneObject, pendingRequestPanel)
    HOST_PART(SceneObject, infoDescriptionPanel)
    HOST_PART(SceneObject, guildBetaText)
};

class LockedGuildStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnDiscordButtonClicked() { return discordButton->OnClicked; }
    SocialEntryPointUiView& SocialEntryPoint() const { return *socialEntryPoint; }

    void Init(const std::string& title, bool hasDiscord)
    {
        titleText->SetText(title);
        discordButton->SetActive(hasDiscord);
    }

private:
    VIEW_PART(ButtonComponent, discordButton)
    VIEW_PART(SocialEntryPointUiView, socialEntryPoint)
    HOST_PART(TextComponent, titleText)
};

class GuildUnlockPresentationStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
};

}
