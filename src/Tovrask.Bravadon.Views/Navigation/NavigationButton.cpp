#include "Tovrask.Bravadon.Views/Navigation/NavigationButton.h"

namespace Tovrask::Bravadon::Views
{

void NavigationButton::SetSelected(bool selected)
{
    if (isSelected == selected)
        return;

    Change(isSelected, selected);
    (selected ? deselectTimeline : selectTimeline)->Stop();
    (selected ? selectTimeline : deselectTimeline)->PlayFromStart();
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
