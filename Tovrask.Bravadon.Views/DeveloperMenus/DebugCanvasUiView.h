#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"

namespace Tovrask::Bravadon::Views
{

// Holds what developers see above all screens.
class DebugCanvasUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    Host::SceneObject& SafeArea() const { return *safeArea; }

private:
    HOST_PART(SceneObject, safeArea)
};

}
