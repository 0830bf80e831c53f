#pragma once

#include "Host/Scene/Geometry.h"

#include <optional>
#include <span>
#include <string>

namespace Host
{

// For developers and for screenshots: the screens lay themselves out as on a device of this shape, which lies in the
// middle of the real screen. All measures are screen points.
class SimulatedSafeArea
{
public:
    SimulatedSafeArea(float ratioX, float ratioY);

    static std::span<SimulatedSafeArea> All();

    static SimulatedSafeArea* Current(); // Null: the real screen counts.
    static void SetCurrent(SimulatedSafeArea* device);

    static std::optional<Rectangle> GetSafeArea();            // of the current device
    static std::optional<Rectangle> GetSafeAreaWithOffsets(); // less the width and height of its offsets

    const float RatioX;
    const float RatioY;
    std::string Name; // "9:18.5"
    float WidthOffset = 0;
    float HeightOffset = 0;

    Rectangle GetRect() const; // It follows the window.
    Rectangle RectIn(Vector2 screenSize) const;
};

}
