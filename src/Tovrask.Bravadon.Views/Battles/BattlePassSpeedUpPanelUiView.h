#pragma once

#include "Tovrask.Bravadon.Views/Battles/SpeedupButtonUiView.h"

#include <array>

namespace Tovrask::Bravadon::Views
{

// The buttons for the three speeds of a battle.
class BattlePassSpeedUpPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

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

    VIEW_PART(SpeedupButtonUiView, normalSpeedButtonComponent)
    VIEW_PART(SpeedupButtonUiView, speedUpButtonComponent)
    VIEW_PART(SpeedupButtonUiView, speedUp2ButtonComponent)
    Subscriptions clicks;
};

}
