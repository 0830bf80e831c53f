#include "Tovrask.Bravadon.Game/BravadonAudioSystem.h"

#include "Host/FrameLoop.h"
#include "Tovrask.Audio/AudioManager.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

constexpr int MaxConcurrentAudioSources = 250;

}

BravadonAudioSystem::BravadonAudioSystem(Host::FrameLoop& frames)
{
    Audio::AudioManager::Init(MaxConcurrentAudioSources);
    updating = frames.During(Host::FrameStage::Audio).Subscribe([] { Audio::AudioManager::Update(); });
}

BravadonAudioSystem::~BravadonAudioSystem() { Audio::AudioManager::End(); }

}
