#include "Host/DataFolder.h"

#include "Host/DiskFiles.h"
#include "Host/SafeFile.h"

#include <sys/fsuid.h>
#include <sys/stat.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <thread>

namespace Host
{

namespace
{

constexpr std::chrono::seconds LongestWaitForLock(5);
constexpr std::chrono::milliseconds LockInterval(50);

void CheckCanWrite(const std::filesystem::path& folder)
{
    if (access(folder.c_str(), W_OK) != 0)
        throw Base::IoException("Nothing can be saved in '" + folder.string() + "'.");
}

// Throws if neither a saved file nor its copy can be read. They may be unreadable only for now, for example because the
// disk is failing. If the game then started from the beginning, the player would lose everything. Damaged files count
// as readable.
void CheckSaves(const IFiles& files)
{
    for (const char* folder : {"Preferences", "server"})
    {
        const std::filesystem::path path = files.FullPath(folder);
        if (!std::filesystem::exists(path))
            continue;

        // After an administrator has restored a backup, the player may be allowed to read the files, but not to save.
        CheckCanWrite(path);
        for (const auto& entry : std::filesystem::recursive_directory_iterator(path))
        {
            if (is_directory(entry.symlink_status()))
                CheckCanWrite(entry);
            else if (!SafeFile::CanBeRead(files, entry.path()))
                throw Base::IoException("The saved game cannot be read: '" + entry.path().string() + "'.");
        }
    }
}

// A game that was just closed may still write to a slow disk. So this function waits for a moment if the folder is
// locked.
bool TryLock(DiskFiles& files)
{
    const auto end = std::chrono::steady_clock::now() + LongestWaitForLock;
    while (!files.TryLock())
    {
        if (std::chrono::steady_clock::now() >= end)
            return false;
        std::this_thread::sleep_for(LockInterval);
    }
    return true;
}

// If an administrator plays in the home folder of another user, the new files belong to that user.
void WriteAsOwnerOf(std::filesystem::path folder)
{
    const bool isAdministrator = geteuid() == 0;
    if (!isAdministrator)
        return;

    // If the folder does not exist yet, the owner of the nearest existing parent folder is used.
    struct stat found = {};
    while (stat(folder.c_str(), &found) != 0 && folder.has_relative_path())
        folder = folder.parent_path();
    if (found.st_uid == 0)
        return; // The folder belongs to the administrator.

    setfsgid(found.st_gid);
    setfsuid(found.st_uid); // applies to this thread and to those that it starts
}

// Call this in a catch block, because the current error becomes the cause of the new one.
[[noreturn]] void ThrowCannotSave(std::string_view folder)
{
    throw DataFolderException(std::string(folder), /*isInUse=*/false, std::current_exception());
}

}

DataFolderException::DataFolderException(std::string folder, bool isInUse, std::exception_ptr cause)
    : Exception((isInUse ? "The game is running already in " : "The game cannot save in ") + folder, std::move(cause)),
      folder(std::move(folder)),
      isInUse(isInUse)
{
}

std::unique_ptr<IFiles> OpenDataFolder(std::string_view folder)
{
    WriteAsOwnerOf(folder);
    umask(umask(0) | S_IWGRP | S_IWOTH); // prevents other accounts from deleting or replacing the saved files
    try
    {
        auto files = std::make_unique<DiskFiles>(folder);
        if (!TryLock(*files))
            throw DataFolderException(std::string(folder), /*isInUse=*/true);

        CheckSaves(*files);
        return files;
    }
    catch (const Base::IoException&)
    {
        ThrowCannotSave(folder);
    }
    catch (const std::filesystem::filesystem_error&)
    {
        ThrowCannotSave(folder);
    }
}

}
