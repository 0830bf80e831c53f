#include "Base/Format.h"
#include "Base/MainLoop.h"
#include "Tools.Faults/Fault.h"

namespace Faults
{

using namespace Base;

namespace
{

constexpr TimeSpan Between = TimeSpan::FromSeconds(0.5);

// A message opens over the current screen, for example because a friend leaves a duel.
class OneMessage : public Fault
{
public:
    using Fault::Fault;

    void OnStart(Traveller&, MemoryFiles&) override { next = {}; }

    void OnGame(Traveller& traveller) override { ScheduleMessage(traveller); }

private:
    void ScheduleMessage(Traveller& traveller)
    {
        next = MainLoop::After(Between,
            [this, &traveller]
            {
                if (traveller.CanBeCovered() && moments.ShouldHappen("a message covers " + traveller.Place()))
                    traveller.Cover();
                ScheduleMessage(traveller);
            });
    }

    Timer next;
};

}

std::unique_ptr<Fault> ComingMessage(Moments& moments) { return std::make_unique<OneMessage>(moments); }

}
