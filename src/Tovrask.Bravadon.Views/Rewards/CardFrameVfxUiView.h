#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// Lights that run around the frame of a card.
class CardFrameVfxUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void SetVfxSpeed(double speed) { run->speed = speed; } // takes effect at the next start

private:
    HOST_PART(Director, run)
};

}
