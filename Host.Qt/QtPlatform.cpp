#include "Host.Qt/QtPlatform.h"

#include "Host.Qt/QtDevice.h"
#include "Host.Qt/QtHttp.h"
#include "Host/DiskFiles.h"
#include "Host/Log.h"
#include "Host/LowMemoryWatch.h"
#include "Host/SystemFiles.h"

#include <QtCore/QSocketNotifier>
#include <QtCore/QStandardPaths>
#include <QtGui/QGuiApplication>
#include <QtGui/QWindow>

#include <csignal>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <limits>
#include <pwd.h>
#include <sys/fsuid.h>
#include <sys/stat.h>
#include <thread>
#include <unistd.h>

namespace Host
{

namespace
{

constexpr auto FrameDuration = std::chrono::nanoseconds(std::chrono::seconds(1)) / 60;
constexpr std::chrono::seconds MemoryCheckInterval(2);
constexpr std::chrono::seconds EndingTime(5); // of a game that was closed. On a slow disk it still writes.
constexpr std::chrono::milliseconds LockInterval(50);

// What was touched during a long frame still waits. Heard after the next one, it would seem to have just happened.
constexpr std::chrono::milliseconds LongFrame(100);
constexpr std::chrono::milliseconds InputTime(2);

constexpr int EndingSignals[] = {SIGTERM, SIGINT, SIGHUP};
int signalPipe[2];

constexpr const char* WasExposed = "wasExposed"; // of a window. One that has just opened is about to be.
constexpr std::chrono::seconds LongestDelay(1);  // of a busy desktop, which tells that nobody sees the window meanwhile

void LogOfQt(QtMsgType type, const QMessageLogContext&, const QString& text)
{
    const LogKind kind = type == QtFatalMsg      ? LogKind::Assert
                         : type == QtCriticalMsg ? LogKind::Error
                         : type == QtWarningMsg  ? LogKind::Warning
                                                 : LogKind::Log;
    WriteLog(kind, text.toStdString());
}

bool CanBeRead(const std::filesystem::path& path)
{
    std::ifstream file(path);
    return file && !file.ignore(std::numeric_limits<std::streamsize>::max()).bad(); // To its end.
}

void CheckFolder(const std::filesystem::path& folder)
{
    if (access(folder.c_str(), W_OK) != 0)
        throw Base::IoException("Nothing can be saved in '" + folder.string() + "'.");
}

// A saved game is not damaged because it cannot be read just now, as when an administrator has once played in this
// folder, or the disk is failing. To begin anew would cost the player all. What is damaged counts as readable. And
// where an administrator has put back a backup, the player may be allowed to read it, but not to save.
void CheckSaves(const IFiles& files)
{
    for (const char* folder : {"Preferences", "server"})
    {
        const std::filesystem::path path = files.FullPath(folder);
        if (!std::filesystem::exists(path))
            continue;

        CheckFolder(path);
        for (const auto& entry : std::filesystem::recursive_directory_iterator(path))
        {
            if (is_directory(entry.symlink_status()))
                CheckFolder(entry);
            const std::string name = entry.path().stem();
            const bool isSaved = entry.path().extension() == ".json" && !name.ends_with(".copy") && name != "Reminders";
            const std::filesystem::path copy = entry.path().parent_path() / (name + ".copy.json");
            if (isSaved && !CanBeRead(entry.path()) && !CanBeRead(copy))
                throw Base::IoException("The saved game cannot be read: '" + entry.path().string() + "'.");
        }
    }
}

bool TryLock(DiskFiles& files)
{
    const auto end = std::chrono::steady_clock::now() + EndingTime;
    while (!files.TryLock())
    {
        if (std::chrono::steady_clock::now() >= end)
            return false;
        std::this_thread::sleep_for(LockInterval);
    }
    return true;
}

// An administrator who plays in somebody's home leaves files there that are still the owner's.
void WriteAsOwnerOf(std::filesystem::path folder)
{
    struct stat found = {};
    while (stat(folder.c_str(), &found) != 0 && folder.has_relative_path())
        folder = folder.parent_path();
    if (geteuid() != 0 || found.st_uid == 0)
        return;

    setfsgid(found.st_gid);
    setfsuid(found.st_uid); // For this thread and those that it starts.
}

std::unique_ptr<IFiles> OpenFolder(std::string_view folder)
{
    WriteAsOwnerOf(folder);
    umask(umask(0) | S_IWGRP | S_IWOTH); // Else another account could take away what is saved.
    try
    {
        auto files = std::make_unique<DiskFiles>(folder);
        if (!TryLock(*files))
            throw DataFolderException(std::string(folder), true);

        CheckSaves(*files);
        return files;
    }
    catch (const Base::IoException&)
    {
        throw DataFolderException(std::string(folder), false, std::current_exception());
    }
    catch (const std::filesystem::filesystem_error&)
    {
        throw DataFolderException(std::string(folder), false, std::current_exception());
    }
}

// A handler may do next to nothing, so it only wakes the event loop.
void WatchSignals(QObject* owner)
{
    if (pipe2(signalPipe, O_CLOEXEC) != 0)
        throw Base::IoException("Cannot watch for signals.");

    const auto notifier = new QSocketNotifier(signalPipe[0], QSocketNotifier::Read, owner);
    QObject::connect(notifier, &QSocketNotifier::activated, owner, [] { QCoreApplication::exit(0); });

    struct sigaction action = {};
    action.sa_handler = [](int) { [[maybe_unused]] const auto written = write(signalPipe[1], "", 1); };
    action.sa_flags = SA_RESTART | SA_RESETHAND; // The second signal ends a program that hangs.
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

void ForgetSignals()
{
    for (const int signal : EndingSignals)
        std::signal(signal, SIG_DFL);
    for (const int end : signalPipe)
        close(end);
}

}

DataFolderException::DataFolderException(std::string folder, bool isInUse, std::exception_ptr cause)
    : Exception((isInUse ? "The game is running already in " : "The game cannot save in ") + folder, std::move(cause)),
      folder(std::move(folder)),
      isInUse(isInUse)
{
}

QtPlatform::QtPlatform(std::string_view dataFolder)
    : Platform(OpenFolder(dataFolder), std::make_unique<QtHttp>(), std::make_unique<QtDevice>())
{
    qInstallMessageHandler(LogOfQt);
    reporterBefore = Base::SetReporter(LogException);

    ticker.setSingleShot(true);
    ticker.setTimerType(Qt::PreciseTimer);
    ticker.callOnTimeout(this, &QtPlatform::Tick);
    delay.setSingleShot(true);
    delay.callOnTimeout(this, &QtPlatform::FollowWindow);

    qApp->installEventFilter(this);
    connect(qApp, &QGuiApplication::applicationStateChanged, this, &QtPlatform::FollowWindow);
    connect(qApp, &QCoreApplication::aboutToQuit, this, [this] { events.Close(); });
    WatchSignals(this);
    WatchMemory(this, events);
}

QtPlatform::~QtPlatform()
{
    ForgetSignals();
    Base::SetReporter(std::move(reporterBefore));
    qInstallMessageHandler(nullptr);
}

std::string QtPlatform::DefaultDataFolder()
{
    const passwd* const account = getpwuid(getuid());
    if (account && qEnvironmentVariableIsEmpty("HOME")) // Qt would take the root of the disk.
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
    if (auto* const window = event->type() == QEvent::Expose ? qobject_cast<QWindow*>(watched) : nullptr)
    {
        if (window->isExposed())
        {
            window->setProperty(WasExposed, true);
            delay.stop();
        }
        else if (!delay.isActive() && !events.IsPaused())
            delay.start(LongestDelay);
        FollowWindow();
    }
    else if (event->type() == QEvent::WindowStateChange)
        FollowWindow();

    return QObject::eventFilter(watched, event);
}

// Wayland does not tell who is minimised, but what nobody can see is no longer exposed.
bool QtPlatform::IsMinimized(const QWindow& window) const
{
    const bool isHidden = window.property(WasExposed).toBool() && !window.isExposed() && !delay.isActive();
    return isHidden || window.windowStates().testFlag(Qt::WindowMinimized);
}

// A desktop pauses the game when its window is minimised, a phone when another app comes to the front.
void QtPlatform::FollowWindow()
{
    QWindowList windows = QGuiApplication::topLevelWindows();
    windows.removeIf([](const QWindow* window) { return !window->isVisible(); });
    if (windows.isEmpty())
        return; // Not open yet, or closing, which is told as a whole.

    const Qt::ApplicationState state = QGuiApplication::applicationState();
    const bool isMinimized =
        std::ranges::all_of(windows, [this](const QWindow* window) { return IsMinimized(*window); });
    const bool wasPaused = events.IsPaused();

    events.SetFocus(state == Qt::ApplicationActive);
    events.SetPaused(isMinimized || state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden);
    if (wasPaused && !events.IsPaused())
        ticker.start(0);
}

void QtPlatform::Tick()
{
    if (events.IsPaused())
        return;

    const auto now = Clock::now();
    const std::chrono::duration<double> elapsed = now - lastFrame;
    if (elapsed > LongFrame && !std::exchange(letsInputFirst, true))
        return ticker.start(InputTime);

    letsInputFirst = false;
    lastFrame = now;
    frames.Step(elapsed.count());

    // A frame that took too long is not caught up with. A timer with a negative interval would never fire.
    const auto end = Clock::now();
    nextFrame = std::max(nextFrame + FrameDuration, end);
    ticker.start(std::chrono::ceil<std::chrono::milliseconds>(nextFrame - end));
}

}
