#pragma once

#include "Host.Qt/Input/IDragHandler.h"

#include <functional>
#include <utility>

namespace Tovrask::Bravadon::Views
{

enum class DragMode
{
    None,
    Horizontal,
    Vertical,
};

// Recognizes whether a finger scrolls the panel or pulls a card out of it.
class DragDirectionRecognizer
{
public:
    // The differences are in units of the stage, not in pixels, and y grows upwards.
    using DragModeResolver = std::function<DragMode(float xDifference, float yDifference)>;
    using Range = std::pair<float, float>;

    static constexpr Range HorizontalThreshold{-15, 15};
    static constexpr Range VerticalThreshold{-3, 3};

    // The resolver is called for diagonal movements.
    explicit DragDirectionRecognizer(DragModeResolver conflictResolver) : conflictResolver(std::move(conflictResolver))
    {
    }

    DragMode DraggingMode = DragMode::None;

    void DetermineTouchOrientation(const Host::PointerDrag& drag);
    void EndDrag() { DraggingMode = DragMode::None; }

    DragMode GetDraggingMode(float xDifference, float yDifference) const;

private:
    DragModeResolver conflictResolver;
};

}
