#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A screen with a button that closes it.
class ClosableStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }

protected:
    VIEW_PART(ButtonComponent, closeButton)
};

}
