#include "Host.Qt/Timelines/SignalTrack.h"

#include "Base/Errors.h"

namespace Host
{

namespace
{

class SignalMixer : public Mixer
{
public:
    void Evaluate(const TrackFrame& frame) override
    {
        const QPointer<QObject> target = frame.target;
        for (const ClipState& state : frame.clips)
        {
            const auto* signal = qobject_cast<const Signal*>(state.clip);
            if (!signal || !frame.HasPassed(signal->start) || !target)
                continue;
            if (!QMetaObject::invokeMethod(target, signal->method.toUtf8()))
                throw Base::InvalidOperationException(std::string(target->metaObject()->className()) +
                                                      " has no method " + signal->method.toStdString() +
                                                      " for a signal.");
        }
    }
};

}

std::unique_ptr<Mixer> SignalTrack::MakeMixer(Director&) { return std::make_unique<SignalMixer>(); }

}
