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

// Something that is reset from time to time. The time of the next reset is saved in the current player's data. If it
// passes while the app is closed, the next poll runs the reset.
class TimedResetter
{
public:
    explicit TimedResetter(const UserContext& user) : user(user) {}
    virtual ~TimedResetter() = default;

    Event<> OnReset;

    bool ResetTimerIfNeeded(); // Also resets if there is no saved time yet.
    void Reset();

    virtual std::optional<DateTime> GetNextResetTime() const = 0;

    // True if the time of the next reset has passed. Also true if that time lies further ahead than one period, because
    // it was saved while the clock was wrong.
    bool IsDue() const;

protected:
    Data::PlayerUserData& CurrentPlayer() const;

private:
    virtual void SetNextResetTime() = 0;
    virtual TimeSpan GetPeriod() const { return TimeSpan::FromDays(1); } // the longest time between two resets
    // Returns how many resets to run when one is due. Most resetters do not make up for missed periods.
    virtual int64_t CountResets(TimeSpan /* overdue */) const { return 1; }

    const UserContext& user;
};

class DailyTimerResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
    // If the same date begins a second time, there is no reset. So two resets may be up to two days apart.
    TimeSpan GetPeriod() const override { return TimeSpan::FromDays(2); }
};

class WeeklyTimerResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
    TimeSpan GetPeriod() const override { return TimeSpan::FromDays(8); }
};

// Only saves the time at which the backend next resets the guild's daily tournaments. The reset happens every day at
// the time of day at which the guild season began.
class GuildDailyTournamentsResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
};

// Resets once for each period that has passed since the dungeon's energy was spent.
class PeriodicEnergyTimerResetter : public TimedResetter
{
public:
    using TimedResetter::TimedResetter;
    std::optional<DateTime> GetNextResetTime() const override;

private:
    void SetNextResetTime() override;
    TimeSpan GetPeriod() const override;
    int64_t CountResets(TimeSpan overdue) const override;
};

// There is a next reset time only after the daily chest was opened.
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
