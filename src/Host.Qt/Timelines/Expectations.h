#pragma once

#include <QtCore/QPointer>

#include <string>
#include <string_view>
#include <vector>

namespace Host
{

class Director;

// The parts of a director's timeline that code relies on. The class that plays the timeline declares them when it is
// created:
//   startTimeline->MustHave().Track("CameraTrack");
//   startTimeline->MustHave().Signal(*this, "OnReadySignal");
// The build refuses a template that lacks them. If a signal has not been sent when the director stops, it is sent then.
// But if the director stops because it becomes inactive, the signal is not sent.
class Expectations
{
public:
    void End() { needsEnd = true; } // declares that code waits until the director stops
    void Track(std::string_view trackName, std::string_view clipName = {});
    void Signal(QObject& receiver, std::string_view method); // also calls End

    // Returns what the director's timeline lacks, and the faults of its tracks.
    std::vector<std::string> Faults(const Director& director) const;

private:
    friend class Director;
    friend class SignalMixer;

    struct Part
    {
        std::string trackName;
        std::string clipName; // empty if no clip is needed
    };

    struct AwaitedSignal
    {
        QPointer<QObject> receiver;
        QString method;
        bool isDue; // not sent yet in the current run
    };

    void BeginRun() { SetAllDue(true); }
    void AbandonRun() { SetAllDue(false); }
    void SendRest();
    void MarkSent(const QObject& receiver, const QString& method);
    void SetAllDue(bool isDue);

    bool needsEnd = false;
    std::vector<Part> parts;
    std::vector<AwaitedSignal> awaited;
};

}
