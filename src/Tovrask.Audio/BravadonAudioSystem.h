#pragma once

#include "Base/Event.h"

namespace Host
{
class FrameLoop;
}

namespace Tovrask::Audio
{

// The game has sound as long as this object exists.
class BravadonAudioSystem
{
public:
    explicit BravadonAudioSystem(Host::FrameLoop& frames);
    ~BravadonAudioSystem();

private:
    Subscription updating;
};

}
