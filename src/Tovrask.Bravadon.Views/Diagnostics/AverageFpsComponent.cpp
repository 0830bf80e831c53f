#include "Tovrask.Bravadon.Views/Diagnostics/AverageFpsComponent.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

// Measures in real time. In game time, the frame rate would be too low in a fast battle, and infinite in a paused one.
void AverageFpsComponent::OnEnabled()
{
    numberOfFrames = 0;
    averageFps = 0;
    frames = Host::Platform::Current()
                 .frames.During(Host::FrameStage::Updaters)
                 .Subscribe(
                     [this](const Host::Frame& frame)
                     {
                         if (frame.unscaledDuration > 0)
                             averageFps +=
                                 (1 / frame.unscaledDuration - averageFps) / static_cast<float>(++numberOfFrames);
                     });
}

}
