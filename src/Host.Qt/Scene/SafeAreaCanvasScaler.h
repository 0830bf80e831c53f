#pragma once

#include "Host/Scene/Geometry.h"

namespace Host
{

// How large a unit of the templates is on a screen. The stage has the one that all canvases share.
struct SafeAreaCanvasScaler
{
    enum class ScreenMatchMode
    {
        MatchWidthOrHeight,
        Expand, // The screen has at least the units of the reference.
        Shrink  // The screen has at most the units of the reference.
    };

    Vector2 referenceResolution;
    ScreenMatchMode screenMatchMode = ScreenMatchMode::Expand;
    float matchWidthOrHeight = 0; // from 0, the width, to 1, the height

    double ScaleFactor(Vector2 screenSize) const; // While a device is simulated, for that device within the screen.
};

}
