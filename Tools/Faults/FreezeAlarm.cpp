#include "Tools/Faults/FreezeAlarm.h"

#include "Host/Log.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <sys/time.h>

namespace Faults
{

namespace
{

constexpr int FreezeSeconds = 180;

void (*tellWhatFroze)() = nullptr;

}

void WatchForFreezes(void (*tellWhat)())
{
    tellWhatFroze = tellWhat;
    struct sigaction action = {};
    action.sa_handler = [](int)
    {
        tellWhatFroze();
        std::printf("The game froze in\n%s\n", Host::CurrentStackTrace().c_str());
        std::_Exit(1);
    };
    sigaction(SIGVTALRM, &action, nullptr);
}

void PostponeFreezeAlarm()
{
    const itimerval time{.it_interval = {}, .it_value = {.tv_sec = FreezeSeconds, .tv_usec = 0}};
    setitimer(ITIMER_VIRTUAL, &time, nullptr);
}

}
