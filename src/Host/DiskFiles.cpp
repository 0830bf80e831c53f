#include "Host/DiskFiles.h"

#include "Host/Log.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <system_error>

namespace Host
{

namespace
{

// The suffix of a file that is still being written. A killed program may leave such a file behind. The next write of
// the same file replaces it.
constexpr std::string_view UnfinishedSuffix = ".unfinished";

[[noreturn]] void ThrowIo(const std::string& action, std::string_view path, int error)
{
    throw Base::IoException(
        "Cannot " + action + " '" + std::string(path) + "': " + std::generic_category().message(error) + ".");
}

// Returns 0 or the error number. Does not use std::ifstream, because on phones it treats an error like the end of the
// file.
int ReadAll(int file, std::string& content)
{
    char piece[16384];
    while (true)
    {
        const ssize_t size = read(file, piece, sizeof(piece));
        if (size == 0)
            return 0;
        if (size > 0)
            content.append(piece, static_cast<size_t>(size));
        else if (errno != EINTR)
            return errno;
    }
}

// Returns 0 or the error number.
int WriteAll(int file, std::string_view content)
{
    while (!content.empty())
    {
        const ssize_t written = write(file, content.data(), content.size());
        if (written >= 0)
            content.remove_prefix(static_cast<size_t>(written));
        else if (errno != EINTR)
            return errno;
    }
    return 0;
}

// Returns the error number after a failed flush, or 0 if the disk cannot flush at all.
int FlushError()
{
    const bool isPossible = errno != EINVAL && errno != ENOSYS && errno != EOPNOTSUPP;
    return isPossible ? errno : 0;
}

void MakeFolderOf(const std::string& fullPath)
{
    std::error_code ignored; // If a folder is missing, opening the file reports it.
    std::filesystem::create_directories(std::filesystem::path(fullPath).parent_path(), ignored);
}

void AppendToFile(const std::string& fullPath, std::string_view content)
{
    MakeFolderOf(fullPath);
    const int file = open(fullPath.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
    if (file < 0)
        ThrowIo("write", fullPath, errno);

    const off_t end = lseek(file, 0, SEEK_END);
    int error = WriteAll(file, content);
    if (close(file) != 0 && error == 0)
        error = errno;
    if (error == 0)
        return;

    if (truncate(fullPath.c_str(), end) != 0) // removes what was written, because everything is tried again
        WriteLog(LogKind::Warning, "A part of the new text may be twice in '" + fullPath + "'.");
    ThrowIo("write", fullPath, error);
}

// Writes a new file and then gives it the old file's name. So a reader always finds complete content, old or new, even
// after a crash. In a power cut, some disks keep the new name but lose the content. To avoid that, the content must
// first be written through to the disk. Error messages contain `shownPath`.
void ReplaceFile(
    std::string_view shownPath, const std::string& fullPath, std::string_view content, bool isWrittenThrough)
{
    const std::string unfinished = fullPath + std::string(UnfinishedSuffix);
    MakeFolderOf(fullPath);
    const int file = open(unfinished.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0)
        ThrowIo("write", shownPath, errno);

    int error = WriteAll(file, content);
    if (error == 0 && isWrittenThrough && fdatasync(file) != 0)
        error = FlushError();
    if (close(file) != 0 && error == 0)
        error = errno;
    if (error == 0 && rename(unfinished.c_str(), fullPath.c_str()) != 0)
        error = errno;
    if (error == 0)
        return;

    unlink(unfinished.c_str());
    ThrowIo("write", shownPath, error);
}

// Flushes a file or a folder to the disk. Returns 0 or the error number.
int Flush(const std::string& fullPath)
{
    const int file = open(fullPath.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return errno;

    const int error = fsync(file) == 0 ? 0 : FlushError();
    close(file);
    return error;
}

// Also flushes the folder, because it contains the file's name.
void SecureFile(const std::string& fullPath)
{
    int error = Flush(fullPath);
    if (error == 0)
        error = Flush(std::filesystem::path(fullPath).parent_path());
    if (error != 0)
        ThrowIo("secure", fullPath, error);
}

}

DiskFiles::DiskFiles(std::string_view folder, std::chrono::milliseconds pauseAfterFailure)
    : folder(std::filesystem::absolute(folder).lexically_normal()), pauseAfterFailure(pauseAfterFailure)
{
    std::error_code error;
    std::filesystem::create_directories(this->folder, error);
    if (error)
        ThrowIo("make the folder", folder, error.value());
}

DiskFiles::~DiskFiles()
{
    if (writer.joinable())
    {
        {
            const std::lock_guard guard(mutex);
            isEnding = true;
            TryFailedAgain(); // for the last time
        }
        hasNews.notify_one();
        writer.join();
    }
    if (lock >= 0)
        close(lock);
}

bool DiskFiles::TryLock()
{
    if (lock >= 0)
        return true;

    lock = open(FullPath("lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (lock < 0)
        ThrowIo("lock", folder, errno);
    if (flock(lock, LOCK_EX | LOCK_NB) == 0)
        return true;
    const bool isLockedByOtherProgram = errno == EWOULDBLOCK;
    if (!isLockedByOtherProgram)
    {
        WriteLog(LogKind::Warning, "This disk does not support locks: " + std::generic_category().message(errno) + ".");
        return true; // The game must start on such a disk, too.
    }

    close(lock);
    lock = -1;
    return false;
}

std::string DiskFiles::FullPath(std::string_view path) const { return folder + "/" + PathInside(folder, path); }

bool DiskFiles::IsWaiting(std::string_view fullPath) const
{
    return std::ranges::any_of(
        changes, [&](const Change& change) { return change.path == fullPath && !change.hasFailed; });
}

// Waits until all changes of the file are written or have failed.
void DiskFiles::WaitForWrites(const std::string& fullPath, std::unique_lock<std::mutex>& guard) const
{
    hasWritten.wait(guard, [&] { return fullPath != beingWritten && !IsWaiting(fullPath); });
}

// Returns the full path when all changes of the file are written or have failed. Then the file can be read.
std::string DiskFiles::SettledPath(std::string_view path) const
{
    std::string fullPath = FullPath(path);
    std::unique_lock guard(mutex);
    WaitForWrites(fullPath, guard);
    return fullPath;
}

// Returns the full path when no change of the file is left. Then the file can be replaced or removed.
std::string DiskFiles::ClaimPath(std::string_view path)
{
    std::string fullPath = FullPath(path);
    std::unique_lock guard(mutex);
    WaitForWrites(fullPath, guard);
    // A failed change would be repeated later. It is dropped, because the caller replaces or removes the file.
    std::erase_if(changes, [&](const Change& change) { return change.path == fullPath; });
    return fullPath;
}

bool DiskFiles::Exists(std::string_view path) const
{
    std::error_code ignored;
    return std::filesystem::is_regular_file(SettledPath(path), ignored);
}

std::optional<std::string> DiskFiles::TryRead(std::string_view path) const
{
    const int file = open(SettledPath(path).c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0 && (errno == ENOENT || errno == ENOTDIR))
        return std::nullopt;
    if (file < 0)
        ThrowIo("open", path, errno);

    std::string content;
    const int error = ReadAll(file, content);
    close(file);
    if (error != 0)
        ThrowIo("read", path, error);
    return content;
}

void DiskFiles::Write(std::string_view path, std::string_view content)
{
    const std::string fullPath = ClaimPath(path);
    ReplaceFile(path, fullPath, content, /*isWrittenThrough=*/false);
    // The writer thread flushes the file to the disk, because a flush may take longer than a frame.
    const std::lock_guard guard(mutex);
    if (std::ranges::count(toSecure, fullPath) == 0)
        toSecure.push_back(fullPath);
    Wake();
}

bool DiskFiles::IsSecure(std::string_view subfolder) const
{
    const auto isInside = [start = FullPath(subfolder) + "/"](const std::string& path)
    { return path.starts_with(start); };
    const std::lock_guard guard(mutex);
    return !isInside(beingSecured) && std::ranges::none_of(toSecure, isInside);
}

void DiskFiles::Secure(std::string_view path)
{
    {
        const std::lock_guard guard(mutex);
        const auto change = FindChange(FullPath(path));
        if (change != changes.end())
        {
            // The change is now written early and without a flush, because SecureFile flushes the file below.
            change->danger = Survives::Kill;
        }
    }
    SecureFile(SettledPath(path));
}

void DiskFiles::WriteInBackground(std::string_view path, std::string_view content, Survives danger)
{
    const std::lock_guard guard(mutex);
    AddChange({.path = FullPath(path), .content = std::string(content), .danger = danger});
}

void DiskFiles::AppendInBackground(std::string_view path, std::string_view content)
{
    const std::lock_guard guard(mutex);
    const auto waiting = FindChange(FullPath(path));
    if (waiting == changes.end())
        return AddChange({.path = FullPath(path), .content = std::string(content), .isAppended = true});

    waiting->content += content;
    waiting->hasFailed = false; // A change that has failed is tried again at once.
    Wake();
}

// If there is an older change of this file, the new one takes its place in the queue. At the end of the queue, a file
// that changes all the time might never be written.
void DiskFiles::AddChange(Change change)
{
    const auto older = FindChange(change.path);
    if (older == changes.end())
        changes.push_back(std::move(change));
    else
        *older = std::move(change);
    Wake();
}

void DiskFiles::Wake()
{
    if (!writer.joinable())
        writer = std::thread(&DiskFiles::RunWriter, this);
    hasNews.notify_one();
}

void DiskFiles::RunWriter()
{
    std::unique_lock guard(mutex);
    // Files in `toSecure` are already written. At the end of the game, the system flushes them soon by itself.
    const auto mustSecure = [this] { return !toSecure.empty() && !isEnding; };
    const auto hasWork = [&] { return isEnding || mustSecure() || FindNext() != changes.end(); };
    while (true)
    {
        // If changes are left but there is no work, these changes have failed. They are tried again after a pause.
        if (changes.empty())
            hasNews.wait(guard, hasWork);
        else if (!hasNews.wait_for(guard, pauseAfterFailure, hasWork))
            TryFailedAgain();

        const auto next = FindNext();
        const bool isQuick = next != changes.end() && next->danger == Survives::Kill;
        // Securing a file comes before the slower writes, because other code may wait for it.
        if (mustSecure() && !isQuick)
            SecureNext(guard);
        else if (next != changes.end())
            WriteChange(next, guard);
        else if (isEnding)
            return;
        hasWritten.notify_all();
    }
}

// Changes that need not survive a power cut are written fast, so they come first.
DiskFiles::Changes::iterator DiskFiles::FindNext()
{
    const auto quick = std::ranges::find_if(
        changes, [](const Change& change) { return !change.hasFailed && change.danger == Survives::Kill; });
    return quick != changes.end() ? quick : std::ranges::find(changes, false, &Change::hasFailed);
}

void DiskFiles::SecureNext(std::unique_lock<std::mutex>& guard)
{
    beingSecured = std::move(toSecure.front());
    toSecure.pop_front();
    guard.unlock();
    try
    {
        SecureFile(beingSecured);
    }
    catch (const Base::IoException& error)
    {
        // The file itself is written. Only a power cut could still undo the write.
        WriteLog(LogKind::Warning, error.Message());
    }
    guard.lock();
    beingSecured.clear();
}

void DiskFiles::WriteChange(Changes::iterator next, std::unique_lock<std::mutex>& guard)
{
    Change change = std::move(*next);
    changes.erase(next);
    beingWritten = change.path;
    guard.unlock();
    try
    {
        const bool isWrittenThrough = change.danger == Survives::PowerCut;
        if (change.isAppended)
            AppendToFile(change.path, change.content);
        else
            ReplaceFile(/*shownPath=*/change.path, change.path, change.content, isWrittenThrough);
    }
    catch (const Base::IoException& error)
    {
        if (!change.isLogged)
            WriteLog(LogKind::Warning, error.Message());
        change.isLogged = true;
        change.hasFailed = true;
    }
    guard.lock();
    beingWritten.clear();
    if (change.hasFailed)
        PutBack(std::move(change));
    else
        TryFailedAgain(); // This write has succeeded, so the disk may have room again.
}

void DiskFiles::TryFailedAgain()
{
    for (Change& change : changes)
        change.hasFailed = false;
}

// Puts a failed change back, unless newer content replaces the file. If the newer change appends to the file, the
// failed content is put before it.
void DiskFiles::PutBack(Change failed)
{
    const auto newer = FindChange(failed.path);
    if (newer == changes.end())
        changes.insert(changes.begin(), std::move(failed));
    else if (newer->isAppended)
    {
        newer->content = failed.content + newer->content;
        newer->isAppended = failed.isAppended;
        newer->danger = failed.danger;
    }
}

DiskFiles::Changes::iterator DiskFiles::FindChange(std::string_view fullPath)
{
    return std::ranges::find(changes, fullPath, &Change::path);
}

std::vector<std::string> DiskFiles::List(std::string_view subfolder) const
{
    std::vector<std::string> names;
    std::error_code error;
    std::filesystem::directory_iterator entry(FullPath(subfolder), error);
    for (; entry != std::filesystem::directory_iterator(); entry.increment(error)) // After an error, the loop ends.
    {
        std::string name = entry->path().filename();
        std::error_code ignored;
        if (entry->is_regular_file(ignored) && !name.ends_with(UnfinishedSuffix))
            names.push_back(std::move(name));
    }
    if (error && error != std::errc::no_such_file_or_directory)
        ThrowIo("list", subfolder, error.value());

    std::sort(names.begin(), names.end());
    return names;
}

void DiskFiles::Rename(std::string_view from, std::string_view to)
{
    if (rename(ClaimPath(from).c_str(), ClaimPath(to).c_str()) != 0)
        ThrowIo("rename", from, errno);
}

void DiskFiles::Delete(std::string_view path)
{
    if (unlink(ClaimPath(path).c_str()) != 0 && errno != ENOENT)
        ThrowIo("delete", path, errno);
}

}
