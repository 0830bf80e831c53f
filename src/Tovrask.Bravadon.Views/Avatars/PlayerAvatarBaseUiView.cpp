#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void PlayerAvatarBaseUiView::RefreshAvatar(const Data::PlayerAvatarViewData& data)
{
    ShowSprite(*avatar, data.AvatarViewData.AvatarSprite);
    ShowSprite(*frame, data.AvatarViewData.FrameSprite);
    notificationBadge->SetActive(data.ShowNotificationBadge);
    const bool hasRank = data.RankedBadge.RuntimeKeyIsValid();
    rankedBadge->SetActive(hasRank);
    if (!hasRank)
        return;

    ShowSprite(*rankedBadge, data.RankedBadge);
    rankedBadge->setScale(data.RankImageScaleMultiplier);
}

void PlayerAvatarNameUiView::Initialize(const Data::PlayerAvatarNameViewData& data)
{
    playerNameText->SetText(data.PlayerName);
    avatarView->RefreshAvatar(data);
}

}
