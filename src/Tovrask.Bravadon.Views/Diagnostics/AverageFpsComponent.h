#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{
struct Frame;
}

namespace Tovrask::Bravadon::Views
{

// Measures the average frame rate since this component was enabled.
class AverageFpsComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    float AverageFps() const { return averageFps; }

protected:
    void OnEnabled() override;
    void OnDisabled() override { frames.End(); }

private:
    void Step(const Host::Frame& frame);

    int numberOfFrames = 0;
    float averageFps = 0;
    Subscription frames;
};

}
