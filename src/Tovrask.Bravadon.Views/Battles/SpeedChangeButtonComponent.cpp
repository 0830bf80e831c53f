#include "Tovrask.Bravadon.Views/Battles/SpeedChangeButtonComponent.h"

#include "Host/Platform.h"

namespace Tovrask::Bravadon::Views
{

void SpeedChangeButtonComponent::OnCreated()
{
    SceneObject::OnCreated();
    button->SetActive(IsSpeedChangeEnabled);
    button->OnClicked.Add([this] { ChangeSpeed(); });
}

void SpeedChangeButtonComponent::ChangeSpeed() const
{
    Host::TimeScale& scale = Host::Platform::Current().frames.Scale();
    const auto speed = scale.BaseValue();
    switch (changeType)
    {
    case Decrease:
        return scale.SetBaseValue(speed / factor);
    case Increase:
        return scale.SetBaseValue(speed * factor);
    case Pause: // After a pause, the game always continues at normal speed.
        return scale.SetBaseValue(speed > 0 ? 0 : 1);
    }
}

}
