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

void (*tellFailure)(const std::string& failure) = nullptr;

}

// The handler does more than is allowed in a signal handler, because the program is lost anyway.
void WatchForCrashes(void (*tell)(const std::string& failure))
{
    tellFailure = tell;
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
        const std::string what = signal == SIGVTALRM ? "The game froze" : strsignal(signal);
        tellFailure(what + " in\n" + Host::CurrentStackTrace());
        std::_Exit(1);
    };
    for (const int signal : {SIGSEGV, SIGABRT, SIGBUS, SIGILL, SIGFPE, SIGTRAP, SIGVTALRM})
        sigaction(signal, &action, nullptr);
}

void PostponeFreezeAlarm()
{
    const itimerval time{.it_value = {.tv_sec = FreezeSeconds}};
    setitimer(ITIMER_VIRTUAL, &time, nullptr);
}

}
