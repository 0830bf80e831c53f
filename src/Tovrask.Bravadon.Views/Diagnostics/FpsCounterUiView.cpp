#include "Tovrask.Bravadon.Views/Diagnostics/FpsCounterUiView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void FpsCounterUiView::OnEnabled()
{
    BeginInterval();
    frames =
        Host::Platform::Current().frames.During(Host::FrameStage::Updaters).Subscribe(this, &FpsCounterUiView::Step);
}

void FpsCounterUiView::BeginInterval()
{
    timeLeft = updateInterval;
    accumulatedTime = 0;
    numberOfFramesDrawn = 0;
}

void FpsCounterUiView::Step(const Host::Frame& frame)
{
    timeLeft -= frame.unscaledDuration;
    accumulatedTime += frame.unscaledDuration;
    ++numberOfFramesDrawn;
    if (timeLeft > 0 || accumulatedTime <= 0)
        return;

    const float fps = static_cast<float>(numberOfFramesDrawn) / accumulatedTime;
    text->SetText(std::to_string(std::lrint(fps)));
    BeginInterval();
}

}
