#pragma once

#include "Base/Event.h"
#include "Host.Qt/Text/TextComponent.h"

namespace Host
{
struct Frame;
}

namespace Tovrask::Bravadon::Views
{

// Shows the frames per second, in real time.
class FpsCounterUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float updateInterval MEMBER updateInterval) // seconds

public:
    using SceneObject::SceneObject;

protected:
    void OnEnabled() override;
    void OnDisabled() override { frames.End(); }

private:
    void BeginInterval();
    void Step(const Host::Frame& frame);

    HOST_PART(TextComponent, text)
    float updateInterval = 0.2f;
    float accumulatedTime = 0;
    int numberOfFramesDrawn = 0;
    float timeLeft = 0;
    Subscription frames;
};

}
