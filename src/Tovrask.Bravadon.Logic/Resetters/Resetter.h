#pragma once

#include "Base/MainLoop.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestsResetter.h"
#include "Tovrask.Bravadon.Logic/Resetters/TimedResetter.h"

namespace Tovrask::Bravadon::Logic
{

// Runs what begins anew with time for the current player: quests, deals, events, energy, the daily chest. A step
// that fails is reported and stops no other. A guest's game stays as it is.
class Resetter
{
public:
    Resetter(ApplicationContext& application, UserContext& user);

    Logic::EventsUpdater EventsUpdater;
    Logic::QuestsResetter QuestsResetter;

    void ResetOnStartup(); // Also ends the tournaments that cannot go on. Runs by itself for a new current player.
    void TryReset();       // Now, and again whenever the next reset is due, but not for the guild's tournaments.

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
