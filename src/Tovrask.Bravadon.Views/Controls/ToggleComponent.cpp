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
    for (Host::Director* timeline : {toggleOnTimeline, toggleOffTimeline})
    {
        if (timeline)
            timeline->Stop();
    }
    if (Host::Director* timeline = state ? toggleOnTimeline : toggleOffTimeline; animate && timeline)
        return timeline->PlayFromStart();

    value = state ? 1 : 0;
    Q_EMIT valueChanged();
}

void ToggleComponent::OnClick()
{
    const bool state = !State();
    const AssetReference sound(clickedAudio.toStdString()); // A copy does not depend on the lifetime of this switch.
    Toggle(state, true);
    OnClicked.Raise(state);
    Audio::AudioManager::PlayOneShot(sound); // Played last, so that it can be heard if this switch turns sounds on.
}

}
