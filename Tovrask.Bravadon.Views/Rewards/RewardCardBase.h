#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Data
{

struct IRewardViewData;

}

namespace Tovrask::Bravadon::Views
{

// The face of a reward.
class RewardCardBase : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place one of the kinds of card.")
    Q_PROPERTY(Host::Director* introTimeline MEMBER introTimeline REQUIRED)
    Q_PROPERTY(Host::Director* outroTimeline MEMBER outroTimeline REQUIRED)

public:
    using SceneObject::SceneObject;

    // Also for another reward than before.
    virtual void Init(const Data::IRewardViewData& reward) = 0;

    Host::Director& IntroTimeline() const { return *introTimeline; }
    Host::Director& OutroTimeline() const { return *outroTimeline; }

private:
    Host::Director* introTimeline = nullptr;
    Host::Director* outroTimeline = nullptr;
};

}
