#include "Host.Qt/Scene/SafeAreaCanvasScaler.h"

#include "Host.Qt/Scene/SimulatedSafeArea.h"

#include <algorithm>
#include <cmath>

namespace Host
{

double SafeAreaCanvasScaler::ScaleFactor(Vector2 screenSize) const
{
    const SimulatedSafeArea* device = SimulatedSafeArea::Current();
    const Rectangle screen = device ? device->RectIn(screenSize) : Rectangle{0, 0, screenSize.x, screenSize.y};
    const double across = static_cast<double>(screen.width) / referenceResolution.x;
    const double down = static_cast<double>(screen.height) / referenceResolution.y;
    switch (screenMatchMode)
    {
    case ScreenMatchMode::MatchWidthOrHeight:
        return std::exp2(std::lerp(std::log2(across), std::log2(down), std::clamp<double>(matchWidthOrHeight, 0, 1)));
    case ScreenMatchMode::Expand:
        return std::min(across, down);
    case ScreenMatchMode::Shrink:
        return std::max(across, down);
    }
    return 0;
}

}
