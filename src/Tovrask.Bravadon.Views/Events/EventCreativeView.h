#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::Bravadon::Views
{

// The picture of an event. It fills what it is placed in.
class EventCreativeView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetEnabledLook(bool isEnabled); // Else it is grey and stands still.

private:
    HOST_PART(SceneObject, vfxHolder)
    HOST_PART(SceneObject, greyVeil)
};

}
