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
        switch (afterwards)
        {
        case ActiveTrack::Active:
            return property.Write(true);
        case ActiveTrack::Inactive:
            return property.Write(false);
        case ActiveTrack::Revert:
            return property.Revert();
        case ActiveTrack::LeaveAsIs:
            return;
        }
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

        const auto state = std::ranges::find_if(frame.clips, &ClipState::IsActive);
        const Clip* activeClip = state == frame.clips.end() ? nullptr : state->clip;
        if (activeClip == shownClip)
            return;

        shownClip = activeClip;
        if (activeClip)
            property.Write(Base::As<const ChangeClip>(activeClip)->value);
        else
            property.Revert();
    }

    void Stop() override
    {
        if (shownClip)
            property.Revert();
    }

private:
    TargetProperty property;
    const Clip* shownClip = nullptr; // The property has the value of this clip. Null for the original value.
};

}

std::unique_ptr<Mixer> ActiveTrack::MakeMixer(Director&) { return std::make_unique<ActiveMixer>(property, afterwards); }

std::unique_ptr<Mixer> ChangeTrack::MakeMixer(Director&) { return std::make_unique<ChangeMixer>(property); }

}
