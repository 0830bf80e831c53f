#include "Host.Qt/QtPlatform.h"

#include "Host/DiskFiles.h"

#include <QtCore/QTemporaryDir>
#include <QtGui/QWindow>
#include <gtest/gtest.h>
#include <pwd.h>
#include <sys/fsuid.h>
#include <sys/stat.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <thread>

namespace Host
{

struct QtPlatformTest : testing::Test
{
    QTemporaryDir folder;
    QtPlatform platform{folder.path().toStdString()};
    std::vector<ApplicationEvent> events;
    Base::Subscriptions subscriptions;

    QtPlatformTest()
    {
        OnEvent(
            [this](ApplicationEvent event)
            {
                if (event != ApplicationEvent::GainFocus) // Not every display gives the focus to a window.
                    events.push_back(event);
            });
    }

    void OnEvent(std::function<void(ApplicationEvent)> action)
    {
        subscriptions.push_back(platform.events.OnEvent.Subscribe(std::move(action)));
    }

    void OnFrame(std::function<void(const Frame&)> action)
    {
        subscriptions.push_back(platform.frames.During(FrameStage::Updaters).Subscribe(std::move(action)));
    }

    // Sends the signal with which a system asks a program to end.
    void SendEndSignalInFrame(int number)
    {
        OnFrame(
            [number](const Frame& frame)
            {
                if (frame.number == number)
                    std::raise(SIGTERM);
            });
    }

    void After(int milliseconds, std::function<void()> action) { QTimer::singleShot(milliseconds, &platform, action); }
};

using enum ApplicationEvent;

TEST_F(QtPlatformTest, RunsAtMostSixtyFramesASecond)
{
    SendEndSignalInFrame(30);
    platform.Run();
    EXPECT_GT(platform.frames.Current().realTime, 0.48) << "From frame 1 to frame 30, 29/60 of a second must pass.";
}

TEST_F(QtPlatformTest, ASignalEndsTheGameProperly)
{
    SendEndSignalInFrame(1);
    EXPECT_EQ(platform.Run(), 0);
    EXPECT_EQ(events, (std::vector{Pause, LoseFocus, Quit}));
}

TEST_F(QtPlatformTest, PausesWhileMinimisedAndEndsWithTheWindow)
{
    QWindow window;
    window.show();

    // The first frame minimises the window. It is restored after 200 milliseconds, and the next frame closes it.
    int framesWhileMinimised = 0;
    OnFrame(
        [&](const Frame& frame)
        {
            if (frame.number == 1)
                window.showMinimized();
            else if (events == std::vector{Pause, Resume})
                window.close();
            else
                ++framesWhileMinimised;
        });
    OnEvent(
        [&](ApplicationEvent event)
        {
            const bool isFirstPause = event == Pause && events.size() == 1;
            if (isFirstPause)
                After(200, [&] { window.showNormal(); });
        });
    platform.Run();

    EXPECT_LE(framesWhileMinimised, 1) << "At most one frame begins before the window is minimised.";
    EXPECT_EQ(events, (std::vector{Pause, Resume, Pause, LoseFocus, Quit}));
}

TEST(DataFolder, AnUnreadableSaveStopsTheStartAndStaysUnchanged)
{
    const QTemporaryDir folder;
    const auto start = [&] { const QtPlatform platform(folder.path().toStdString()); };
    for (const char* name : {"Preferences/PlayerPrefs", "server/players/somebody"})
    {
        const std::filesystem::path file = folder.filePath(name).toStdString() + std::string(".json");
        const std::filesystem::path copy = folder.filePath(name).toStdString() + std::string(".copy.json");
        create_directories(file.parent_path());
        create_symlink(file, file); // Nobody can open a link to itself, not even an administrator.
        EXPECT_THROW(start(), DataFolderException) << name;
        EXPECT_TRUE(is_symlink(file)) << name;

        std::ofstream(copy) << "{}";
        EXPECT_NO_THROW(start()) << "The copy can be read: " << name;
    }
}

TEST(DataFolder, IsInTheHomeFolderWithoutEnvironmentVariables)
{
    const QByteArray dataBefore = qgetenv("XDG_DATA_HOME");
    const QByteArray homeBefore = qgetenv("HOME");
    qunsetenv("XDG_DATA_HOME");
    qunsetenv("HOME");
    EXPECT_TRUE(QtPlatform::DefaultDataFolder().starts_with(getpwuid(getuid())->pw_dir));
    qputenv("HOME", homeBefore);
    if (!dataBefore.isEmpty())
        qputenv("XDG_DATA_HOME", dataBefore);
}

TEST(DataFolder, BelongsToThePlayerEvenIfAnAdministratorPlays)
{
    if (geteuid() != 0)
        GTEST_SKIP() << "This test needs the rights of an administrator.";

    constexpr uid_t Player = 1;
    const QTemporaryDir home;
    ASSERT_EQ(chown(home.path().toUtf8(), Player, Player), 0);
    QtPlatform(home.filePath("share/game").toStdString()).files->Write("Preferences/save.json", "{}");
    setfsuid(0); // Since QtPlatform started, this thread had only the player's rights.
    setfsgid(0);
    for (const char* name : {"share", "share/game/lock", "share/game/Preferences/save.json"})
        EXPECT_EQ(QFileInfo(home.filePath(name)).ownerId(), Player) << name;
}

TEST(DataFolder, OtherAccountsMayNotChangeIt)
{
    const QTemporaryDir home;
    const mode_t before = umask(0); // With this setting, everybody could write to new folders.
    const QtPlatform platform(home.filePath("share/game").toStdString());
    umask(before);
    for (const char* name : {"share", "share/game"})
    {
        const QFile::Permissions rights = QFileInfo(home.filePath(name)).permissions();
        EXPECT_FALSE(rights & (QFile::WriteGroup | QFile::WriteOther)) << name;
    }
}

TEST(DataFolder, AFolderWithoutWritePermissionStopsTheStart)
{
    if (geteuid() == 0)
        GTEST_SKIP() << "An administrator can write to every folder.";

    const QTemporaryDir folder;
    for (const char* name : {"server/players", "Preferences"})
    {
        const std::filesystem::path saves = folder.filePath(name).toStdString();
        create_directories(saves);
        permissions(saves, std::filesystem::perms::owner_write, std::filesystem::perm_options::remove);
        EXPECT_THROW(QtPlatform(folder.path().toStdString()), DataFolderException) << name;
        permissions(saves, std::filesystem::perms::owner_write, std::filesystem::perm_options::add);
    }
}

TEST(DataFolder, WaitsUntilAClosedGameHasFinishedWriting)
{
    const QTemporaryDir folder;
    auto closed = std::make_unique<DiskFiles>(folder.path().toStdString());
    ASSERT_TRUE(closed->TryLock());
    std::atomic<bool> hasFinished = false;
    std::thread end(
        [&]
        {
            std::this_thread::sleep_for(std::chrono::milliseconds(300));
            hasFinished = true;
            closed.reset();
        });
    EXPECT_NO_THROW(QtPlatform(folder.path().toStdString()));
    EXPECT_TRUE(hasFinished) << "The new game has started too early.";
    end.join();
}

}
