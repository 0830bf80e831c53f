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
    Default, // The music continues until another screen requests different music.
};

}
