#pragma once

#include "Host.Qt/World/WorldObject.h"

namespace Tovrask::Bravadon::Views
{

// Moves its content forwards and back, for example half an arena or a champion that leaps at its enemy.
class Slide : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(qreal distance READ Distance WRITE SetDistance) // in tiles

public:
    using WorldObject::WorldObject;

    double Distance() const { return LocalPosition().z; }
    void SetDistance(double tiles) { SetLocalPosition({0, 0, static_cast<float>(tiles)}); }
};

}
