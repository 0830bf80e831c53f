#include "Host.Qt/Timelines/Expectations.h"

#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/Timelines/SignalTrack.h"

#include <algorithm>

namespace Host
{

namespace
{

QString Text(std::string_view text) { return QString::fromUtf8(text); }

// If `clipName` is empty, the track needs no clip.
bool HasPart(const std::vector<Track*>& tracks, const QString& trackName, const QString& clipName)
{
    const auto isPart = [&](const Track* track)
    {
        return track->name == trackName &&
               (clipName.isEmpty() || std::ranges::count(track->Clips(), clipName, &Clip::name));
    };
    return std::ranges::any_of(tracks, isPart);
}

bool HasSignal(const std::vector<Track*>& tracks, const QObject* receiver, const QString& method)
{
    const auto callsMethod = [&](const Clip* clip)
    {
        const auto* signal = qobject_cast<const Signal*>(clip);
        return signal && signal->method == method;
    };
    const auto sendsSignal = [&](const Track* track)
    { return track->target == receiver && std::ranges::any_of(track->Clips(), callsMethod); };
    return receiver && std::ranges::any_of(tracks, sendsSignal);
}

}

void Expectations::Track(std::string_view trackName, std::string_view clipName)
{
    parts.push_back({std::string(trackName), std::string(clipName)});
}

void Expectations::Signal(QObject& receiver, std::string_view method)
{
    End();
    awaited.push_back({&receiver, Text(method), false});
}

std::vector<std::string> Expectations::Faults(const Director& director) const
{
    if (!director.Asset())
        return {"This director has no timeline."};

    const std::vector<Host::Track*> tracks = director.Asset()->AllTracks();
    std::vector<std::string> faults;
    for (const Host::Track* track : tracks)
    {
        if (std::string fault = track->Fault(); !fault.empty())
            faults.push_back(std::move(fault));
    }
    for (const auto& [trackName, clipName] : parts)
    {
        if (!HasPart(tracks, Text(trackName), Text(clipName)))
            faults.push_back("The code needs the track \"" + trackName + "\"" +
                             (clipName.empty() ? "." : " with a clip \"" + clipName + "\"."));
    }
    for (const AwaitedSignal& signal : awaited)
    {
        if (!HasSignal(tracks, signal.receiver, signal.method))
            faults.push_back("The code waits for the signal " + signal.method.toStdString() + ".");
    }
    if (needsEnd && (director.endMode != Director::None || director.clock == Director::Manual))
        faults.push_back("The code waits for the end of this timeline, but it does not stop by itself.");
    return faults;
}

// Works on a copy, because a receiver may restart or destroy the director.
void Expectations::SendRest()
{
    std::vector<AwaitedSignal> rest;
    std::ranges::copy_if(awaited, std::back_inserter(rest), &AwaitedSignal::isDue);
    SetAllDue(false);
    for (const AwaitedSignal& signal : rest)
    {
        if (signal.receiver)
            QMetaObject::invokeMethod(signal.receiver, signal.method.toUtf8());
    }
}

void Expectations::MarkSent(const QObject& receiver, const QString& method)
{
    for (AwaitedSignal& signal : awaited)
    {
        if (signal.receiver == &receiver && signal.method == method)
            signal.isDue = false;
    }
}

void Expectations::SetAllDue(bool isDue)
{
    for (AwaitedSignal& signal : awaited)
        signal.isDue = isDue;
}

}
