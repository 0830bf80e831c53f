#pragma once

#include "Base/Event.h"
#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
class UserContext;

// Something that begins anew from time to time. When it does next is kept in the current player's data, so a reset
// that fell due while the app was closed comes with the next poll.
class TimedResetter
{
public:
    static constexpr int TimeManipulationThresholdHours = 40;

    explicit TimedResetter(const UserContext& user) : user(user) {}
    virtual ~TimedResetter() = default;

    Event<> OnReset;
    std::optional<DateTime> ServerTimeUtc; // With it, a device whose clock is far off gets no reset.

    bool ResetTimerIfNeeded(); // One that has no time yet is due.
    void Reset();

    virtual std::optional<DateTime> GetNextResetTime() const = 0;
    std::optional<TimeSpan> GetTimeUntilReset() const; // Negative when it is overdue.
    bool IsUserManipulatingTime() const;

protected:
    Data::PlayerUserData& CurrentPlayer() const;

private:
    virtual void SetNextResetTime() = 0;
    virtual int64_t CountResets(TimeSpan /* overdue */) const { return 1; } // Most make up for no missed period.

    const UserContext& user;
};

class DailyTimerResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
};

class WeeklyTimerResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
};

// At the time of day at which the guild season began.
class GuildDailyTournamentsResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
};

// Once for each period that has passed since the dungeon's energy was spent.
class PeriodicEnergyTimerResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
    int64_t CountResets(TimeSpan overdue) const override;
};

// Has a time only after the daily chest was opened.
class BattleChestTimerResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;
    void HandleReset();

private:
    void SetNextResetTime() override {}
};
}
