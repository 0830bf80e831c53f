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
    if (changeType == Pause)
        scale.SetBaseValue(scale.BaseValue() > 0 ? 0 : 1);
    else
        scale.SetBaseValue(changeType == Increase ? scale.BaseValue() * factor : scale.BaseValue() / factor);
}

}
