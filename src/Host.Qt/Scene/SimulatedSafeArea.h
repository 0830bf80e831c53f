#pragma once

#include "Host/Scene/Geometry.h"

#include <optional>
#include <span>
#include <string>

namespace Host
{

// A simulated device for developers and for screenshots. The screens are laid out as on a device of this shape, in the
// middle of the real screen. All sizes are in screen points.
class SimulatedSafeArea
{
public:
    SimulatedSafeArea(float ratioX, float ratioY);

    static std::span<SimulatedSafeArea> All();

    static SimulatedSafeArea* Current(); // Null if no device is simulated.
    static void SetCurrent(SimulatedSafeArea* device);

    static std::optional<Rectangle> GetSafeArea();            // null if no device is simulated
    static std::optional<Rectangle> GetSafeAreaWithOffsets(); // GetSafeArea(), reduced by WidthOffset and HeightOffset

    const float RatioX;
    const float RatioY;
    std::string Name; // "9:18.5"
    float WidthOffset = 0;
    float HeightOffset = 0;

    Rectangle GetRect() const; // changes with the window size
    Rectangle RectIn(Vector2 screenSize) const;
};

}
