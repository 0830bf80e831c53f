#pragma once

namespace Tovrask::Bravadon::Data
{

enum class MusicPlayMode
{
    OverrideIfDifferentOrContinueExisting,
    KeepExisting,
    Override,
};

enum class StopMusicTransitionTrigger
{
    AtStartOfTransitionOut,
    AtEndOfTransitionOut,
    Default, // It plays on until the next screen asks for other music.
};

}
