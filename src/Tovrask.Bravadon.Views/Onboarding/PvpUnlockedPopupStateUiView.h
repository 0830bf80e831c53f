/*
 * A popup with a single enter button: the owner sets its caption and listens to its clicks, and
 * the view itself does not react to them.
 */
#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class PvpUnlockedPopupStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& EnterButtonClicked() { return enterButton->OnClicked; }
    void SetEnterButtonText(const std::string& text) { enterButton->SetText(text); }

private:
    VIEW_PART(ButtonComponent, enterButton)
};

}
