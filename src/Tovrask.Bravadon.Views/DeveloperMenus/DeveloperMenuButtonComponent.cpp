#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperMenuButtonComponent.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

void DeveloperMenuButtonComponent::OnCreated()
{
    instance = this;
    originalPosition = position();
    LazyAssetComponent::OnCreated();
}

void DeveloperMenuButtonComponent::OnAssetLoad(Host::ISceneObject& made)
{
    developerMenuButton = &Need(made.Find<ButtonComponent>());
    click = developerMenuButton->OnClicked.Subscribe([this] { OnClicked.Raise(); });
}

void DeveloperMenuButtonComponent::SetButtonLabel(const std::string& label)
{
    if (developerMenuButton)
        developerMenuButton->SetText(label);
}

void DeveloperMenuButtonComponent::HandleDrag(const Host::PointerDrag& drag)
{
    const QPointF point = Host::Stage::Current().Screen().PointIn(*parentItem(), drag.point);
    setPosition(point - QPointF(width(), height()) / 2);
}

}
