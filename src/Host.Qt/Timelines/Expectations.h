#pragma once

#include <QtCore/QPointer>

#include <string>
#include <string_view>
#include <vector>

namespace Host
{

class Director;

// What code relies on in the timeline that a director plays. Whoever plays it says so when it is created:
//   startTimeline->Expect().Track("CameraTrack");
//   startTimeline->Expect().Signal(*this, "OnReadySignal");
// The build refuses a template that lacks it. A signal that has not come when the timeline ends, comes then.
class Expectations
{
public:
    void End() { needsEnd = true; } // Somebody waits until it stops.
    void Track(std::string_view trackName, std::string_view clipName = {});
    void Signal(QObject& receiver, std::string_view method); // also the end

    std::vector<std::string> Faults(const Director& director) const; // Also those of its tracks.

private:
    friend class Director;
    friend class SignalMixer;

    struct Part
    {
        std::string trackName;
        std::string clipName; // Empty: none is needed.
    };

    struct AwaitedSignal
    {
        QPointer<QObject> receiver;
        QString method;
        bool isDue; // in the current run
    };

    void BeginRun() { SetAllDue(true); }
    void AbandonRun() { SetAllDue(false); }
    void SendRest();
    void Note(const QObject& receiver, const QString& method);
    void SetAllDue(bool isDue);

    bool needsEnd = false;
    std::vector<Part> parts;
    std::vector<AwaitedSignal> awaited;
};

}
