#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"

namespace Tovrask::Bravadon::Views
{

// The player's icon on the path.
class LeaguePlayerIconUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal neighbour MEMBER neighbour NOTIFY neighbourChanged)

public:
    // Sets the horizontal distance to the nearest reward. The label with the points then leaves room for the reward.
    void SetNeighbour(qreal distance)
    {
        neighbour = distance;
        Q_EMIT neighbourChanged();
    }
    void SetIcon(const Data::PlayerAvatarViewData& icon) { avatar->RefreshAvatar(icon); }
    void UpdatePrestigeAmount(int amount, int maxAmount)
    {
        prestigeAmount->SetText(amount < maxAmount ? std::to_string(amount) : "MAX");
    }
    void ShowPrestigePoints() { showPrestigePointsTimeline->PlayFromStart(); }
    void OnStartPathAnimation() { walkTimeline->PlayFromStart(); }
    void OnEndPathAnimation()
    {
        walkTimeline->StopAndReset();
        ShowPrestigePoints();
    }

Q_SIGNALS:
    void neighbourChanged();

private:
    VIEW_PART(PlayerAvatarBaseUiView, avatar)
    HOST_PART(TextComponent, prestigeAmount)
    HOST_PART(Director, walkTimeline)
    HOST_PART(Director, showPrestigePointsTimeline)
    qreal neighbour = 0; // 0 if no reward is near
};

}
