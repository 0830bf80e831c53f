#include "Tovrask.Bravadon.Views/Navigation/NavigationButton.h"

namespace Tovrask::Bravadon::Views
{

void NavigationButton::SetSelected(bool selected)
{
    if (isSelected == selected)
        return;

    isSelected = selected;
    Q_EMIT lookChanged();
    if (selected)
    {
        deselectTimeline->Stop();
        selectTimeline->PlayFromStart();
    }
    else
    {
        selectTimeline->Stop();
        deselectTimeline->PlayFromStart();
    }
}

void NavigationButton::SetNotification(bool isShown)
{
    if (notification)
        notification->SetActive(isShown);
}

void NavigationButton::SetSpecialNotification(bool isShown)
{
    if (specialNotification)
        specialNotification->SetActive(isShown);
}

void NavigationButton::Change(bool& flag, bool value)
{
    if (std::exchange(flag, value) != value)
        Q_EMIT lookChanged();
}

}
