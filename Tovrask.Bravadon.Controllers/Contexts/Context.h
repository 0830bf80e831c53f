#pragma once

#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::AutoOpenStates
{
class AutoOpenStatesSolver;
}

namespace Tovrask::Bravadon::Views
{
class CameraWorldView;
}

namespace Tovrask::Bravadon::Controllers
{

// What the screens are drawn with.
struct ScreenContext
{
    Views::CameraWorldView* WorldCamera = nullptr;
};

// What every screen is given. The start-up makes it, and it lives until the game ends.
struct Context
{
    Context(
        const Config::StartupStateConfig& authored, ApplicationEvents::ApplicationEventsDispatcher& eventsDispatcher);
    ~Context();

    Logic::UserContext User;
    Logic::ApplicationContext Application;
    Native::NativeFactory NativeFactory;
    ScreenContext Screen;
    Pooling::InstanceProvider TournamentInstanceProvider; // boards and champions, for one battle after the other
    Pooling::InstanceProvider HomeInstanceProvider;
    std::unique_ptr<AutoOpenStates::AutoOpenStatesSolver> AutoOpenSolver; // Null until the start-up is over.
};

}
