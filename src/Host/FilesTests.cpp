#include "Host/DiskFiles.h"
#include "Host/Preferences.h"
#include "Host/Testing/MemoryFiles.h"

#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <functional>
#include <optional>

static std::atomic<int> flushes = 0; // how often the program has flushed a file or a folder to the disk

// This function and the next one replace those of the C library, so that a test notices a missing flush.
extern "C" int fsync(int file)
{
    ++flushes;
    return static_cast<int>(syscall(SYS_fsync, file));
}

extern "C" int fdatasync(int file)
{
    ++flushes;
    return static_cast<int>(syscall(SYS_fdatasync, file));
}

namespace Host
{

namespace
{

// Returns false if the condition is still false after five minutes. A busy disk may take seconds for a file.
bool WaitUntil(const std::function<bool()>& isTrue)
{
    for (int tries = 0; tries < 300'000; ++tries)
    {
        if (isTrue())
            return true;
        usleep(1'000);
    }
    return false;
}

struct DiskFilesTest : testing::Test
{
    const std::string folder = std::filesystem::temp_directory_path() / ("files-" + std::to_string(getpid()));
    DiskFiles files{folder};

    ~DiskFilesTest() override { std::filesystem::remove_all(folder); }
};

// Simulates a full disk: while this object exists, no file can grow beyond LargestFile.
class FullDisk
{
public:
    static constexpr rlim_t LargestFile = 1000; // bytes

    FullDisk()
    {
        std::signal(SIGXFSZ, SIG_IGN); // never reset, because a thread may still reach the limit later
        getrlimit(RLIMIT_FSIZE, &limit);
        const rlimit tight{LargestFile, limit.rlim_max};
        setrlimit(RLIMIT_FSIZE, &tight);
    }

    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &limit); }

private:
    rlimit limit{};
};

// Files on the disk and files in memory must follow the same rules. Otherwise tests with files in memory prove nothing.
struct FilesTest : DiskFilesTest, testing::WithParamInterface<const char*>
{
    Testing::MemoryFiles memory;
    const bool areOnDisk = GetParam() == std::string("Disk");
    IFiles& files = areOnDisk ? static_cast<IFiles&>(DiskFilesTest::files) : memory;
};

}

INSTANTIATE_TEST_SUITE_P(, FilesTest, testing::Values("Disk", "Memory"), [](auto place) { return place.param; });

TEST_P(FilesTest, FindsNothingInAMissingFolder)
{
    EXPECT_EQ(files.TryRead("Replay/last.json"), std::nullopt);
    EXPECT_THROW(files.Read("Replay/last.json"), FileNotFoundException);
    EXPECT_TRUE(files.List("Replay").empty());
}

TEST_P(FilesTest, ListsOnlyTheFilesDirectlyInAFolder)
{
    files.Write("Replay/last.json", "");
    files.Write("Replay/first.json", "");
    files.Write("Replay/deeper/other.json", "");
    EXPECT_EQ(files.List("Replay"), (std::vector<std::string>{"first.json", "last.json"}));
}

TEST_P(FilesTest, KeepsAnyContent)
{
    const std::string withZeroByte("a\0b", 3);
    files.Write("Replay/first.json", withZeroByte);
    EXPECT_EQ(files.Read("Replay/first.json"), withZeroByte);
}

TEST_P(FilesTest, AcceptsOtherPathsToTheSameFile)
{
    files.Write(files.FullPath("Replay/last.json"), "new");
    EXPECT_EQ(files.Read("Replay/last.json"), "new");
    EXPECT_EQ(files.Read("./Replay/../Replay/last.json"), "new");
}

TEST_P(FilesTest, RefusesPathsOutsideItsFolder)
{
    for (const char* outside : {"../secret", "Replay/../../secret", "/secret"})
    {
        EXPECT_THROW(files.Write(outside, "x"), Base::ArgumentException) << outside;
        EXPECT_THROW(files.TryRead(outside), Base::ArgumentException) << outside;
        EXPECT_THROW(files.Delete(outside), Base::ArgumentException) << outside;
    }
}

TEST_P(FilesTest, RenameReplacesAFile)
{
    files.Write("Replay/first.json", "first");
    files.Write("Replay/last.json", "last");
    files.Rename("Replay/first.json", "Replay/last.json");
    EXPECT_EQ(files.Read("Replay/last.json"), "first");
    EXPECT_FALSE(files.Exists("Replay/first.json"));
}

TEST_P(FilesTest, DeleteMayBeCalledTwice)
{
    files.Write("Replay/last.json", "");
    files.Write("Replay/deeper/other.json", "");
    files.Delete("Replay/last.json");
    files.Delete("Replay/last.json");
    EXPECT_FALSE(files.Exists("Replay/last.json"));
    EXPECT_TRUE(files.Exists("Replay/deeper/other.json")) << "Other files stay.";
}

TEST_P(FilesTest, OtherCallsWaitForAWriteInTheBackground)
{
    const std::string large(3'000'000, 'x'); // large enough that writing takes some time
    files.WriteInBackground("log", large);
    EXPECT_EQ(files.Read("log"), large);

    files.WriteInBackground("log", large);
    files.Write("log", "newest");
    EXPECT_EQ(files.Read("log"), "newest");

    files.WriteInBackground("log", large);
    files.Delete("log");
    EXPECT_FALSE(files.Exists("log"));
}

TEST_P(FilesTest, AppendedTextsKeepTheirOrder)
{
    files.WriteInBackground("log", "1,");
    files.AppendInBackground("log", "2,");
    EXPECT_EQ(files.Read("log"), "1,2,");
    files.AppendInBackground("log", "3,");
    files.AppendInBackground("log", "4");
    EXPECT_EQ(files.Read("log"), "1,2,3,4");
}

TEST_P(FilesTest, AppendingCreatesAMissingFile)
{
    files.AppendInBackground("new/log", "first");
    EXPECT_EQ(files.Read("new/log"), "first");
}

TEST_F(DiskFilesTest, AFullDiskIsReportedAndLeavesTheOldContent)
{
    files.Write("save", "old");

    {
        const FullDisk full;
        EXPECT_THROW(files.Write("save", std::string(5 * FullDisk::LargestFile, 'x')), Base::IoException);
    }
    EXPECT_EQ(files.Read("save"), "old");
    const std::filesystem::directory_iterator remaining(folder);
    EXPECT_EQ(std::distance(begin(remaining), end(remaining)), 1) << "There is no half-written file.";
}

TEST_F(DiskFilesTest, FailedWritesAreRepeatedAtTheEnd)
{
    const std::string large(5 * FullDisk::LargestFile, 'x');
    std::optional<DiskFiles> game(folder);
    game->Write("changed", "old");
    {
        const FullDisk full;
        for (const char* path : {"guilds", "changed", "deleted"})
            game->WriteInBackground(path, large);
        EXPECT_EQ(game->Read("changed"), "old") << "Reading does not wait until there is space on the disk.";
        game->WriteInBackground("changed", "new");
        game->Delete("deleted");
    }

    game.reset(); // The destructor tries the failed writes once more.
    EXPECT_EQ(files.Read("guilds"), large);
    EXPECT_EQ(files.Read("changed"), "new");
    EXPECT_FALSE(files.Exists("deleted"));
}

TEST_F(DiskFilesTest, FailedWritesAreRepeatedAfterAPause)
{
    const std::string large(5 * FullDisk::LargestFile, 'x');
    DiskFiles game(folder, /*pauseAfterFailure=*/std::chrono::milliseconds(1));
    game.Write("log", "1,");
    {
        const FullDisk full;
        game.AppendInBackground("log", "2" + large);
        EXPECT_EQ(game.Read("log"), "1,"); // waits until the first attempt has failed
        game.AppendInBackground("log", ",3");
    }
    EXPECT_TRUE(WaitUntil([&] { return game.Read("log") != "1,"; }));
    EXPECT_EQ(game.Read("log"), "1,2" + large + ",3");
}

TEST_F(DiskFilesTest, FailedWritesAreRepeatedAfterAnotherWrite)
{
    DiskFiles game(folder, /*pauseAfterFailure=*/std::chrono::hours(1));
    {
        const FullDisk full;
        game.WriteInBackground("friends", std::string(5 * FullDisk::LargestFile, 'x'));
        EXPECT_FALSE(game.Exists("friends")); // waits until the first attempt has failed
    }
    game.WriteInBackground("news", "There is room again.");
    EXPECT_TRUE(WaitUntil([&] { return game.Exists("friends"); }));
}

TEST_F(DiskFilesTest, SavesSurviveAKilledProgram)
{
    const std::string padding(300'000, '.'); // makes each save so slow that the program is often killed during it
    // the last number that the child process has saved, in memory that both processes share
    const auto saved = static_cast<volatile int*>(
        mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));

    for (int round = 0; round < 5; ++round)
    {
        const int savedBefore = *saved;
        const pid_t child = fork();
        if (child == 0)
        {
            alarm(300); // ends the process even if nothing kills it
            PreferenceStore store(files, "game");
            for (int i = *saved + 1;; ++i)
            {
                store.Set("count", std::to_string(i) + padding);
                *saved = i;
            }
        }

        while (*saved == savedBefore)
        {
            ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0) << "The child process has ended before its first save.";
            usleep(1'000);
        }
        usleep(1'700 * round); // up to 7 milliseconds, so that each child is killed at another moment of its writing
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        const PreferenceStore store(files, "game");
        EXPECT_GE(store.Has("count") ? std::stoi(*store.TryGet("count")) : 0, *saved) << "No finished save is lost.";
    }
    for (const std::string& file : files.List("Preferences"))
        EXPECT_TRUE(file == "game.json" || file == "game.copy.json")
            << file << ": PreferenceStore has found a half-written save and renamed it.";
}

// Files that are written again and again must not make the other files wait, even on a busy disk.
TEST_F(DiskFilesTest, TheLongestWaitingFileIsWrittenFirst)
{
    // Each file is first written under a name that ends with ".unfinished". Here, both names lead to the same file, so
    // this file contains the text that was written last.
    for (const char* name : {"often.unfinished", "later.unfinished"})
        std::filesystem::create_symlink("lastText", files.FullPath(name));

    // Writing to a pipe waits for a reader. Until then, the other files wait in the queue.
    const std::string pipe = files.FullPath("busy.unfinished");
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    files.WriteInBackground("busy", "");
    for (const char* path : {"often", "later", "often"})
        files.WriteInBackground(path, path);
    std::ifstream(pipe).get(); // From now on, the files are written.

    EXPECT_TRUE(files.Exists("often") && files.Exists("later")); // waits until both files are written
    EXPECT_EQ(files.Read("lastText"), "later")
        << "The second change of the first file does not lose its place in the queue.";
}

// A file is secure when a power cut can no longer bring back its old content.
TEST_F(DiskFilesTest, AWrittenFileBecomesSecureByItself)
{
    // One thread writes files in the background and also secures files. Here, this thread has to wait, because writing
    // to a pipe waits for a reader.
    const std::string pipe = files.FullPath("busy.unfinished");
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    files.WriteInBackground("busy", "", Survives::Kill); // This kind of write comes before securing.
    files.Write("server/guilds", "new");
    EXPECT_FALSE(files.IsSecure("server"));

    flushes = 0;
    std::ifstream(pipe).get(); // From now on, the thread can secure the file.
    EXPECT_TRUE(WaitUntil([&] { return files.IsSecure("server"); }));
    EXPECT_EQ(flushes, 2) << "The file is flushed, and then its folder, which contains its name.";
}

// Secure waits until a power cut can no longer bring back the old content of a file.
TEST_F(DiskFilesTest, SecureThrowsOnlyForAMissingFile)
{
    files.Write("server/guilds", "new");
    files.Secure("server/guilds");
    EXPECT_THROW(files.Secure("server/nothing"), Base::IoException);
}

TEST_F(DiskFilesTest, WritesToADiskThatCannotFlush)
{
    // The file "save" is first written as "save.unfinished". Here, this name leads to a device that cannot flush.
    std::filesystem::create_symlink("/dev/null", files.FullPath("save.unfinished"));
    flushes = 0;
    files.WriteInBackground("save", "new");
    EXPECT_EQ(files.TryRead("save"), "") << "The file exists, but this device is always empty.";
    EXPECT_EQ(flushes, 1) << "A save must survive a power cut, so the game has tried to flush it.";
}

// If a file cannot be read, TryRead must not return an empty text. That would look like a damaged save, and the player
// would begin from the start.
TEST_F(DiskFilesTest, TryReadThrowsIfAFileCannotBeRead)
{
    std::filesystem::create_directory(files.FullPath("save")); // A folder cannot be read like a file.
    EXPECT_THROW(files.TryRead("save"), Base::IoException);
}

TEST_F(DiskFilesTest, ABrokenLinkDoesNotHideTheOtherFiles)
{
    files.Write("log", "");
    std::filesystem::create_symlink("loop", files.FullPath("loop")); // a link to itself
    EXPECT_EQ(files.List(""), std::vector<std::string>{"log"});
}

TEST_F(DiskFilesTest, OnlyOneProgramCanLockTheFolder)
{
    DiskFiles otherProgram{folder};
    EXPECT_TRUE(files.TryLock());
    EXPECT_TRUE(files.TryLock()) << "The program itself has the lock already.";
    EXPECT_FALSE(otherProgram.TryLock());
}

}
