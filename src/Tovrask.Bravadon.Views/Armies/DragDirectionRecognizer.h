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

// Tells whether a finger wants to scroll the panel or to pull a card out of it.
class DragDirectionRecognizer
{
public:
    // Units of the stage; y grows upwards.
    using DragModeResolver = std::function<DragMode(float xDifference, float yDifference)>;
    using Range = std::pair<float, float>;

    static constexpr Range HorizontalThreshold{-15, 15};
    static constexpr Range VerticalThreshold{-3, 3};

    // The resolver decides about slanting movements.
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
