#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host/Scene/Geometry.h"

namespace Tovrask::Bravadon::Views
{

// A share of the round's damage, or its multiplier, on its way to the orb: in the world or in front of the screen.
class RoundDamageUnitWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // The flight, for somebody else to play. Points of the world in tiles, those of the screen in units of the stage.
    Host::Director& GetSequence(Host::Vector3 startPoint, Host::Vector3 endPoint, const std::string& damageText);

private:
    HOST_PART(Director, roundDamageTimeline) // moves it to the locator
    HOST_PART(SceneObject, startPositionLocator)
    HOST_PART(SceneObject, targetPositionLocator)
    HOST_PART(TextComponent, damageAmountText)
};

}
