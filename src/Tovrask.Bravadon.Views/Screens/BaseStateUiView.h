#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Views/Screens/StateViews.h"

namespace Tovrask::Bravadon::Views
{

// The root of a screen that has a controller. The view raises key events even if other screens cover it. The controller
// decides whether a key is meant for its screen.
class BaseStateUiView : public Tovrask::Bravadon::Views::StateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Base::Event<> OnBackButtonPressed;
    Base::Event<> OnEmptyButtonPressed; // The F4 key. No screen uses it.

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CheckKeys();

    Subscription frames;
};

}
