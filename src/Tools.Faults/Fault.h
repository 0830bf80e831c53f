#pragma once

#include "Tools.Faults/Moments.h"
#include "Tools.Faults/Traveller.h"

#include <memory>

namespace Faults
{

// One thing that goes wrong on a way. It asks the moments whether it does so now.
class Fault
{
public:
    explicit Fault(Moments& moments) : moments(moments) {}
    virtual ~Fault() = default;

    virtual void OnStart(Traveller&, MemoryFiles&) {} // before each run of the game, with its disk
    virtual void OnGame(Traveller&) {}                // before its first frame
    virtual void OnScreen(Traveller&) {}              // before each move, when the player can act

    // Whether an error was reported because of it.
    virtual bool Excuses(const std::string& /*report*/) const { return false; }

    // Whether the player may have more in the end.
    virtual bool MayEarn() const { return false; }

    // Whether the player may have less in the end.
    virtual bool MayLose(const Traveller&) const { return false; }

    // For whoever reads a finding. Begins with a line break.
    virtual std::string Story() const { return {}; }

protected:
    Moments& moments;
};

std::unique_ptr<Fault> FailingFile(Moments& moments);
std::unique_ptr<Fault> KilledGame(Moments& moments);
std::unique_ptr<Fault> EndOnSlowDisk(Moments& moments);
std::unique_ptr<Fault> DamagedFile(Moments& moments);
std::unique_ptr<Fault> TroubledAnswer(Moments& moments);
std::unique_ptr<Fault> ComingMessage(Moments& moments);
std::unique_ptr<Fault> UnknownName(Moments& moments);
std::unique_ptr<Fault> PassingTime(Moments& moments);
std::unique_ptr<Fault> Detour(Moments& moments);
std::unique_ptr<Fault> StoreAnswer(Moments& moments);

}
