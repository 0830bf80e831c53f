#pragma once

#include "Base/Event.h"

namespace Host
{
class FrameLoop;
}

namespace Tovrask::Audio
{

// The game has sound for as long as this lives.
class BravadonAudioSystem
{
public:
    explicit BravadonAudioSystem(Host::FrameLoop& frames);
    ~BravadonAudioSystem();

private:
    Subscription updating;
};

}
