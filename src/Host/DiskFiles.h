#pragma once

#include "Host/Files.h"

#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Host
{

// Files on the device's disk.
class DiskFiles : public IFiles
{
public:
    explicit DiskFiles(std::string_view folder, std::chrono::milliseconds pauseAfterFailure = std::chrono::seconds(10));
    ~DiskFiles() override; // waits until the background writes are done
    DiskFiles(const DiskFiles&) = delete;
    DiskFiles& operator=(const DiskFiles&) = delete;

    // Returns false if another program has locked the folder. Two games in one folder would overwrite each other's
    // saved files. Some disks, for example on a network, do not support locks. On such disks, this function always
    // returns true.
    bool TryLock();

    std::string FullPath(std::string_view path) const override;
    bool Exists(std::string_view path) const override;
    std::optional<std::string> TryRead(std::string_view path) const override;
    void Write(std::string_view path, std::string_view content) override;
    bool IsSecure(std::string_view folder) const override;
    void Secure(std::string_view path) override;
    void WriteInBackground(
        std::string_view path, std::string_view content, Survives danger = Survives::PowerCut) override;
    void AppendInBackground(std::string_view path, std::string_view content) override;
    std::vector<std::string> List(std::string_view folder) const override;
    void Rename(std::string_view from, std::string_view to) override;
    void Delete(std::string_view path) override;

private:
    struct Change
    {
        std::string path;
        std::string content;
        bool isAppended = false; // if false, the content replaces the file
        Survives danger = Survives::Kill;
        bool hasFailed = false; // if true, the change is tried again later, and once more in the destructor
        bool isLogged = false;  // only the first failure is logged
    };
    using Changes = std::vector<Change>;

    void AddChange(Change change);
    void Wake();
    void RunWriter();
    Changes::iterator FindNext();
    Changes::iterator FindChange(std::string_view fullPath);
    void SecureNext(std::unique_lock<std::mutex>& guard);
    void WriteChange(Changes::iterator next, std::unique_lock<std::mutex>& guard);
    void TryFailedAgain();
    void PutBack(Change failed);
    bool IsWaiting(std::string_view fullPath) const; // true if a change of the file waits and has not failed
    void WaitForWrites(const std::string& fullPath, std::unique_lock<std::mutex>& guard) const;
    std::string SettledPath(std::string_view path) const;
    std::string ClaimPath(std::string_view path);

    std::string folder;
    const std::chrono::milliseconds pauseAfterFailure;
    int lock = -1;

    // Writes that must survive a power cut can take longer than a frame, so all background writes have their own
    // thread.
    std::thread writer;
    mutable std::mutex mutex;
    std::condition_variable hasNews;
    mutable std::condition_variable hasWritten;
    Changes changes;                  // at most one for each file
    std::deque<std::string> toSecure; // paths of written files that a power cut could still undo
    std::string beingWritten;         // a path
    std::string beingSecured;         // the path of a written file that is flushed now; the file can be used meanwhile
    bool isEnding = false;
};

}
