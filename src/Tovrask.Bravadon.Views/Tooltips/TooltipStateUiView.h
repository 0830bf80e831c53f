#pragma once

#include "Host.Qt/Scene/Lift.h"
#include "Tovrask.Bravadon.Views/Controls/TouchDetectorComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

// A tooltip above a screen. Any touch closes the tooltip.
class TooltipStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<Host::Vector2>& OnTouchBegan() { return touchDetectorComponent->OnTouchBeganDetected; }

    void InstantiateTooltip(const TooltipViewData& data, const AssetBundles::ViewTemplate& bubble);
    // `position` is the point that the arrow points at.
    void SetParentPosition(QPointF position) { tooltipParent->setPosition(position); }
    // Shows the source above the dark background of a tutorial tooltip. Call this after this view has got its sorting
    // order.
    void LiftSource(const TooltipViewData& data);
    void TryReparentSource() { lift.reset(); }

private:
    void PlaceParentAt(const Host::SceneObject& source);

    VIEW_PART(TouchDetectorComponent, touchDetectorComponent)
    HOST_PART(SceneObject, tooltipParent)
    HOST_PART(SceneObject, background) // only visible for a tutorial tooltip
    std::optional<Host::Lift> lift;    // keeps the source above the background
};

}
