#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A player's portrait in its frame, with the badge of the rank. PlayerAvatar.qml defines how it looks.
class PlayerAvatarBaseUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void RefreshAvatar(const Data::PlayerAvatarViewData& data);

private:
    HOST_PART(ImageComponent, avatar)
    HOST_PART(ImageComponent, frame)
    HOST_PART(ImageComponent, rankedBadge)
    HOST_PART(SceneObject, notificationBadge)
};

// A player's portrait that is also a button, as in ClickableAvatar.qml.
class PlayerAvatarClickableUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnAvatarClicked() { return avatarButton->OnClicked; }

    void RefreshAvatar(const Data::PlayerAvatarViewData& data) { avatarView->RefreshAvatar(data); }
    void SetClickable(bool isClickable) { avatarButton->SetEnabled(isClickable); }
    void PlayWobbleAnimation() { wobbleDirector->PlayFromStart(); }

private:
    VIEW_PART(PlayerAvatarBaseUiView, avatarView)
    VIEW_PART(ButtonComponent, avatarButton)
    HOST_PART(Director, wobbleDirector)
};

// A player's portrait with the player's name.
class PlayerAvatarNameUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Initialize(const Data::PlayerAvatarNameViewData& data);

private:
    HOST_PART(TextComponent, playerNameText)
    VIEW_PART(PlayerAvatarBaseUiView, avatarView)
};

}
