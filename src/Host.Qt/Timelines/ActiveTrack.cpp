#include "Host.Qt/Timelines/ActiveTrack.h"

#include "Base/Errors.h"
#include "Host.Qt/Timelines/TargetProperty.h"

#include <algorithm>

namespace Host
{

namespace
{

class ActiveMixer : public Mixer
{
public:
    ActiveMixer(const QString& property, ActiveTrack::StateAfterwards afterwards)
        : property(property), afterwards(afterwards)
    {
    }

    void Evaluate(const TrackFrame& frame) override
    {
        if (property.TryBind(frame.target))
            property.Write(std::ranges::any_of(frame.clips, &ClipState::IsActive));
    }

    void Stop() override
    {
        if (afterwards == ActiveTrack::Revert)
            property.Revert();
        else if (afterwards != ActiveTrack::LeaveAsIs)
            property.Write(afterwards == ActiveTrack::Active);
    }

private:
    TargetProperty property;
    const ActiveTrack::StateAfterwards afterwards;
};

class ChangeMixer : public Mixer
{
public:
    explicit ChangeMixer(const QString& property) : property(property) {}

    void Evaluate(const TrackFrame& frame) override
    {
        if (!property.TryBind(frame.target))
            return;

        const auto active = std::ranges::find_if(frame.clips, &ClipState::IsActive);
        const Clip* found = active == frame.clips.end() ? nullptr : active->clip;
        if (found == shown)
            return;

        shown = found;
        if (found)
            property.Write(Base::As<const ChangeClip>(found)->value);
        else
            property.Revert();
    }

    void Stop() override
    {
        if (shown)
            property.Revert();
    }

private:
    TargetProperty property;
    const Clip* shown = nullptr;
};

}

std::unique_ptr<Mixer> ActiveTrack::MakeMixer(Director&) { return std::make_unique<ActiveMixer>(property, afterwards); }

std::unique_ptr<Mixer> ChangeTrack::MakeMixer(Director&) { return std::make_unique<ChangeMixer>(property); }

}
