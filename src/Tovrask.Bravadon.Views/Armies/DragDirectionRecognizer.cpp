#include "Tovrask.Bravadon.Views/Armies/DragDirectionRecognizer.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

bool IsInRange(float difference, DragDirectionRecognizer::Range range)
{
    return difference >= range.first && difference <= range.second;
}

}

void DragDirectionRecognizer::DetermineTouchOrientation(const Host::PointerDrag& drag)
{
    const auto unitsPerPixel = static_cast<float>(1 / Host::Stage::Current().PixelsPerUnit());
    const Host::Vector2 way = (drag.point - drag.pressedAt) * unitsPerPixel;
    DraggingMode = GetDraggingMode(way.x, way.y);
}

DragMode DragDirectionRecognizer::GetDraggingMode(float xDifference, float yDifference) const
{
    const bool movedSideways = !IsInRange(xDifference, HorizontalThreshold);
    const bool movedUpOrDown = !IsInRange(yDifference, VerticalThreshold);
    if (movedSideways && movedUpOrDown)
        return conflictResolver(xDifference, yDifference);
    if (movedSideways)
        return DragMode::Horizontal;
    return movedUpOrDown ? DragMode::Vertical : DragMode::None;
}

}
