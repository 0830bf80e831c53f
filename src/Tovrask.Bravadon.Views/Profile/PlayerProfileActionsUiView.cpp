#include "Tovrask.Bravadon.Views/Profile/PlayerProfileActionsUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

void SetTextOrHide(ButtonComponent& button, const std::string& text)
{
    button.SetActive(!text.empty());
    button.SetText(text);
}

}

void PlayerProfileActionsUiView::SetUp(const PlayerProfileActionsViewData& data)
{
    SetActive(true);
    SetTextOrHide(*greenButton, data.GreenButtonText);
    SetTextOrHide(*beigeButton, data.BeigeButtonText);
    SetTextOrHide(*orangeButton, data.OrangeButtonText);
    // The invite button is green, too, so this button turns blue beside it.
    greenButton->SetLook(data.ShowInvite ? ButtonComponent::Blue : ButtonComponent::Green);
    inviteButton->SetActive(data.ShowInvite && !data.IsInvited);
    cancelInviteButton->SetActive(data.ShowInvite && data.IsInvited);
    kickButton->SetActive(data.ShowKick);
    joinRequestPanel->SetActive(data.ShowJoinRequest);
    guildsLockedText->SetActive(data.ShowGuildsLocked);
}

void PlayerProfileActionsUiView::SetSocialButtonsEnabled(bool isEnabled)
{
    for (ButtonComponent* button : {greenButton, beigeButton, orangeButton, inviteButton, cancelInviteButton})
        button->SetEnabled(isEnabled);
}

}
