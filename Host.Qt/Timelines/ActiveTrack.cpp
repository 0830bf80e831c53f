#include "Host.Qt/Timelines/ActiveTrack.h"

#include "Host/Scene/ISceneObject.h"

#include <algorithm>

namespace Host
{

namespace
{

class ActiveMixer : public Mixer
{
public:
    explicit ActiveMixer(ActiveTrack::StateAfterwards afterwards) : afterwards(afterwards) {}

    void Evaluate(const TrackFrame& frame) override
    {
        auto* found = dynamic_cast<ISceneObject*>(frame.target);
        if (!found)
            return;

        if (!object)
        {
            object = found;
            wasActive = found->IsActive();
        }
        found->SetActive(std::ranges::any_of(frame.clips, &ClipState::IsActive));
    }

    void Stop() override
    {
        if (!object || afterwards == ActiveTrack::LeaveAsIs)
            return;
        object->SetActive(afterwards == ActiveTrack::Revert ? wasActive : afterwards == ActiveTrack::Active);
    }

private:
    const ActiveTrack::StateAfterwards afterwards;
    ScenePointer<> object;
    bool wasActive = false;
};

}

std::unique_ptr<Mixer> ActiveTrack::MakeMixer(Director&) { return std::make_unique<ActiveMixer>(afterwards); }

}
