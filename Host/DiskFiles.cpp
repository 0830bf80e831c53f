#include "Host/DiskFiles.h"

#include "Host/Log.h"

#include <cerrno>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <sys/file.h>
#include <system_error>
#include <unistd.h>

namespace Host
{

namespace
{

// What a killed program left behind; the next write of the same file replaces it.
constexpr std::string_view UnfinishedSuffix = ".unfinished";

[[noreturn]] void ThrowIo(const std::string& action, std::string_view path, int error)
{
    throw Base::IoException(
        "Cannot " + action + " '" + std::string(path) + "': " + std::generic_category().message(error) + ".");
}

// Answers 0 or the number of the error.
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

void MakeFolderOf(const std::string& fullPath)
{
    std::error_code ignored; // If a folder is missing, opening the file says so.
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
    if (error != 0 && ftruncate(file, end) != 0) // All of it is tried again.
        WriteLog(LogKind::Warning, "A part of what was added to '" + fullPath + "' stands there.");
    if (close(file) != 0 && error == 0)
        error = errno;
    if (error != 0)
        ThrowIo("write", fullPath, error);
}

// A new file takes the place of the old one: whoever reads, or starts after a crash, finds one of them whole.
// Some disks may still keep the new name and lose the content in a power cut, unless it is written through first.
void ReplaceFile(std::string_view path, const std::string& fullPath, std::string_view content, bool isWrittenThrough)
{
    const std::string unfinished = fullPath + std::string(UnfinishedSuffix);
    MakeFolderOf(fullPath);
    const int file = open(unfinished.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0)
        ThrowIo("write", path, errno);

    int error = WriteAll(file, content);
    if (error == 0 && isWrittenThrough && fdatasync(file) != 0)
        error = errno;
    if (close(file) != 0 && error == 0)
        error = errno;
    if (error == 0 && rename(unfinished.c_str(), fullPath.c_str()) != 0)
        error = errno;
    if (error == 0)
        return;

    unlink(unfinished.c_str());
    ThrowIo("write", path, error);
}

// Of a file or a folder. Answers 0 or the number of the error.
int Flush(const std::string& fullPath)
{
    const int file = open(fullPath.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return errno;

    const int error = fsync(file) == 0 ? 0 : errno;
    close(file);
    const bool isPossible = error != EINVAL && error != ENOSYS && error != EOPNOTSUPP; // Not every disk knows how.
    return isPossible ? error : 0;
}

// The folder holds the file's name.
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
            TryFailedAgain();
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
    if (errno != EWOULDBLOCK)
    {
        WriteLog(LogKind::Warning, "This disk knows no locks: " + std::generic_category().message(errno) + ".");
        return true;
    }

    close(lock);
    lock = -1;
    return false;
}

std::string DiskFiles::FullPath(std::string_view path) const { return folder + "/" + PathInside(folder, path); }

std::string DiskFiles::SettledPath(std::string_view path) const
{
    std::string fullPath = FullPath(path);
    std::unique_lock guard(mutex);
    hasWritten.wait(guard,
        [&]
        {
            const auto change = waiting.find(fullPath);
            return fullPath != beingWritten &&
                   (change == waiting.end() || change->second.hasFailed || change->second.isWritten);
        });
    return fullPath;
}

std::string DiskFiles::TakenPath(std::string_view path)
{
    std::string fullPath = SettledPath(path);
    std::unique_lock guard(mutex);
    hasWritten.wait(guard, [&] { return fullPath != beingWritten; }); // Just now it may be tried again.
    const auto given = waiting.find(fullPath);
    if (given != waiting.end() && !given->second.isWritten)
        waiting.erase(given);
    return fullPath;
}

bool DiskFiles::Exists(std::string_view path) const
{
    std::error_code ignored;
    return std::filesystem::is_regular_file(SettledPath(path), ignored);
}

std::optional<std::string> DiskFiles::TryRead(std::string_view path) const
{
    const std::string fullPath = SettledPath(path);
    std::ifstream file(fullPath, std::ios::binary);
    if (!file)
    {
        if (errno == ENOENT || errno == ENOTDIR)
            return std::nullopt;

        ThrowIo("open", path, errno);
    }

    try
    {
        return std::string(std::istreambuf_iterator<char>(file), {});
    }
    catch (const std::ios_base::failure& error) // as for a folder
    {
        ThrowIo("read", path, error.code().value());
    }
}

void DiskFiles::Write(std::string_view path, std::string_view content)
{
    const std::string fullPath = TakenPath(path);
    ReplaceFile(path, fullPath, content, false);
    const std::lock_guard guard(mutex);
    Queue(fullPath, {.isWritten = true});
}

bool DiskFiles::IsSecure(std::string_view subfolder) const
{
    const std::string start = FullPath(subfolder) + "/";
    const std::lock_guard guard(mutex);
    return !beingSecured.starts_with(start) &&
           std::ranges::none_of(
               waiting, [&](const auto& entry) { return entry.second.isWritten && entry.first.starts_with(start); });
}

void DiskFiles::Secure(std::string_view path)
{
    {
        const std::lock_guard guard(mutex);
        const auto change = waiting.find(FullPath(path));
        if (change != waiting.end())
            change->second.number = 0; // It need not wait for its turn.
    }
    SecureFile(SettledPath(path));
}

void DiskFiles::WriteInBackground(std::string_view path, std::string_view content)
{
    const std::lock_guard guard(mutex);
    Queue(FullPath(path), {.content = std::string(content)});
}

void DiskFiles::AppendInBackground(std::string_view path, std::string_view content)
{
    const std::string fullPath = FullPath(path);
    const std::lock_guard guard(mutex);
    const auto before = waiting.find(fullPath);
    if (before == waiting.end() || before->second.isWritten)
        return Queue(fullPath, {.content = std::string(content), .isAppended = true});

    before->second.content += content;
    before->second.hasFailed = false;
    Wake();
}

// It keeps the place of an older change of this file, so that neither waits for ever where both change all the time.
void DiskFiles::Queue(const std::string& fullPath, Change change)
{
    const auto [entry, isFirst] = waiting.try_emplace(fullPath);
    change.number = isFirst ? ++lastNumber : entry->second.number;
    entry->second = std::move(change);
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
    // Somebody may wait until a file is secure. Then comes what has waited longest.
    const auto rank = [](const Change& change)
    { return std::pair(!change.isWritten && change.number > 0, change.number); };
    const auto findNext = [this, rank]
    {
        auto next = waiting.end();
        for (auto entry = waiting.begin(); entry != waiting.end(); ++entry)
        {
            const bool isDue = !entry->second.hasFailed && !(isEnding && entry->second.isWritten);
            if (isDue && (next == waiting.end() || rank(entry->second) < rank(next->second)))
                next = entry;
        }
        return next;
    };
    const auto hasWork = [&] { return isEnding || findNext() != waiting.end(); };

    std::unique_lock guard(mutex);
    while (true)
    {
        if (waiting.empty())
            hasNews.wait(guard, hasWork);
        else if (!hasNews.wait_for(guard, pauseAfterFailure, hasWork))
            TryFailedAgain();
        const auto found = findNext();
        if (found == waiting.end())
        {
            if (isEnding)
                return;
            continue;
        }

        auto next = waiting.extract(found);
        Change& change = next.mapped();
        (change.isWritten ? beingSecured : beingWritten) = next.key();
        guard.unlock();
        try
        {
            if (change.isWritten)
                SecureFile(next.key());
            else if (change.isAppended)
                AppendToFile(next.key(), change.content);
            else
                ReplaceFile(next.key(), next.key(), change.content, true);
        }
        catch (const Base::IoException& error)
        {
            if (!std::exchange(change.isLogged, true))
                WriteLog(LogKind::Warning, error.Message());
            change.hasFailed = true;
        }
        guard.lock();
        if (!change.isWritten && change.hasFailed)
            PutBack(std::move(next));
        else if (!change.isWritten)
            TryFailedAgain(); // There may be room again.
        beingWritten.clear();
        beingSecured.clear();
        hasWritten.notify_all();
    }
}

void DiskFiles::TryFailedAgain()
{
    for (auto& [path, change] : waiting)
        change.hasFailed = false;
}

// Unless a newer content has come meanwhile. What was to be added stands before what is added now.
void DiskFiles::PutBack(std::map<std::string, Change>::node_type failed)
{
    const auto newer = waiting.find(failed.key());
    if (newer == waiting.end())
        waiting.insert(std::move(failed));
    else if (newer->second.isAppended)
        newer->second = {.content = failed.mapped().content + newer->second.content,
            .isAppended = failed.mapped().isAppended,
            .number = newer->second.number};
}

std::vector<std::string> DiskFiles::List(std::string_view subfolder) const
{
    std::vector<std::string> names;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(FullPath(subfolder), error))
    {
        std::string name = entry.path().filename();
        if (entry.is_regular_file() && !name.ends_with(UnfinishedSuffix))
            names.push_back(std::move(name));
    }
    if (error && error != std::errc::no_such_file_or_directory)
        ThrowIo("list", subfolder, error.value());

    std::sort(names.begin(), names.end());
    return names;
}

void DiskFiles::Rename(std::string_view from, std::string_view to)
{
    if (rename(TakenPath(from).c_str(), TakenPath(to).c_str()) != 0)
        ThrowIo("rename", from, errno);
}

void DiskFiles::Delete(std::string_view path)
{
    if (unlink(TakenPath(path).c_str()) != 0 && errno != ENOENT)
        ThrowIo("delete", path, errno);
}

}
