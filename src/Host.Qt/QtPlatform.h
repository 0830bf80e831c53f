#pragma once

#include "Host.Qt/Audio/AudioDevice.h"
#include "Host.Qt/DisplayWatch.h"
#include "Host/DataFolder.h"
#include "Host/Platform.h"

#include <QtCore/QObject>
#include <QtCore/QTimer>

#include <chrono>
#include <string>
#include <string_view>

class QWindow;

namespace Host
{

// Runs the game in a Qt application: 60 frames a second, none while it is paused.
class QtPlatform : public QObject, public Platform
{
public:
    // Throws a DataFolderException if the folder cannot be read or written, or if another program has locked it.
    explicit QtPlatform(std::string_view dataFolder = DefaultDataFolder());
    ~QtPlatform() override;

    static std::string DefaultDataFolder(); // the system's folder for the data of this app

    // Runs the game until it should end. By then, all listeners of `events` have been called.
    int Run();

private:
    using Clock = std::chrono::steady_clock;

    bool eventFilter(QObject* watched, QEvent* event) override;
    void UpdateExposure(QWindow& window);
    bool IsMinimized(const QWindow& window) const;
    void UpdateFocusAndPause();
    void Tick();
    void ScheduleNextFrame();

    const DisplayWatch displayWatch;
    AudioDevice speakers{audio, events};
    QTimer ticker;
    QTimer hidingDelay; // while it runs, a window that is not exposed still counts as visible
    Clock::time_point lastFrame;
    Clock::time_point nextFrame;
    bool hasWaitedForInput = false; // true if the current frame starts later, so that touches are handled first
    Base::Reporter reporterBefore;
};

}
