#pragma once

#include "Tovrask.Bravadon.Views/Battles/SpeedupButtonUiView.h"

#include <array>

namespace Tovrask::Bravadon::Views
{

// The three speeds of battles.
class BattlePassSpeedUpPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::SpeedupButtonUiView* normalSpeedButtonComponent MEMBER
            normalSpeedButtonComponent REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::SpeedupButtonUiView* speedUpButtonComponent MEMBER speedUpButtonComponent REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::SpeedupButtonUiView* speedUp2ButtonComponent MEMBER speedUp2ButtonComponent REQUIRED)

public:
    using SceneObject::SceneObject;

    Base::Event<Data::SpeedupOptionData> OnSpeedUpButtonPressed;

    void UpdateState(Data::SpeedupButtonState normal, Data::SpeedupButtonState speed1, Data::SpeedupButtonState speed2);
    void SetLockedLeagueString(const std::string& speedupLockedString)
    {
        speedUpButtonComponent->SetLockedText(speedupLockedString);
    }

protected:
    void OnEnabled() override;
    void OnDisabled() override { clicks.clear(); }

private:
    std::array<SpeedupButtonUiView*, 3> Buttons() const
    {
        return {normalSpeedButtonComponent, speedUpButtonComponent, speedUp2ButtonComponent};
    }
    void HandleClick(SpeedupButtonUiView* clicked);

    SpeedupButtonUiView* normalSpeedButtonComponent = nullptr;
    SpeedupButtonUiView* speedUpButtonComponent = nullptr;
    SpeedupButtonUiView* speedUp2ButtonComponent = nullptr;
    Subscriptions clicks;
};

}
