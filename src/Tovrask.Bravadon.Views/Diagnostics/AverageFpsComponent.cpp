#include "Tovrask.Bravadon.Views/Diagnostics/AverageFpsComponent.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void AverageFpsComponent::OnEnabled()
{
    numberOfFrames = 0;
    averageFps = 0;
    frames =
        Host::Platform::Current().frames.During(Host::FrameStage::Updaters).Subscribe(this, &AverageFpsComponent::Step);
}

// Measures in real time. In game time, the frame rate would be too low in a fast battle, and infinite in a paused one.
void AverageFpsComponent::Step(const Host::Frame& frame)
{
    if (frame.unscaledDuration <= 0)
        return;

    // The backend expects the average of the single frames' rates, not the number of frames divided by the time.
    ++numberOfFrames;
    const float fps = 1 / frame.unscaledDuration;
    averageFps += (fps - averageFps) / static_cast<float>(numberOfFrames);
}

}
