#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Data/Battles/SpeedupButtonState.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// The button for one of the speeds of a battle. A locked button shows how to unlock the speed.
class SpeedupButtonUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int speedupOption MEMBER speedupOption REQUIRED) // a SpeedupOptionData
    Q_PROPERTY(double factor MEMBER factor REQUIRED)

public:
    using SceneObject::SceneObject;

    Base::Event<SpeedupButtonUiView*> OnClick;

    Data::SpeedupOptionData SpeedupOption() const { return static_cast<Data::SpeedupOptionData>(speedupOption); }
    Data::SpeedupButtonState CurrentState() const { return currentState; }

    void SetState(Data::SpeedupButtonState state);
    void SetLockedText(const std::string& text) { lockedText->SetText(text); }
    void PlayLockedTimeline() { lockedTimeline->PlayFromStart(); }
    void StopLockedTimeline() { lockedTimeline->StopAndReset(); }

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override { click.End(); }

private:
    int speedupOption = 0;
    double factor = 1;
    VIEW_PART(ButtonComponent, button)
    HOST_PART(Director, lockedTimeline)
    HOST_PART(SceneObject, lockedState) // Only one of these three objects is active.
    HOST_PART(SceneObject, availableState)
    HOST_PART(SceneObject, activatedState)
    HOST_PART(TextComponent, lockedText)

    Data::SpeedupButtonState currentState{};
    Subscription click;
};

}
