#include "Host.Qt/Timelines/ControlTrack.h"

#include "Base/Errors.h"
#include "Host.Qt/Timelines/ITimeControl.h"
#include "Host/Scene/ISceneObject.h"

namespace Host
{

namespace
{

class ControlMixer : public Mixer
{
public:
    void Evaluate(const TrackFrame& frame) override
    {
        controls.resize(frame.clips.size());
        for (size_t i = 0; i < controls.size(); ++i)
        {
            if (!frame.clips[i].IsActive())
                End(controls[i]); // Old clips end first, because the next clip may have the same source.
        }
        for (size_t i = 0; i < controls.size(); ++i)
        {
            if (frame.clips[i].IsActive())
                Drive(controls[i], frame.clips[i], frame);
        }
    }

    void Stop() override
    {
        for (Control& control : controls)
            End(control);
    }

private:
    struct Control
    {
        ScenePointer<> object;
        ITimeControl* time = nullptr; // found in the object; null while the clip is not active
    };

    static void Drive(Control& control, const ClipState& state, const TrackFrame& frame)
    {
        const ControlClip& clip = *Base::As<const ControlClip>(state.clip);
        const double step = frame.duration * frame.speed;
        double passedSeconds = step;
        bool isJump = frame.isSeek && !clip.dontReset;
        if (!control.time)
        {
            Begin(control, clip.source ? clip.source.get() : frame.target);
            passedSeconds = state.time;
            isJump = state.time > step; // Without a jump, the clip would have started in an earlier frame.
        }
        if (!control.object)
            return; // There is nothing to control, or the object has been destroyed.

        // If no time has passed, the object jumps to the clip's time.
        control.time->SetControlTime(state.time, isJump ? 0 : passedSeconds);
    }

    static void Begin(Control& control, QObject* source)
    {
        auto* object = dynamic_cast<ISceneObject*>(source);
        control.time = object ? object->Find<ITimeControl>() : nullptr;
        if (!control.time)
            return;

        control.object = object;
        control.time->StartControl();
    }

    static void End(Control& control)
    {
        const Control ended = std::exchange(control, {});
        if (ended.object) // null if the clip was not active, or if the object has been destroyed
            ended.time->StopControl();
    }

    std::vector<Control> controls; // one for each clip
};

}

std::unique_ptr<Mixer> ControlTrack::MakeMixer(Director&) { return std::make_unique<ControlMixer>(); }

}
