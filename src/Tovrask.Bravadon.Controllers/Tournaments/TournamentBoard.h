#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::ScreenStack
{
class IStateBase;
}

namespace Tovrask::Bravadon::Config
{
struct TournamentStateConfig;
}

namespace Tovrask::Bravadon::Logic
{
class TournamentStateModel;
}

namespace Tovrask::Bravadon::Views
{
class TournamentStateUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class StateTimers;

// The objects that the board's screen shares with its companions, the controllers that do the screen's work. All of
// these objects outlive the companions.
struct TournamentBoard
{
    Controllers::Context& Context;
    ScreenStack::ScreenMachine& Machine;
    ScreenStack::IStateBase& Screen;
    Views::TournamentStateUiView& UiView;
    Logic::TournamentStateModel& Model;
    const Config::TournamentStateConfig& Config;
    AssetBundles::IAssetLoaderFactory& AssetFactory;
    StateTimers& Timers;

    bool IsOnTop() const;
};

}
