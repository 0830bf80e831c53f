#include "Tovrask.Audio/BravadonAudioSystem.h"

#include "Host/FrameLoop.h"
#include "Tovrask.Audio/AudioManager.h"

namespace Tovrask::Audio
{

namespace
{

constexpr int MaxConcurrentAudioSources = 250;

}

BravadonAudioSystem::BravadonAudioSystem(Host::FrameLoop& frames)
{
    AudioManager::Init(MaxConcurrentAudioSources);
    updating = frames.During(Host::FrameStage::Audio).Subscribe([] { AudioManager::Update(); });
}

BravadonAudioSystem::~BravadonAudioSystem()
{
    AudioManager::SceneChange();
    AudioManager::End();
}

}
