#include "Tovrask.Bravadon.Views/Battles/SimulationWorldView.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void SimulationUpdaterComponent::OnEnabled()
{
    const auto update = [this](const Host::Frame& frame)
    {
        if (OnUpdate)
            OnUpdate(static_cast<float>(frame.duration));
    };
    frameSubscription = Host::Platform::Current().frames.During(Host::FrameStage::Updaters).Subscribe(update);
}

}
