#include "Tovrask.Bravadon.Views/Battles/BattlePassSpeedUpPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattlePassSpeedUpPanelUiView::SetButtonStates(const std::array<Data::SpeedupButtonState, 3>& states)
{
    for (size_t i = 0; i < states.size(); i++)
    {
        Buttons()[i]->SetEnabled(states[i] != Data::SpeedupButtonState::Locked);
        Buttons()[i]->setProperty("look", states[i] == Data::SpeedupButtonState::Enabled ? "yellow" : "purple");
    }
}

void BattlePassSpeedUpPanelUiView::OnEnabled()
{
    for (size_t i = 0; i < Buttons().size(); i++)
        clicks.push_back(Buttons()[i]->OnClicked.Subscribe(
            [this, option = static_cast<Data::SpeedupOptionData>(i)] { OnSpeedUpButtonPressed.Raise(option); }));
}

}
