#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

struct PlayerProfileActionsViewData
{
    // An empty text hides its button.
    std::string GreenButtonText;
    std::string BeigeButtonText;
    std::string OrangeButtonText;

    bool ShowInvite = false;
    bool IsInvited = false;
    bool ShowKick = false;
    bool ShowJoinRequest = false;
    bool ShowGuildsLocked = false;
};

// The buttons on another player's profile.
class PlayerProfileActionsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnGreenButtonClicked() { return greenButton->OnClicked; }
    Event<>& OnBeigeButtonClicked() { return beigeButton->OnClicked; }
    Event<>& OnOrangeButtonClicked() { return orangeButton->OnClicked; }
    Event<>& OnInviteButtonClicked() { return inviteButton->OnClicked; }
    Event<>& OnCancelInviteButtonClicked() { return cancelInviteButton->OnClicked; }
    Event<>& OnKickButtonClicked() { return kickButton->OnClicked; }
    Event<>& OnAcceptButtonClicked() { return acceptButton->OnClicked; } // accepts a request to join the guild
    Event<>& OnDeclineButtonClicked() { return declineButton->OnClicked; }

    void SetUp(const PlayerProfileActionsViewData& data); // Before this call, there are no buttons.
    void SetSocialButtonsEnabled(bool isEnabled);

private:
    VIEW_PART(ButtonComponent, greenButton)
    VIEW_PART(ButtonComponent, beigeButton)
    VIEW_PART(ButtonComponent, orangeButton)
    VIEW_PART(ButtonComponent, inviteButton)
    VIEW_PART(ButtonComponent, cancelInviteButton)
    VIEW_PART(ButtonComponent, kickButton)
    HOST_PART(SceneObject, joinRequestPanel)
    VIEW_PART(ButtonComponent, acceptButton)
    VIEW_PART(ButtonComponent, declineButton)
    HOST_PART(SceneObject, guildsLockedText)
};

}
