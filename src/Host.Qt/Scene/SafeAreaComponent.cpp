#include "Host.Qt/Scene/SafeAreaComponent.h"

#include "Host.Qt/Scene/SimulatedSafeArea.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

namespace Host
{

SafeAreaComponent::SafeAreaComponent(QQuickItem* parent) : SceneObject(parent) { SetSafeAreaIfNeeded(); }

Rectangle SafeAreaComponent::GetSafeArea()
{
    return SimulatedSafeArea::GetSafeAreaWithOffsets().value_or(Stage::Current().Screen().SafeArea());
}

void SafeAreaComponent::ApplySafeArea(Rectangle area)
{
    const Vector2 screen = Stage::Current().Screen().Size();
    SetAnchors(
        {area.x / screen.x, area.y / screen.y}, {(area.x + area.width) / screen.x, (area.y + area.height) / screen.y});
    lastSafeArea = area;
    lastScreenSize = screen;
}

void SafeAreaComponent::SetSafeAreaIfNeeded()
{
    const Rectangle area = GetSafeArea();
    if (area != lastSafeArea || Stage::Current().Screen().Size() != lastScreenSize)
        ApplySafeArea(area);
}

void SafeAreaComponent::OnEnabled()
{
    SetSafeAreaIfNeeded();
    frameSubscription = Platform::Current()
                            .frames.During(FrameStage::Updaters)
                            .Subscribe(this, &SafeAreaComponent::SetSafeAreaIfNeeded);
}

void SafeAreaComponent::OnDisabled() { frameSubscription.End(); }

}
