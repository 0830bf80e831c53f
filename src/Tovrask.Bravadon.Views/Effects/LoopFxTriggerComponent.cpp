#include "Tovrask.Bravadon.Views/Effects/LoopFxTriggerComponent.h"

namespace Tovrask::Bravadon::Views
{

void LoopFxTriggerComponent::OnLoop(const std::string& state)
{
    if (!Enabled || state != stateName.toStdString() || fxComponent->IsPlaying())
        return;

    if (loopCount++ < loopFrequency)
        return;

    loopCount = 0;
    if (fxComponent->CanPlay())
        fxComponent->Play(nullptr);
}

}
