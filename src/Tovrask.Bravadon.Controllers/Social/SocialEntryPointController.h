#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Views/Social/SocialEntryPointUiView.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

// Updates the friends button of a screen. The button opens the list of friends.
class SocialEntryPointController
{
public:
    SocialEntryPointController(
        Context& context, ScreenStack::ScreenMachine& screenMachine, Views::SocialEntryPointUiView& view);

private:
    void SetupButton();
    void OnClick();

    Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    const Host::ScenePointer<Views::SocialEntryPointUiView> view;
    Timers::TimerFactory timerFactory;
    const Subscription clicks;
};

}
