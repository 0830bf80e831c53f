#include "Tools.Faults/Fault.h"

namespace Faults
{

namespace
{

using Host::Testing::FileUse;

constexpr const char* TestClock = "clock"; // The tests keep the simulated time in this file.
constexpr const char* BadMoment = "at a bad moment";

const char* NameOf(FileUse use)
{
    constexpr const char* Names[] = {"read", "write", "rename", "delete", "list"};
    return Names[static_cast<int>(use)];
}

class OneFailingFile : public Fault
{
public:
    using Fault::Fault;

    void OnStart(Traveller&, MemoryFiles& disk) override
    {
        disk.onUse = [this](FileUse use, std::string_view path)
        {
            if (path == TestClock)
                return; // This file belongs to the tests, not to the game.
            const std::string action = std::string(NameOf(use)) + " " + std::string(path);
            if (moments.ShouldHappen(action))
                throw Base::IoException("Cannot " + action + " " + BadMoment + ".");
        };
    }

    bool Excuses(const std::string& report) const override { return report.find(BadMoment) != report.npos; }
};

class OneKill : public Fault
{
public:
    using Fault::Fault;

    void OnStart(Traveller& traveller, MemoryFiles& disk) override
    {
        disk.onWritten = [this, &traveller](const MemoryFiles& remainingFiles, std::string_view path)
        {
            if (path == TestClock)
                return; // This file belongs to the tests, not to the game.
            if (moments.ShouldHappen("killed after writing " + std::string(path)))
                traveller.Kill(remainingFiles);
        };
    }
};

// On a slow disk, stored files may not be written yet when the game is killed or the power fails.
class OneEndOnSlowDisk : public Fault
{
public:
    using Fault::Fault;

    void OnStart(Traveller& traveller, MemoryFiles& disk) override
    {
        disk.secondsOfWrite = 1; // A power cut only loses writes that are not finished.
        disk.onWritten = [this, &traveller](const MemoryFiles& remainingFiles, std::string_view path)
        {
            if (path == TestClock)
                return; // This file belongs to the tests, not to the game.
            if (moments.ShouldHappen("killed after writing " + std::string(path)))
                traveller.Kill(remainingFiles);
            if (moments.ShouldHappen("the power fails after writing " + std::string(path)))
                traveller.Kill(remainingFiles.AfterPowerCut(path));
        };
    }
};

}

std::unique_ptr<Fault> FailingFile(Moments& moments) { return std::make_unique<OneFailingFile>(moments); }
std::unique_ptr<Fault> KilledGame(Moments& moments) { return std::make_unique<OneKill>(moments); }
std::unique_ptr<Fault> EndOnSlowDisk(Moments& moments) { return std::make_unique<OneEndOnSlowDisk>(moments); }

}
