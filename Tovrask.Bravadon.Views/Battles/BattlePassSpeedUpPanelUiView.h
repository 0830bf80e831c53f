#pragma once

#include "Tovrask.Bravadon.Data/Battles/SpeedupButtonState.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <array>

namespace Tovrask::Bravadon::Views
{

// The three speeds of battles.
class BattlePassSpeedUpPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* normalButton MEMBER normalButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* speedup1Button MEMBER speedup1Button REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* speedup2Button MEMBER speedup2Button REQUIRED)

public:
    using SceneObject::SceneObject;

    Base::Event<Data::SpeedupOptionData> OnSpeedUpButtonPressed;

    // In the order of the options.
    void SetButtonStates(const std::array<Data::SpeedupButtonState, 3>& states);

protected:
    void OnEnabled() override;
    void OnDisabled() override { clicks.clear(); }

private:
    std::array<ButtonComponent*, 3> Buttons() const { return {normalButton, speedup1Button, speedup2Button}; }

    ButtonComponent* normalButton = nullptr;
    ButtonComponent* speedup1Button = nullptr;
    ButtonComponent* speedup2Button = nullptr;
    Subscriptions clicks;
};

}
