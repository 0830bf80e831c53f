#include "Base/Format.h"
#include "Base/MainLoop.h"
#include "Tools.Faults/Fault.h"

namespace Faults
{

using namespace Base;

namespace
{

constexpr TimeSpan TimeBetweenMoments = TimeSpan::FromSeconds(0.5);

// A message opens over the current screen, for example because a friend leaves a duel.
class OneMessage : public Fault
{
public:
    using Fault::Fault;

    void OnStart(Traveller&, MemoryFiles&) override { timer = {}; }

    void OnGame(Traveller& traveller) override { ScheduleNextMoment(traveller); }

private:
    // At regular intervals, a message could open. Each time counts as one moment.
    void ScheduleNextMoment(Traveller& traveller)
    {
        timer = MainLoop::After(TimeBetweenMoments,
            [this, &traveller]
            {
                if (traveller.CanBeCovered() && moments.ShouldHappen("a message covers " + traveller.Place()))
                    traveller.Cover();
                ScheduleNextMoment(traveller);
            });
    }

    Timer timer;
};

}

std::unique_ptr<Fault> ComingMessage(Moments& moments) { return std::make_unique<OneMessage>(moments); }

}
