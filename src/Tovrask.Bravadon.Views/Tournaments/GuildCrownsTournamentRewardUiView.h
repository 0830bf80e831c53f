#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentRewardStateViewData.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// Counts up the crowns for the player's place. For a winner, the remaining health then turns into more crowns.
class GuildCrownsTournamentRewardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Initialize(const Data::GuildCrownsViewData& crowns);
    Host::Director& RewardTimeline() const { return *rewardTimeline; }

protected:
    void OnCreated() override;

private:
    HOST_PART(Director, rewardTimeline)
    HOST_PART(TextComponent, crownsText)
    HOST_PART(SceneObject, victoryBonusPanel)
    VIEW_PART(SkewedRectangleComponent, remainingHealthBar)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> placementCrowns;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> bonusCrowns;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> health;
};

}
