#include "Tovrask.Bravadon.Views/Battles/BattlePassSpeedUpPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattlePassSpeedUpPanelUiView::UpdateState(
    Data::SpeedupButtonState normal, Data::SpeedupButtonState speed1, Data::SpeedupButtonState speed2)
{
    normalSpeedButtonComponent->SetState(normal);
    speedUpButtonComponent->SetState(speed1);
    speedUp2ButtonComponent->SetState(speed2);
}

void BattlePassSpeedUpPanelUiView::OnEnabled()
{
    for (SpeedupButtonUiView* button : Buttons())
        clicks.push_back(button->OnClick.Subscribe(this, &BattlePassSpeedUpPanelUiView::HandleClick));
}

void BattlePassSpeedUpPanelUiView::HandleClick(SpeedupButtonUiView* clicked)
{
    if (clicked->CurrentState() != Data::SpeedupButtonState::Locked)
        return OnSpeedUpButtonPressed.Raise(clicked->SpeedupOption());

    // Only one button at a time shows how to unlock its speed.
    for (SpeedupButtonUiView* button : Buttons())
        button->StopLockedTimeline();
    clicked->PlayLockedTimeline();
}

}
