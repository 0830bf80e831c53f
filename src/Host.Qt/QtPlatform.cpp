#include "Host.Qt/QtPlatform.h"

#include "Host.Qt/QtDevice.h"
#include "Host.Qt/QtHttp.h"
#include "Host/Files.h"
#include "Host/Log.h"
#include "Host/LowMemoryWatch.h"
#include "Host/SystemFiles.h"

#include <QtCore/QSocketNotifier>
#include <QtCore/QStandardPaths>
#include <QtGui/QGuiApplication>
#include <QtGui/QWindow>
#include <fcntl.h>
#include <pwd.h>
#include <unistd.h>

#include <csignal>

namespace Host
{

namespace
{

constexpr auto FrameDuration = std::chrono::nanoseconds(std::chrono::seconds(1)) / 60;
constexpr std::chrono::seconds MemoryCheckInterval(2);

// After a frame that took longer than LongFrame, touches may be waiting to be handled. The next frame then starts
// InputTime later, so that these touches are handled first. Otherwise, they would seem to come after that frame.
constexpr std::chrono::milliseconds LongFrame(100);
constexpr std::chrono::milliseconds InputTime(2);

constexpr int EndingSignals[] = {SIGTERM, SIGINT, SIGHUP};
int signalPipe[2];

// The name of a window property. It is true after the window was exposed for the first time. Before that, the window
// does not count as minimised.
constexpr const char* WasExposed = "wasExposed";
constexpr std::chrono::seconds LongestDelay(1); // A busy desktop may report a visible window as hidden for this long.

LogKind KindOf(QtMsgType type)
{
    switch (type)
    {
    case QtFatalMsg:
        return LogKind::Assert;
    case QtCriticalMsg:
        return LogKind::Error;
    case QtWarningMsg:
        return LogKind::Warning;
    default:
        return LogKind::Log;
    }
}

void LogOfQt(QtMsgType type, const QMessageLogContext&, const QString& text)
{
    WriteLog(KindOf(type), text.toStdString());
}

// A signal handler may do almost nothing, so it only wakes the event loop.
void WatchSignals(QObject* owner)
{
    if (pipe2(signalPipe, O_CLOEXEC) != 0)
        throw Base::IoException("Cannot watch for signals.");

    const auto notifier = new QSocketNotifier(signalPipe[0], QSocketNotifier::Read, owner);
    QObject::connect(notifier, &QSocketNotifier::activated, owner, [] { QCoreApplication::exit(0); });

    struct sigaction action = {};
    action.sa_handler = [](int) { [[maybe_unused]] const auto written = write(signalPipe[1], "", 1); };
    action.sa_flags = SA_RESTART | SA_RESETHAND; // If the program hangs, a second signal of the same kind ends it.
    for (const int signal : EndingSignals)
        sigaction(signal, &action, nullptr);
}

void WatchMemory(QObject* owner, ApplicationEvents& events)
{
    const auto timer = new QTimer(owner);
    timer->callOnTimeout(owner,
        [&events, watch = LowMemoryWatch()]() mutable
        {
            if (watch.HasRunLow(ReadSystemFile("/proc/meminfo")))
                events.WarnOfLowMemory();
        });
    timer->start(MemoryCheckInterval);
}

void StopWatchingSignals()
{
    for (const int signal : EndingSignals)
        std::signal(signal, SIG_DFL);
    for (const int end : signalPipe)
        close(end);
}

}

QtPlatform::QtPlatform(std::string_view dataFolder)
    : Platform(OpenDataFolder(dataFolder), std::make_unique<QtHttp>(), std::make_unique<QtDevice>())
{
    qInstallMessageHandler(LogOfQt);
    reporterBefore = Base::SetReporter(LogException);

    ticker.setSingleShot(true);
    ticker.setTimerType(Qt::PreciseTimer);
    ticker.callOnTimeout(this, &QtPlatform::Tick);
    hidingDelay.setSingleShot(true);
    hidingDelay.callOnTimeout(this, &QtPlatform::UpdateFocusAndPause);

    qApp->installEventFilter(this);
    connect(qApp, &QGuiApplication::applicationStateChanged, this, &QtPlatform::UpdateFocusAndPause);
    connect(qApp, &QCoreApplication::aboutToQuit, this, [this] { events.Close(); });
    WatchSignals(this);
    WatchMemory(this, events);
}

QtPlatform::~QtPlatform()
{
    StopWatchingSignals();
    Base::SetReporter(std::move(reporterBefore));
    qInstallMessageHandler(nullptr);
}

std::string QtPlatform::DefaultDataFolder()
{
    const passwd* const account = getpwuid(getuid());
    if (account && qEnvironmentVariableIsEmpty("HOME")) // Without HOME, Qt would use the root folder.
        qputenv("HOME", account->pw_dir);
    return QStandardPaths::writableLocation(QStandardPaths::AppDataLocation).toStdString();
}

int QtPlatform::Run()
{
    lastFrame = nextFrame = Clock::now();
    ticker.start(0);
    return QGuiApplication::exec();
}

bool QtPlatform::eventFilter(QObject* watched, QEvent* event)
{
    if (event->type() == QEvent::Expose)
    {
        if (auto* const window = qobject_cast<QWindow*>(watched))
            UpdateExposure(*window);
    }
    else if (event->type() == QEvent::WindowStateChange)
    {
        UpdateFocusAndPause();
    }

    return QObject::eventFilter(watched, event);
}

void QtPlatform::UpdateExposure(QWindow& window)
{
    if (window.isExposed())
    {
        window.setProperty(WasExposed, true); // From now on, IsMinimized also checks whether the window is exposed.
        hidingDelay.stop();
    }
    else if (!hidingDelay.isActive() && !events.IsPaused())
    {
        hidingDelay.start(LongestDelay); // The window may still be visible, so the game continues for now.
    }
    UpdateFocusAndPause();
}

// Wayland does not report minimised windows. But a window that nobody can see is no longer exposed.
bool QtPlatform::IsMinimized(const QWindow& window) const
{
    const bool isHidden = window.property(WasExposed).toBool() && !window.isExposed() && !hidingDelay.isActive();
    return isHidden || window.windowStates().testFlag(Qt::WindowMinimized);
}

// On a desktop, the game is paused when its window is minimised. On a phone, it is paused when another app comes to the
// front.
void QtPlatform::UpdateFocusAndPause()
{
    QWindowList windows = QGuiApplication::topLevelWindows();
    windows.removeIf([](const QWindow* window) { return !window->isVisible(); });
    if (windows.isEmpty())
        return; // No window is open yet, or the window is closing, which events.Close() handles.

    const Qt::ApplicationState state = QGuiApplication::applicationState();
    const bool isMinimized =
        std::ranges::all_of(windows, [this](const QWindow* window) { return IsMinimized(*window); });
    const bool wasPaused = events.IsPaused();

    events.SetFocus(state == Qt::ApplicationActive);
    events.SetPaused(isMinimized || state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden);
    const bool hasPauseEnded = wasPaused && !events.IsPaused();
    if (hasPauseEnded)
    {
        lastFrame = Clock::now(); // so that the pause does not count as a frame
        ticker.start(0);          // The ticker has stopped during the pause.
    }
}

void QtPlatform::Tick()
{
    if (events.IsPaused())
        return; // When the pause ends, UpdateFocusAndPause starts the ticker again.

    const auto now = Clock::now();
    const std::chrono::duration<double> elapsed = now - lastFrame;
    if (elapsed > LongFrame && !hasWaitedForInput)
    {
        hasWaitedForInput = true;
        return ticker.start(InputTime); // Waiting touches are handled before the next frame.
    }

    hasWaitedForInput = false;
    lastFrame = now;
    frames.Step(elapsed.count());
    ScheduleNextFrame();
}

void QtPlatform::ScheduleNextFrame()
{
    // If a frame took too long, the next frames do not become shorter. The interval must not be negative, because such
    // a timer would never fire.
    const auto now = Clock::now();
    nextFrame = std::max(nextFrame + FrameDuration, now);
    ticker.start(std::chrono::ceil<std::chrono::milliseconds>(nextFrame - now));
}

}
