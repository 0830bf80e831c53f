#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"

#include "Host.Qt/Scene/Stage.h"

namespace Tovrask::Bravadon::Views
{

void NavigationUiView::OnCreated()
{
    OverlayCanvasUiView::OnCreated();
    buttons = FindAll<NavigationButton>();
    for (NavigationButton* button : buttons)
    {
        button->OnClicked().Add([this, type = button->ButtonType()] { OnButtonClicked.Raise(type); });
        if (Host::Director* const unlock = button->UnlockTimeline())
            unlock->OnStopped.Add([this] { OnUnlockAnimationFinished.Raise(); });
    }
    Animate(Type::Battle); // The battle button is selected at first.
}

NavigationButton& NavigationUiView::GetButton(Type type) const
{
    const auto button = std::ranges::find(buttons, type, &NavigationButton::ButtonType);
    if (button == buttons.end())
        throw ArgumentException("The navigation bar has no such button.", "type");
    return **button;
}

Host::Vector2 NavigationUiView::GetButtonCenterPosition(Type type) const
{
    return Host::Stage::Current().Screen().CenterOf(GetButton(type).Icon());
}

void NavigationUiView::Animate(Type selected)
{
    for (NavigationButton* button : buttons)
        button->SetSelected(button->ButtonType() == selected);
}

void NavigationUiView::SetBelowBoard(bool isBelow)
{
    isBelowBoard = isBelow;
    Q_EMIT isBelowBoardChanged();
}

void NavigationUiView::PlayUnlockTimeline(Type type)
{
    Host::Director* const unlock = GetButton(type).UnlockTimeline();
    if (!unlock)
        throw InvalidOperationException("This button of the navigation bar has no unlock timeline.");
    unlock->PlayFromStart();
}

void NavigationUiView::ShowNotificationTooltip(Type type, const std::string& text, const std::string& supplementaryText)
{
    GenericNotificationUiView* const bubble = GetButton(type).Bubble();
    if (!bubble)
        return; // Only some buttons have a bubble.

    HideAllNotificationTooltips();
    bubble->ShowNotification(text, supplementaryText);
}

void NavigationUiView::HideAllNotificationTooltips()
{
    for (const NavigationButton* button : buttons)
    {
        if (GenericNotificationUiView* const bubble = button->Bubble())
            bubble->HideNotification();
    }
}

void NavigationUiView::SetVisibility(bool visible)
{
    Show(visible);
    Slide(visible, !visible);
}

void NavigationUiView::Reveal(bool instant) { Slide(true, instant); }
void NavigationUiView::Hide(bool instant) { Slide(false, instant); }

void NavigationUiView::Slide(bool up, bool instant)
{
    // An instant change also ends a slide in the same direction that is still running.
    if (isUp == up && !instant)
        return;

    isUp = up;
    navigationTimelineIn->Stop();
    navigationTimelineOut->Stop();
    Host::Director& timeline = up ? *navigationTimelineIn : *navigationTimelineOut;
    if (instant)
        timeline.PlayInstant();
    else
        timeline.PlayFromStart();
}

}
