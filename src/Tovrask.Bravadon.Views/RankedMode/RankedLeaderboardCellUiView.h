#pragma once

#include "Tovrask.Bravadon.Data/RankedMode/RankViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"

namespace Tovrask::Bravadon::Views
{

// A row of the leaderboard. The position's number stays where it is. The container with the player can move to another
// row.
class RankedLeaderboardCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int place READ Place NOTIFY playerChanged) // 0 if the player has no position
    Q_PROPERTY(bool isLocalUser READ IsLocalUser NOTIFY playerChanged)

public:
    Event<>& OnClicked() { return button->OnClicked; }

    const Data::RankedLeaderboardViewData& Data() const { return data; }
    void Setup(const Data::RankedLeaderboardViewData& player);
    void MoveContainer(double share); // `share` is 0 in the old row and 1 in the new one.

Q_SIGNALS:
    void playerChanged();

private:
    int Place() const { return data.Position.value_or(0); }
    bool IsLocalUser() const { return data.IsLocalUser; }

    VIEW_PART(ButtonComponent, button)
    PART(QQuickItem, userDataContainer)
    VIEW_PART(PlayerAvatarBaseUiView, avatar)
    HOST_PART(TextComponent, positionText)
    HOST_PART(TextComponent, playerNameText)
    HOST_PART(TextComponent, guildNameText)
    HOST_PART(TextComponent, trophiesText)
    Data::RankedLeaderboardViewData data;
};

class RankedLeaderboardRewardCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Setup(const Data::RankedLeaderboardRewardCellViewData& band);

private:
    HOST_PART(TextComponent, rewardText)
    VIEW_PART(RewardListUiView, rewards)
};

}
