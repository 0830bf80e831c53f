#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Data
{
struct IRewardViewData;
}

namespace Tovrask::Bravadon::Views
{

// The face of a reward's card.
class RewardCardBase : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place one of the kinds of card.")

public:
    using SceneObject::SceneObject;

    // Can be called again with another reward.
    virtual void Init(const Data::IRewardViewData& reward) = 0;

    Host::Director& IntroTimeline() const { return *introTimeline; }
    Host::Director& OutroTimeline() const { return Need(outroTimeline); }

private:
    HOST_PART(Director, introTimeline)
    OPTIONAL_HOST_PART(Director, outroTimeline) // Not needed in the grid, where the whole card flies away.
};

}
