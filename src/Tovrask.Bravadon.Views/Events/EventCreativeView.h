#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// The picture of an event. It fills its parent.
class EventCreativeView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetEnabledLook(bool isEnabled); // If false, the picture is grey and does not move.

private:
    HOST_PART(SceneObject, vfxHolder)
    HOST_PART(SceneObject, greyVeil)
};

}
