#include "Host.Qt/Timelines/Track.h"

#include <algorithm>

namespace Host
{

namespace
{

void AddAll(const QList<Track*>& tracks, std::vector<Track*>& all)
{
    for (Track* track : tracks)
    {
        all.push_back(track);
        AddAll(track->Tracks(), all);
    }
}

}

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

std::vector<Track*> Timeline::AllTracks() const
{
    std::vector<Track*> all;
    AddAll(tracks, all);
    return all;
}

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
