#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host/Scene/Geometry.h"

namespace Tovrask::Bravadon::Views
{

// A number that flies to the damage orb: a part of the round's damage, or its multiplier. It flies in the world or on
// the screen.
class RoundDamageUnitWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // Prepares the flight. The caller plays it. Points in the world are in tiles, points on the screen in units of the
    // stage.
    Host::Director& GetSequence(Host::Vector3 startPoint, Host::Vector3 endPoint, const std::string& damageText);

private:
    HOST_PART(Director, roundDamageTimeline) // the flight from the start to the target
    HOST_PART(SceneObject, startPositionLocator)
    HOST_PART(SceneObject, targetPositionLocator)
    HOST_PART(TextComponent, damageAmountText)
};

}
