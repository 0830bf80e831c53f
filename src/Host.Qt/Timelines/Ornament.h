#pragma once

#include "Host.Qt/Timelines/Calm.h"
#include "Host.Qt/Timelines/Director.h"

namespace Host
{

// A timeline in a loop that only decorates a page. The loop comes to rest some seconds after the last touch.
class Ornament : public Host::Director
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit Ornament(QQuickItem* parent = nullptr);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Step(const Frame& frame);
    void FinishRound(double seconds);

    Calm calm;
    Base::Subscription steps;
};

}
