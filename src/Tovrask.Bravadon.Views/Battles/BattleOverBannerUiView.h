#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"

namespace Tovrask::Bravadon::Views
{

// "Victory", and of which round.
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
    HOST_PART(Director, shieldTimelineDirector)        // It comes in.
    HOST_PART(Director, shieldDetailsTimelineDirector) // The details appear below it.
};

}
