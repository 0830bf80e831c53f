#include "Tovrask.Bravadon.Views/Diagnostics/FpsCounterUiView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void FpsCounterUiView::OnEnabled()
{
    timeLeft = updateInterval;
    accumulatedTime = 0;
    numberOfFramesDrawn = 0;
    frames =
        Host::Platform::Current().frames.During(Host::FrameStage::Updaters).Subscribe(this, &FpsCounterUiView::Step);
}

void FpsCounterUiView::Step(const Host::Frame& frame)
{
    timeLeft -= frame.unscaledDuration;
    accumulatedTime += frame.unscaledDuration;
    ++numberOfFramesDrawn;
    if (timeLeft > 0 || accumulatedTime <= 0)
        return;

    text->SetText(std::to_string(std::lrint(static_cast<float>(numberOfFramesDrawn) / accumulatedTime)));
    accumulatedTime = 0;
    numberOfFramesDrawn = 0;
    timeLeft = updateInterval;
}

}
