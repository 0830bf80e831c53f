#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationButton.h"
#include "Tovrask.Bravadon.Views/Screens/OverlayCanvasUiView.h"

namespace Tovrask::Bravadon::Views
{

// The bar at the bottom, with the buttons to the game's main screens.
class NavigationUiView : public Tovrask::Bravadon::Views::OverlayCanvasUiView
{
    Q_OBJECT
    QML_ELEMENT
    // True if the bar lies below a tournament's board. The bubbles are then placed so that they do not cover the board.
    Q_PROPERTY(bool isBelowBoard MEMBER isBelowBoard NOTIFY isBelowBoardChanged)

public:
    using OverlayCanvasUiView::OverlayCanvasUiView;
    using Type = Data::NavigationButtonType;

    Event<Type> OnButtonClicked; // also raised for locked buttons
    Event<> OnUnlockAnimationFinished;

    NavigationButton& GetButton(Type type) const; // throws if the bar has no such button
    void SetButtonLocked(Type type, bool locked) { GetButton(type).SetLocked(locked); }
    bool IsButtonInteractable(Type type) const { return !GetButton(type).IsLocked(); }
    Host::Vector2 GetButtonCenterPosition(Type type) const; // the center of the button's icon, on the screen
    Host::SceneObject& StartButtonHintPosition() const { return GetButton(Type::Battle); }

    void Animate(Type selected);
    void SetBattleButtonText(const std::string& text) { battleButtonText->SetText(text); }
    void SetBelowBoard(bool isBelow);
    void PlayUnlockTimeline(Type type); // Throws for the battle button.
    void ShowNotificationTooltip(Type type, const std::string& text, const std::string& supplementaryText = {});
    void HideAllNotificationTooltips();

    bool IsNavigationBarVisible() const { return isUp; } // also true while the bar slides in
    // If true, the bar slides in from the bottom. If false, it disappears without an animation.
    void SetVisibility(bool visible) override;
    void Reveal(bool instant = false); // Reveal and Hide slide the bar, or move it at once if instant.
    void Hide(bool instant = false);

Q_SIGNALS:
    void isBelowBoardChanged();

protected:
    void OnCreated() override;

private:
    void Slide(bool up, bool instant);

    HOST_PART(TextComponent, battleButtonText)
    HOST_PART(Director, navigationTimelineIn)
    HOST_PART(Director, navigationTimelineOut)
    std::vector<NavigationButton*> buttons;
    bool isUp = false;
    bool isBelowBoard = false;
};

}
