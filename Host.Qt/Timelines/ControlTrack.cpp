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
            const ClipState& state = frame.clips[i];
            if (!state.IsActive())
                End(controls[i]);
            else if (Control* control = Begin(controls[i], Base::As<const ControlClip>(state.clip)->source))
                control->time->SetControlTime(state.time, frame.isSeek ? 0 : frame.duration * frame.speed);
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
        ITimeControl* time = nullptr; // a part of the object
    };

    static Control* Begin(Control& control, QObject* source)
    {
        if (control.time)
            return control.object ? &control : nullptr;

        auto* object = dynamic_cast<ISceneObject*>(source);
        control.time = object ? object->Find<ITimeControl>() : nullptr;
        if (!control.time)
            return nullptr;

        control.object = object;
        control.time->StartControl();
        return &control;
    }

    static void End(Control& control)
    {
        ITimeControl* time = std::exchange(control.time, nullptr);
        if (time && control.object)
            time->StopControl();
    }

    std::vector<Control> controls; // as many as clips
};

}

std::unique_ptr<Mixer> ControlTrack::MakeMixer(Director&) { return std::make_unique<ControlMixer>(); }

}
