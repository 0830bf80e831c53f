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
    ~DiskFiles() override; // Waits for what is written in the background.
    DiskFiles(const DiskFiles&) = delete;
    DiskFiles& operator=(const DiskFiles&) = delete;

    // False while another program holds the folder. Two games on one folder would overwrite each other's saves. Where
    // the disk knows no locks, as on some networks, nobody can tell.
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
        bool isAppended = false; // Else it replaces the file.
        Survives danger = Survives::Kill;
        bool hasFailed = false; // It is tried again after a pause, and once more at the end.
        bool isLogged = false;  // The first failure is enough.
    };
    using Changes = std::vector<Change>;

    void Add(Change change);
    void Wake();
    void RunWriter();
    Changes::iterator FindNext();
    Changes::iterator FindChange(std::string_view fullPath);
    void SecureNext(std::unique_lock<std::mutex>& guard);
    void WriteChange(Changes::iterator next, std::unique_lock<std::mutex>& guard);
    void TryFailedAgain();
    void PutBack(Change failed);
    std::string SettledPath(std::string_view path) const; // Waits until nothing more is written there.
    std::string TakenPath(std::string_view path);         // What could not be written there so far is given up, too.

    std::string folder;
    const std::chrono::milliseconds pauseAfterFailure;
    int lock = -1;

    // A durable write can take longer than a frame, so these have a thread of their own.
    std::thread writer;
    mutable std::mutex mutex;
    std::condition_variable hasNews;
    mutable std::condition_variable hasWritten;
    Changes changes;                  // One for each file.
    std::deque<std::string> toSecure; // Paths of what stands there, and may still go in a power cut.
    std::string beingWritten;         // a path
    std::string beingSecured;         // another one. Nobody who uses the file waits for that.
    bool isEnding = false;
};

}
