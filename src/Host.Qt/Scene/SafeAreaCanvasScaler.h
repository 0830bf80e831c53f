#pragma once

#include "Host/Scene/Geometry.h"

namespace Host
{

// Calculates the size of a template unit on a screen. All canvases share the scaler of the stage.
struct SafeAreaCanvasScaler
{
    enum class ScreenMatchMode
    {
        MatchWidthOrHeight,
        Expand, // The screen has at least the size of referenceResolution in units.
        Shrink  // The screen has at most the size of referenceResolution in units.
    };

    Vector2 referenceResolution;
    ScreenMatchMode screenMatchMode = ScreenMatchMode::Expand;
    float matchWidthOrHeight = 0; // 0 matches the width, 1 the height

    double ScaleFactor(Vector2 screenSize) const; // If a device is simulated, its size counts instead.
};

}
