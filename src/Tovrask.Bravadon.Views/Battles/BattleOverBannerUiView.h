#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"

namespace Tovrask::Bravadon::Views
{

// A banner with the result of a battle, such as "Victory", and the number of the round.
class BattleOverBannerUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    BattleNumberUiView& RoundNumberView() const { return *roundNumberText; }
    Host::Director& ShieldTimelineDirector() const { return *shieldTimelineDirector; }
    Host::Director& ShieldDetailsTimelineDirector() const { return *shieldDetailsTimelineDirector; }

private:
    VIEW_PART(BattleNumberUiView, roundNumberText)
    HOST_PART(Director, shieldTimelineDirector)        // Plays when the banner appears.
    HOST_PART(Director, shieldDetailsTimelineDirector) // Plays when the details appear below the banner.
};

}
