#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestsResetter.h"
#include "Tovrask.Bravadon.Logic/Resetters/TimedResetter.h"

namespace Tovrask::Bravadon::Logic
{

// Resets the current player's quests, deals, events, energy and daily chest when they are due. If a step fails, the
// error is reported and the other steps still run. Temporary players are not changed.
class Resetter
{
public:
    Resetter(ApplicationContext& application, UserContext& user);

    Logic::EventsUpdater EventsUpdater;
    Logic::QuestsResetter QuestsResetter;

    // Runs all due resets, and ends tournaments that cannot continue. Called automatically when the current player
    // changes.
    void ResetOnStartup();
    // Runs all due resets now, and again whenever a daily, weekly, energy or chest reset is due.
    void TryReset();

private:
    void ChangePlayerUserData(const Ref<Data::PlayerUserData>& player);
    void ResetDailyRewards();
    void IncreaseDungeonEnergy();
    void AskClockAfter(TimeSpan time);
    bool IsResetDue() const;

    ApplicationContext& application;
    const UserContext& user;
    DailyTimerResetter daily{user};
    WeeklyTimerResetter weekly{user};
    GuildDailyTournamentsResetter guildDailyTournaments{user};
    PeriodicEnergyTimerResetter energy{user};
    BattleChestTimerResetter battleChest{user};

    Base::Timer nextReset;
    Subscriptions subscriptions;
};

}
