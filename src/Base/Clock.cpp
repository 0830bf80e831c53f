#include "Base/Clock.h"

#include <atomic>
#include <chrono>
#include <ctime>

namespace Base
{

namespace
{

struct
{
    std::function<DateTime()> deviceUtcNow;
    std::function<TimeSpan()> sinceBoot;
} replaced;

constexpr int64_t NanosecondsPerTick = 100;
constexpr int64_t Untold = INT64_MIN;
std::atomic<int64_t> trueTimeOfBoot = Untold; // in ticks; atomic, because worker threads read the date, too

// Returns the time since the device was switched on, including the time in which it was asleep.
TimeSpan SinceBoot()
{
    if (replaced.sinceBoot)
        return replaced.sinceBoot();
    // After SetTrueTime, UtcNow only uses SinceBoot. So SinceBoot must follow a replaced device clock, too.
    if (replaced.deviceUtcNow)
        return replaced.deviceUtcNow() - DateTime();

    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return TimeSpan::FromTicks(time.tv_sec * TimeSpan::TicksPerSecond + time.tv_nsec / NanosecondsPerTick);
}

}

DateTime Clock::UtcNow()
{
    const int64_t boot = trueTimeOfBoot;
    return boot == Untold ? DeviceUtcNow() : DateTime::FromTicks(boot + SinceBoot().Ticks(), DateTimeKind::Utc);
}

void Clock::SetTrueTime(DateTime utcNow) { trueTimeOfBoot = utcNow.Ticks() - SinceBoot().Ticks(); }

DateTime Clock::DeviceUtcNow()
{
    if (replaced.deviceUtcNow)
        return replaced.deviceUtcNow();

    const DateTime unixEpoch = DateTime::FromUnixMilliseconds(0);
    const std::chrono::nanoseconds sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    return unixEpoch + TimeSpan::FromTicks(sinceEpoch.count() / NanosecondsPerTick);
}

void Clock::Replace(std::function<DateTime()> deviceUtcNow, std::function<TimeSpan()> sinceBoot)
{
    replaced = {std::move(deviceUtcNow), std::move(sinceBoot)};
    trueTimeOfBoot = Untold;
}

}
