#pragma once

#include "Tovrask.ScreenshotTools/ScreenshotTaker.h"

#include <QtCore/QObject>

namespace Tovrask::ScreenshotTools
{

// The key C takes a picture of the screen. Alt+C takes one for each aspect ratio.
class ScreenshotTakerComponent : public QObject
{
public:
    explicit ScreenshotTakerComponent(std::shared_ptr<IAspectRatioSetter> aspectRatioSetter);
    ~ScreenshotTakerComponent() override;

    std::vector<ScreenshotAspectRatio> AspectRatios = {{9, 21}, {1, 2}, {9, 16}, {3, 4}};

private:
    bool eventFilter(QObject* window, QEvent* event) override;

    ScreenshotTaker taker; // Destroying it cancels screenshots that are still running.
};

}
