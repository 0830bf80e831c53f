#include "Host.Qt/Timelines/SignalTrack.h"

#include "Base/Errors.h"
#include "Host.Qt/Timelines/Director.h"

#include <QtCore/QMetaMethod>

namespace Host
{

namespace
{

bool Call(QObject& target, const Signal& signal)
{
    const QByteArray method = signal.method.toUtf8();
    const QVariant& argument = signal.argument;
    if (!argument.isValid())
        return QMetaObject::invokeMethod(&target, method);

    for (int i = target.metaObject()->methodCount() - 1; i >= 0; --i)
    {
        const QMetaMethod candidate = target.metaObject()->method(i);
        QVariant converted = argument;
        if (candidate.name() == method && candidate.parameterCount() == 1 &&
            converted.convert(candidate.parameterMetaType(0)))
            return candidate.invoke(&target, QGenericArgument(converted.typeName(), converted.constData()));
    }
    return false;
}

bool HasMethod(const QObject& target, const Signal& signal)
{
    const QMetaObject& type = *target.metaObject();
    const QByteArray name = signal.method.toUtf8();
    const int parameterCount = signal.argument.isValid() ? 1 : 0;
    for (int i = 0; i < type.methodCount(); ++i)
    {
        const QMetaMethod method = type.method(i);
        if (method.name() == name && method.parameterCount() == parameterCount)
            return true;
    }
    return false;
}

std::string MissingMethod(const Signal& signal)
{
    return "The target of a signal has no method " + signal.method.toStdString() + ".";
}

}

class SignalMixer : public Mixer
{
public:
    void Evaluate(const TrackFrame& frame) override
    {
        const QPointer<QObject> target = frame.target;
        for (const ClipState& state : frame.clips)
        {
            const auto* signal = qobject_cast<const Signal*>(state.clip);
            if (hasStopped || !signal || !frame.HasPassed(signal->start) || !target)
                continue;
            frame.director.MustHave().Note(*target, signal->method);
            if (!Call(*target, *signal))
                throw Base::InvalidOperationException(MissingMethod(*signal));
        }
    }

    void Stop() override { hasStopped = true; }

private:
    bool hasStopped = false; // A signal may stop the director. The next signals are then not sent.
};

std::unique_ptr<Mixer> SignalTrack::MakeMixer(Director&) { return std::make_unique<SignalMixer>(); }

std::string SignalTrack::Fault() const
{
    for (const Clip* clip : Clips())
    {
        const auto* signal = qobject_cast<const Signal*>(clip);
        if (signal && target && !HasMethod(*target, *signal))
            return MissingMethod(*signal);
    }
    return {};
}

}
