#include "Tovrask.Bravadon.Logic/Battles/TimeScaleProvider.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Logic
{

TimeScaleProvider TimeScaleProvider::Engine() { return TimeScaleProvider(&Host::Platform::Current().frames.Scale()); }

float TimeScaleProvider::GetTimeScale() const { return timeScale ? timeScale->Effective() : 1; }

float TimeScaleProvider::GetBaseValue() const { return timeScale ? timeScale->BaseValue() : 1; }

void TimeScaleProvider::SetTimeScale(float scale) const
{
    if (timeScale)
        timeScale->SetBaseValue(scale);
}

}
