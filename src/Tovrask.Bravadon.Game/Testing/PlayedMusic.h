#pragma once

#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"

namespace Tovrask::Bravadon::Game
{

// Requests this music. Returns true if the same music was already playing.
inline bool WasPlaying(Controllers::MusicController& controller, const char* music)
{
    // This call does not interrupt the same music. Other music ends, and the new music begins after a short delay.
    controller.Play(AssetReference(music), Controllers::MusicPlayMode::OverrideIfDifferentOrContinueExisting);
    return controller.IsPlaying();
}

}
