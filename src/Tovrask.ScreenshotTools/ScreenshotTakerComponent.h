#pragma once

#include "Tovrask.ScreenshotTools/ScreenshotTaker.h"

#include <QtCore/QObject>

namespace Tovrask::ScreenshotTools
{

// C takes a picture of the screen, Alt and C one for each shape of screen.
class ScreenshotTakerComponent : public QObject
{
public:
    explicit ScreenshotTakerComponent(std::shared_ptr<IAspectRatioSetter> aspectRatioSetter);
    ~ScreenshotTakerComponent() override;

    std::vector<ScreenshotAspectRatio> AspectRatios = {{9, 21}, {1, 2}, {9, 16}, {3, 4}};

private:
    bool eventFilter(QObject* window, QEvent* event) override;

    ScreenshotTaker taker; // Its pictures end with it.
};

}
