#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Views/Screens/StateViews.h"

namespace Tovrask::Bravadon::Views
{

// The root of a screen that has a controller. Every such view hears the keys, also when others cover it: the
// controller decides whether they are meant for it.
class BaseStateUiView : public Tovrask::Bravadon::Views::StateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Base::Event<> OnBackButtonPressed;
    Base::Event<> OnEmptyButtonPressed; // F4. No screen answers it.

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CheckKeys();

    Subscription frames;
};

}
