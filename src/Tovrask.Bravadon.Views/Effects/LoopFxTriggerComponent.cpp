#include "Tovrask.Bravadon.Views/Effects/LoopFxTriggerComponent.h"

namespace Tovrask::Bravadon::Views
{

void LoopFxTriggerComponent::OnLoop(const std::string& state)
{
    if (!Enabled || state != stateName.toStdString() || fxComponent->IsPlaying())
        return;

    // loopFrequency is the number of loops between two effects.
    if (loopCount < loopFrequency)
    {
        ++loopCount;
        return;
    }

    loopCount = 0;
    if (fxComponent->CanPlay())
        fxComponent->Play(/*fxData=*/nullptr);
}

}
