#include "Tovrask.Bravadon.Timeline/RandomTimelinePlayer.h"

#include "Base/Random.h"

namespace Tovrask::Bravadon::Timeline
{

Host::Director& RandomTimelinePlayer::Play()
{
    if (timelines.isEmpty())
        throw NullReferenceException("Timeline not set");

    Host::Director& chosen = Need(Random::Pick(timelines));
    chosen.Play();
    return chosen;
}

}
