#include "Tovrask.Bravadon.Timeline/RandomTimelinePlayer.h"

#include "Base/Random.h"

namespace Tovrask::Bravadon::Timeline
{

Host::Director& RandomTimelinePlayer::Play()
{
    if (timelines.isEmpty())
        throw NullReferenceException("Timeline not set");

    Host::Director& chosen = Need(timelines[Random::Range(0, static_cast<int32_t>(timelines.size()))]);
    chosen.Play();
    return chosen;
}

}
