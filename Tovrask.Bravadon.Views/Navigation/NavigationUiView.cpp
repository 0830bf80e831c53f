#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"

namespace Tovrask::Bravadon::Views
{

void NavigationUiView::OnCreated()
{
    OverlayCanvasUiView::OnCreated();
    buttons = FindAll<NavigationButton>();
    for (NavigationButton* button : buttons)
        button->OnClicked().Add([this, type = button->ButtonType()] { OnButtonClicked.Raise(type); });
}

NavigationButton& NavigationUiView::GetButton(Data::NavigationButtonType type) const
{
    const auto button = std::ranges::find(buttons, type, &NavigationButton::ButtonType);
    if (button == buttons.end())
        throw ArgumentException("The navigation bar has no such button.", "type");
    return **button;
}

void NavigationUiView::SetVisibility(bool visible)
{
    Show(visible);
    if (visible && !isUp)
    {
        navigationTimelineOut->Stop();
        navigationTimelineIn->PlayFromStart();
    }
    isUp = visible;
}

void NavigationUiView::Hide()
{
    if (!std::exchange(isUp, false))
        return;

    navigationTimelineIn->Stop();
    navigationTimelineOut->PlayFromStart();
}

}
