#pragma once

#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class SetPlayerNameStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnConfirmButtonClicked() { return confirmButton->OnClicked; }
    Event<>& OnFlagSelectionButtonClicked() { return flagSelectionButton->OnClicked; }
    Event<>& OnAvatarIconClicked() { return playerAvatarButton->OnAvatarClicked(); }

    BravadonInputFieldComponent& InputFieldComponent() const { return *inputFieldComponent; }

    void ShowName(const std::string& playerName, int characterLimit)
    {
        inputFieldComponent->InitializeInputField({.Limit = characterLimit});
        inputFieldComponent->SetText(playerName);
    }
    void SetTooltipContent(const std::string& text) { tooltipAlertText->SetText(text); }
    void SetConfirmButtonStatus(bool isUnlocked) { confirmButton->SetEnabled(isUnlocked); }
    void SetPlayerFlag(const std::string& flagText) { flagSpriteText->SetText(flagText); }
    void ToggleFlagSelection(bool isShown) { flagSelectionRow->SetActive(isShown); }
    void SetPlayerAvatar(const Data::PlayerAvatarViewData& data) { playerAvatarButton->RefreshAvatar(data); }
    void SetCloseButtonVisibility(bool isShown) { closeButton->SetActive(isShown); }

private:
    VIEW_PART(BravadonInputFieldComponent, inputFieldComponent)
    HOST_PART(TextComponent, tooltipAlertText)
    VIEW_PART(PlayerAvatarClickableUiView, playerAvatarButton)
    VIEW_PART(ButtonComponent, confirmButton)
    VIEW_PART(ButtonComponent, flagSelectionButton)
    HOST_PART(SceneObject, flagSelectionRow)
    HOST_PART(TextComponent, flagSpriteText)
};

}
