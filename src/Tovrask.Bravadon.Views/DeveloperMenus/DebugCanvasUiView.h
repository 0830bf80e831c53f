#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"

namespace Tovrask::Bravadon::Views
{

// Holds the developer's button, the frame rate and the profiler's numbers above the screens.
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
