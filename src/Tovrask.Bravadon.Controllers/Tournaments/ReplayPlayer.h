#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Puts a stored battle on the board, where it is fought again. A temporary guest player leads the lower army.
class ReplayPlayer
{
public:
    ReplayPlayer(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine)
        : context(context), screenMachine(screenMachine)
    {
    }

    // Both functions throw if the battle cannot be fought. The player and the screens then stay as they are.
    void StartReplay(const std::string& replayPath); // one of ReplaySaver::GetAllReplayFilePaths()
    void StartReplay(const Ref<Simulation::ReplayStorage::Replay>& replay);

private:
    Controllers::Context& context;
    ScreenStack::ScreenMachine& screenMachine;
};

}
