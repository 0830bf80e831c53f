#include "Tovrask.Bravadon.Views/Controls/ToggleComponent.h"

#include "Host.Qt/Input/PointerArea.h"
#include "Tovrask.Audio/AudioManager.h"

namespace Tovrask::Bravadon::Views
{

ToggleComponent::ToggleComponent(QQuickItem* parent) : SceneObject(parent)
{
    auto* const area = new Host::PointerArea(this);
    area->SetAnchors({0, 0}, {1, 1});
    area->setZ(1); // above the switch's pictures
    area->OnClicked.Add([this] { OnClick(); });
}

void ToggleComponent::Toggle(bool state, bool animate)
{
    // After quick taps, one of these timelines may still be playing.
    if (toggleOnTimeline)
        toggleOnTimeline->Stop();
    if (toggleOffTimeline)
        toggleOffTimeline->Stop();

    Host::Director* const timeline = state ? toggleOnTimeline : toggleOffTimeline;
    if (animate && timeline)
        return timeline->PlayFromStart(); // The timeline moves `value` to the new state.

    value = state ? 1 : 0;
    Q_EMIT valueChanged();
}

void ToggleComponent::OnClick()
{
    const bool state = !State();
    Toggle(state, /*animate=*/true);
    OnClicked.Raise(state);
    // Played last, so that it can be heard if this switch turns sounds on.
    Audio::AudioManager::PlayOneShot(AssetReference(clickedAudio.toStdString()));
}

}
