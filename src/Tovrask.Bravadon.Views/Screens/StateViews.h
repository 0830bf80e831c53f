#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Views
{

// The root of every screen's and popup's template. Views name their base with its full namespace: `public
// Tovrask::Bravadon::Views::StateUiView`. Otherwise the check of the templates does not find the base.
class StateUiView : public Host::CanvasComponent, public ScreenStack::IStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool hasOverlayBackground MEMBER hasOverlayBackground) // for a popup: dims everything behind it

public:
    Host::ISceneObject& Transform() override { return *this; }
    Host::ICanvas& Canvas() override { return *this; }
    bool HasOverlayBackground() const override { return hasOverlayBackground; }

private:
    bool hasOverlayBackground = false;
};

// The world that a screen shows behind its buttons. World objects without a parent are drawn in front of it.
class StateWorldView : public Host::SceneObject, public ScreenStack::IStateWorldView
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit StateWorldView(QQuickItem* parent = nullptr) : SceneObject(parent) { setZ(-10000); }

    Host::ISceneObject& Transform() override { return *this; }
};

}
