#pragma once

#include "Tools.Faults/Moments.h"
#include "Tools.Faults/Traveller.h"

#include <memory>

namespace Faults
{

// Something that goes wrong once while the game is played, such as a lost answer. `moments` determines when it happens.
class Fault
{
public:
    explicit Fault(Moments& moments) : moments(moments) {}
    virtual ~Fault() = default;

    virtual void OnStart(Traveller&, MemoryFiles&) {} // called before each run of the game, with the files on its disk
    virtual void OnGame(Traveller&) {}                // called before the first frame of the game
    virtual void OnScreen(Traveller&) {}              // called before each move, when the player can act

    // Returns whether this fault explains a reported error.
    virtual bool Excuses(const std::string& /*report*/) const { return false; }

    // Returns whether the player may have more in the end than without this fault.
    virtual bool MayEarn() const { return false; }

    // Returns whether the player may have less in the end than without this fault.
    virtual bool MayLose(const Traveller&) const { return false; }

    // Returns details for the report of a finding. They begin with a line break.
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
