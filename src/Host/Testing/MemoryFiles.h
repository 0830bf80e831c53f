#pragma once

#include "Base/MainLoop.h"
#include "Host/Files.h"

#include <functional>
#include <map>

namespace Host::Testing
{

enum class FileUse
{
    Read,
    Write,
    Rename,
    Delete,
    List,
};

// Files that are kept in memory during a test.
class MemoryFiles : public IFiles
{
public:
    using Contents = std::map<std::string, std::string, std::less<>>; // by path

    mutable Contents files;
    bool isFull = false;                                           // while set, every write fails
    double secondsOfWrite = 0;                                     // if above 0, a power cut loses unfinished writes
    std::function<void(FileUse use, std::string_view path)> onUse; // called before a file is used; may throw
    std::function<void(const MemoryFiles& disk, std::string_view path)>
        onWritten; // called after a write, with the files that a killed game would leave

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

    void TryRefusedAgain() const; // Also finishes slow writes. DiskFiles does the same in its destructor.

    // Returns the files that are left after a power cut. All unfinished writes are lost, except a Write to `luckyPath`.
    MemoryFiles AfterPowerCut(std::string_view luckyPath) const;

private:
    // The writes that failed in the background. They are not copied, because a copied MemoryFiles simulates the disk
    // after the game was killed.
    struct Refused : Contents
    {
        Refused() = default;
        Refused(const Refused&) : Contents() {}
        Refused& operator=(const Refused&) { return clear(), *this; }
    };

    // The writes that a slow disk has not finished yet. They are not copied, because a copied MemoryFiles simulates the
    // disk after the game was killed.
    struct Unfinished
    {
        struct Write
        {
            std::string path;
            std::optional<std::string> content; // empty if already written, but not yet safe from a power cut
        };

        Unfinished() = default;
        Unfinished(const Unfinished&) {}
        Unfinished& operator=(const Unfinished&) { return writes.clear(), before.clear(), next.End(), *this; }

        std::vector<Write> writes;
        std::map<std::string, std::optional<std::string>> before; // the contents that a power cut restores, by path
        Base::Timer next;
    };

    void Begin(Unfinished::Write write);
    void Finish(std::string_view path) const;
    void FinishNext();
    void StoreRefused() const;
    void Use(FileUse use, std::string_view path) const;
    void StoreInBackground(std::string_view path, std::string content);
    bool CanWriteInBackground(std::string_view path) const;
    void Store(std::string_view path, std::string content);

    mutable Refused refused; // what could not be written in the background
    mutable Unfinished unfinished;
};

}
