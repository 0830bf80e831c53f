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

// Files that end with the test.
class MemoryFiles : public IFiles
{
public:
    using Contents = std::map<std::string, std::string, std::less<>>; // by path

    mutable Contents files;
    bool isFull = false;                                           // while set, every write fails
    double secondsOfWrite = 0;                                     // Where it takes time, a power cut costs something.
    std::function<void(FileUse use, std::string_view path)> onUse; // before each. It fails when this throws.
    std::function<void(const MemoryFiles& disk, std::string_view path)>
        onWritten; // what a game leaves that is killed then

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

    void TryRefusedAgain() const; // as a game does before it ends

    // All that is secure. At worst just this one of the other files has got through, too.
    MemoryFiles AfterPowerCut(std::string_view luckyPath) const;

private:
    // It ends with the program: a copy of the files, as a killed game leaves it, has none.
    struct Refused : Contents
    {
        Refused() = default;
        Refused(const Refused&) : Contents() {}
        Refused& operator=(const Refused&) { return clear(), *this; }
    };

    // What a slow disk still has to do. It ends with the program as well.
    struct Unfinished
    {
        struct Write
        {
            std::string path;
            std::optional<std::string> content; // None: it stands there, and has to become secure.
        };

        Unfinished() = default;
        Unfinished(const Unfinished&) {}
        Unfinished& operator=(const Unfinished&) { return writes.clear(), before.clear(), next.End(), *this; }

        std::vector<Write> writes;
        std::map<std::string, std::optional<std::string>> before; // what a power cut brings back, by path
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
