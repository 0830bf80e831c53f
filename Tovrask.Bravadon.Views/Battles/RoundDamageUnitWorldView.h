#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host/Scene/Geometry.h"

namespace Tovrask::Bravadon::Views
{

// A share of the round's damage on its way to the orb. What flies may be in the world or in front of the screen.
class RoundDamageUnitWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Director* roundDamageTimeline MEMBER roundDamageTimeline REQUIRED) // moves it to the locator
    Q_PROPERTY(Host::SceneObject* startPositionLocator MEMBER startPositionLocator REQUIRED)
    Q_PROPERTY(Host::SceneObject* targetPositionLocator MEMBER targetPositionLocator REQUIRED)
    Q_PROPERTY(Host::TextComponent* damageAmountText MEMBER damageAmountText REQUIRED)

public:
    using SceneObject::SceneObject;

    // The flight, for somebody else to play. Points of the world in tiles, those of the screen in units of the stage.
    Host::Director& GetSequence(Host::Vector3 startPoint, Host::Vector3 endPoint, const std::string& damageText);

private:
    Host::Director* roundDamageTimeline = nullptr;
    Host::SceneObject* startPositionLocator = nullptr;
    Host::SceneObject* targetPositionLocator = nullptr;
    Host::TextComponent* damageAmountText = nullptr;
};

}
