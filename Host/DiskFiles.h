#pragma once

#include "Host/Files.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

namespace Host
{

// Files on the device's disk.
class DiskFiles : public IFiles
{
public:
    explicit DiskFiles(std::string_view folder);
    ~DiskFiles() override; // Waits for what is written in the background.
    DiskFiles(const DiskFiles&) = delete;
    DiskFiles& operator=(const DiskFiles&) = delete;

    // False while another program holds the folder. Two games on one folder would overwrite each other's saves.
    bool TryLock();

    std::string FullPath(std::string_view path) const override;
    bool Exists(std::string_view path) const override;
    std::optional<std::string> TryRead(std::string_view path) const override;
    void Write(std::string_view path, std::string_view content) override;
    void WriteInBackground(std::string_view path, std::string_view content) override;
    void AppendInBackground(std::string_view path, std::string_view content) override;
    std::vector<std::string> List(std::string_view folder) const override;
    void Rename(std::string_view from, std::string_view to) override;
    void Delete(std::string_view path) override;

private:
    struct Change
    {
        std::string content;
        bool isAppended = false; // Else it replaces the file.
    };

    void Wake();
    void RunWriter();
    std::string SettledPath(std::string_view path) const; // Waits until nothing more is written there.

    std::string folder;
    int lock = -1;

    // A durable write can take longer than a frame, so these have a thread of their own.
    std::thread writer;
    mutable std::mutex mutex;
    std::condition_variable hasNews;
    mutable std::condition_variable hasWritten;
    std::map<std::string, Change> waiting; // by path: only the newest content counts
    std::string beingWritten;              // a path
    bool isEnding = false;
};

}
