#include "Tovrask.Bravadon.Views/Battles/BattleOvertimeUiView.h"

namespace Tovrask::Bravadon::Views
{

void BattleOvertimeUiView::SetCountdownValue(int seconds)
{
    if (shownSeconds == seconds)
        return;

    shownSeconds = seconds;
    countdownText->SetText(std::to_string(seconds));
}

void BattleOvertimeUiView::Show()
{
    if (IsActive())
        return;

    SetActive(true);
    overtimeTimeline->PlayFromStart();
}

}
