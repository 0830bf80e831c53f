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

public:
    using OverlayCanvasUiView::OverlayCanvasUiView;

    Base::Event<Data::NavigationButtonType> OnButtonClicked; // Of locked buttons, too.

    NavigationButton& GetButton(Data::NavigationButtonType type) const; // Throws when the bar has none.
    void SetButtonLocked(Data::NavigationButtonType type, bool locked) { GetButton(type).SetLocked(locked); }
    bool IsButtonInteractable(Data::NavigationButtonType type) const { return !GetButton(type).IsLocked(); }

    void SetVisibility(bool visible) override; // The bar slides in from the bottom, but hides at once.
    void Hide();                               // Slides the bar out.

protected:
    void OnCreated() override;

private:
    HOST_PART(Director, navigationTimelineIn)
    HOST_PART(Director, navigationTimelineOut)
    std::vector<NavigationButton*> buttons;
    bool isUp = false;
};

}
