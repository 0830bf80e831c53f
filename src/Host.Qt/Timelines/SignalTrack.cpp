#include "Host.Qt/Timelines/SignalTrack.h"

#include "Base/Errors.h"
#include "Host.Qt/Timelines/Director.h"

#include <QtCore/QMetaMethod>

namespace Host
{

namespace
{

// An invalid argument stands for no argument.
bool Accepts(const QMetaMethod& method, QVariant argument)
{
    if (!argument.isValid())
        return method.parameterCount() == 0;
    return method.parameterCount() == 1 && argument.convert(method.parameterMetaType(0));
}

// Returns an invalid method if the target has no method with this name that accepts the signal's argument.
QMetaMethod FindMethod(const QObject& target, const Signal& signal)
{
    const QMetaObject& type = *target.metaObject();
    const QByteArray name = signal.method.toUtf8();
    for (int i = type.methodCount() - 1; i >= 0; --i) // backwards, because the methods of derived classes come last
    {
        const QMetaMethod method = type.method(i);
        if (method.name() == name && Accepts(method, signal.argument))
            return method;
    }
    return {};
}

bool TryCall(QObject& target, const Signal& signal)
{
    const QMetaMethod method = FindMethod(target, signal);
    if (!method.isValid())
        return false;
    if (!signal.argument.isValid())
        return method.invoke(&target);

    QVariant argument = signal.argument;
    argument.convert(method.parameterMetaType(0)); // FindMethod has checked that the types fit.
    return method.invoke(&target, QGenericArgument(argument.typeName(), argument.constData()));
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
            if (hasStopped || !target)
                return; // An earlier signal may have stopped the director or destroyed the target.

            const auto* signal = qobject_cast<const Signal*>(state.clip);
            if (!signal || !frame.HasPassed(signal->start))
                continue;

            // Comes before the call, which may stop the director. The director would then send this signal again.
            frame.director.MustHave().MarkSent(*target, signal->method);
            if (!TryCall(*target, *signal))
                throw Base::InvalidOperationException(MissingMethod(*signal));
        }
    }

    void Stop() override { hasStopped = true; }

private:
    bool hasStopped = false;
};

std::unique_ptr<Mixer> SignalTrack::MakeMixer(Director&) { return std::make_unique<SignalMixer>(); }

std::string SignalTrack::Fault() const
{
    for (const Clip* clip : Clips())
    {
        const auto* signal = qobject_cast<const Signal*>(clip);
        if (signal && target && !FindMethod(*target, *signal).isValid())
            return MissingMethod(*signal);
    }
    return {};
}

}
