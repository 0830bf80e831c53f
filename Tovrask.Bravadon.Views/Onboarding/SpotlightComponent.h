#pragma once

#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// Darkens the screen except for one spot. Its points are those of the stage.
class SpotlightComponent : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using CanvasComponent::CanvasComponent;

    void SetSpotlightSize(QSizeF size);
    void SetPosition(QPointF worldPosition);
    void SetPosition(const QQuickItem& target, QPointF offset = {});

    void PlayAtPosition(const QQuickItem& target); // It closes in on the target and fades again.
    void PlayIn(QPointF worldPosition, QSizeF size, int layer);
    void Disable();
    Host::Director& IntroDirector() const { return *introDirector; }
    Host::Director& OutroDirector() const { return *outroDirector; }
    bool IsLit() const { return holeTransform->IsActiveInHierarchy(); }

private:
    HOST_PART(Director, transitionDirector)
    HOST_PART(Director, introDirector)
    HOST_PART(Director, outroDirector)
    HOST_PART(SceneObject, holeTransform)
};

QPointF CenterOnStage(const QQuickItem& item);

}
