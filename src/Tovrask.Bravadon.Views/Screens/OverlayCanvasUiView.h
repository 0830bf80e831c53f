#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"

namespace Tovrask::Bravadon::Views
{

// A canvas that stays while the screens below it change.
class OverlayCanvasUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place one of the bars.")

public:
    using CanvasComponent::CanvasComponent;

    virtual void SetVisibility(bool visible) = 0;
};

}
