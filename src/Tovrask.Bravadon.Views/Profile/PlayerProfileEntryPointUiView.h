#pragma once

#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"

namespace Tovrask::Bravadon::Views
{

// The player's avatar on the home screen. When a new season starts, the badge of the player's rank flies to it.
class PlayerProfileEntryPointUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    PlayerAvatarClickableUiView& AvatarClickableUiView() const { return *avatarClickableUiView; }
    Host::SceneObject& RankBadgeTransform() const { return *rankBadgeTransform; }

    void SetBadgeAsInactive() { rankBadgeTransform->SetActive(false); }
    void PlayShowRankBadgeTimeline()
    {
        rankBadgeTransform->SetActive(true);
        showBadgeTimeline->PlayFromStart();
    }

private:
    VIEW_PART(PlayerAvatarClickableUiView, avatarClickableUiView)
    HOST_PART(SceneObject, rankBadgeTransform)
    HOST_PART(Director, showBadgeTimeline)
};

}
