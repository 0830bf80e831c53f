#include "Host.Qt/Timelines/Track.h"

#include <algorithm>

namespace Host
{

double Track::Duration() const
{
    double end = 0;
    for (const Clip* clip : clips)
        end = std::max(end, clip->End());
    for (const Track* track : tracks)
        end = std::max(end, track->Duration());
    return end;
}

std::unique_ptr<Mixer> Track::MakeMixer(Director&) { return nullptr; }

double Timeline::Duration() const
{
    if (duration >= 0)
        return duration;

    double end = 0;
    for (const Track* track : tracks)
        end = std::max(end, track->Duration());
    return end;
}

}
