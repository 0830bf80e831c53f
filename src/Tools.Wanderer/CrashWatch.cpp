#include "Tools.Wanderer/CrashWatch.h"

#include "Host/Log.h"

#include <sys/time.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>
#include <cstring>

namespace Wandering
{

namespace
{

constexpr int FreezeSeconds = 180;
constexpr int FreezeSignal = SIGVTALRM; // sent by the timer that PostponeFreezeAlarm starts

void (*reportFailure)(const std::string& failure) = nullptr;

}

// The handler does more than is allowed in a signal handler, because the program ends anyway. If a step of the game
// takes too long, the timer of PostponeFreezeAlarm sends FreezeSignal.
void WatchForCrashes(void (*report)(const std::string& failure))
{
    reportFailure = report;
    static char stack[1 << 20]; // The crash may be an overflow of the usual stack.
    const stack_t other{.ss_sp = stack, .ss_size = sizeof stack};
    sigaltstack(&other, nullptr);

    struct sigaction action = {};
    action.sa_flags = SA_ONSTACK | SA_RESETHAND;
    action.sa_handler = [](int signal)
    {
        // Ends the program after 10 seconds if the report does not end. For example, it may wait for a lock that the
        // crashed code still holds.
        alarm(10);
        const std::string what = signal == FreezeSignal ? "The game froze" : strsignal(signal);
        reportFailure(what + " in\n" + Host::CurrentStackTrace());
        std::_Exit(1);
    };
    for (const int signal : {SIGSEGV, SIGABRT, SIGBUS, SIGILL, SIGFPE, SIGTRAP, FreezeSignal})
        sigaction(signal, &action, nullptr);
}

void PostponeFreezeAlarm()
{
    const itimerval time{.it_value = {.tv_sec = FreezeSeconds}};
    setitimer(ITIMER_VIRTUAL, &time, nullptr); // This timer sends FreezeSignal.
}

}
