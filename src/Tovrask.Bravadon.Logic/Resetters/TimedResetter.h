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
    explicit TimedResetter(const UserContext& user) : user(user) {}
    virtual ~TimedResetter() = default;

    Event<> OnReset;

    bool ResetTimerIfNeeded(); // One that has no time yet is reset, too.
    void Reset();

    virtual std::optional<DateTime> GetNextResetTime() const = 0;

    // Its time has come. So it has when the time lies further ahead than ever: then it was set while the clock was
    // wrong.
    bool IsDue() const;

protected:
    Data::PlayerUserData& CurrentPlayer() const;

private:
    virtual void SetNextResetTime() = 0;
    virtual TimeSpan GetPeriod() const { return TimeSpan::FromDays(1); }    // The longest time between two.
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
    TimeSpan GetPeriod() const override { return TimeSpan::FromDays(2); } // The same date does not begin twice.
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
    TimeSpan GetPeriod() const override;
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
