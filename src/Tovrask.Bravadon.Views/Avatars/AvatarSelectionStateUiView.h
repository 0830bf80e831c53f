#pragma once

#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::Bravadon::Views
{

// One avatar or frame to choose.
class AvatarSelectionClickableAvatarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnAvatarButtonClicked() { return avatarButton->OnClicked; } // not raised while the avatar is locked

    void SetUp(const Data::ClickableAvatarViewData& data);
    void SetActiveMark(bool isShown) { checkMark->SetActive(isShown); }
    void SetNewLabel(bool isShown) { newBadge->SetActive(isShown); }

private:
    HOST_PART(ImageComponent, avatarImage)
    HOST_PART(SceneObject, lockedLock)
    HOST_PART(SceneObject, checkMark)
    HOST_PART(SceneObject, newBadge)
    VIEW_PART(ButtonComponent, avatarButton)
};

class AvatarSelectionStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Cells = std::vector<Data::ClickableAvatarViewData>;

    Event<>& OnNameChangeButtonPressed() { return playerNameChangeButton->OnClicked; }
    Event<std::string> OnAvatarButtonClicked;      // the id of the avatar
    Event<std::string> OnAvatarFrameButtonClicked; // the id of the frame

    ButtonComponent& AvatarsInfoButton() const { return *avatarsInfoButton; }
    ButtonComponent& FramesInfoButton() const { return *framesInfoButton; }
    TooltipSettingsData InfoTooltipsSettings() const { return infoTooltipsSettings->GetData(); }

    void FillUpAvatars(const Cells& cells) { FillUp(*avatarHolder, cells, equippedAvatar, OnAvatarButtonClicked); }
    void FillUpFrames(const Cells& cells) { FillUp(*frameHolder, cells, equippedFrame, OnAvatarFrameButtonClicked); }
    void SetUpPlayerAvatar(const Data::PlayerAvatarViewData& data) { playerAvatarClickableUiView->RefreshAvatar(data); }
    void SetPlayerName(const std::string& name) { playerNameText->SetText(name); }

private:
    void FillUp(QQuickItem& holder, const Cells& cells, AvatarSelectionClickableAvatarUiView*& equipped,
        Event<std::string>& onClicked);
    void Equip(AvatarSelectionClickableAvatarUiView& cell, AvatarSelectionClickableAvatarUiView*& equipped);

    PART(QQmlComponent, avatarUiView) // an AvatarSelectionClickableAvatarUiView
    PART(QQuickItem, avatarHolder)
    PART(QQuickItem, frameHolder)
    VIEW_PART(PlayerAvatarClickableUiView, playerAvatarClickableUiView)
    HOST_PART(TextComponent, playerNameText)
    VIEW_PART(ButtonComponent, playerNameChangeButton)
    VIEW_PART(ButtonComponent, avatarsInfoButton)
    VIEW_PART(ButtonComponent, framesInfoButton)
    VIEW_PART(TooltipSettingsComponent, infoTooltipsSettings)
    AvatarSelectionClickableAvatarUiView* equippedAvatar = nullptr;
    AvatarSelectionClickableAvatarUiView* equippedFrame = nullptr;
};

}
