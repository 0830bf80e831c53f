#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"

#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueProgressionAdjuster.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupTournamentResetter.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr TimeSpan PollTime = TimeSpan::FromSeconds(1);
constexpr TimeSpan RetryTime = TimeSpan::FromMinutes(1); // If a reset stays due, it is repeated after this time.

}

Resetter::Resetter(ApplicationContext& application, UserContext& user)
    : EventsUpdater(application, user), QuestsResetter(application, user), application(application), user(user)
{
    const auto onReset = [this](TimedResetter& resetter, std::function<void()> handler)
    { subscriptions.push_back(resetter.OnReset.Subscribe(std::move(handler))); };
    onReset(daily, [this] { QuestsResetter.ResetDailyQuests(); });
    onReset(daily, [this] { ResetDailyRewards(); });
    onReset(weekly, [this] { QuestsResetter.ResetWeeklyQuests(); });
    onReset(weekly, [this] { QuestsResetter.ResetGuildQuests(); });
    onReset(energy, [this] { IncreaseDungeonEnergy(); });
    onReset(battleChest, [this] { battleChest.HandleReset(); });
    subscriptions.push_back(user.OnChangeCurrentPlayer.Subscribe(this, &Resetter::ChangePlayerUserData));
}

void Resetter::ResetOnStartup()
{
    TryReset();
    GuardOnce([this] { EventsUpdater.ResetOnStartup(); });
    ResetTournaments(*user.CurrentPlayer(), application.Tournament, application.OnboardingContext.Progress);
}

void Resetter::TryReset()
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    if (player.IsTemporary)
        return;

    // If one step fails, the other steps still happen.
    GuardOnce([&] { AdjustLeaguesProgression(player, application); });
    GuardOnce([this] { QuestsResetter.TrySetupGuildQuests(); });
    GuardOnce([this] { weekly.ResetTimerIfNeeded(); });
    GuardOnce([this] { daily.ResetTimerIfNeeded(); });
    GuardOnce([this] { guildDailyTournaments.ResetTimerIfNeeded(); });
    GuardOnce([this] { energy.ResetTimerIfNeeded(); });
    EventsUpdater.Reset(); // This function reports its errors itself.

    // A chest that was not opened yet has no reset time, and must not be reset.
    if (battleChest.GetNextResetTime())
        GuardOnce([this] { battleChest.ResetTimerIfNeeded(); });

    const bool hasResetFailed = IsResetDue(); // After a successful reset, nothing is due.
    AskClockAfter(hasResetFailed ? RetryTime : PollTime);
}

void Resetter::ChangePlayerUserData(const Ref<Data::PlayerUserData>& player)
{
    if (!player || player->IsTemporary)
        return;

    // The player's points must fit today's leagues before UnlockPendingLeagues uses them.
    GuardOnce([&] { AdjustLeaguesProgression(*player, application); });
    GuardOnce([&] { UnlockPendingLeagues(application, *player); });
    ResetOnStartup();
}

// Only removes the old rewards and deals. The screens that show them create new ones.
void Resetter::ResetDailyRewards()
{
    Data::PlayerUserData& player = *user.CurrentPlayer();
    player.RewardTrack->RewardTrackItems.Clear();
    player.DailyDeals = nullptr;
}

void Resetter::IncreaseDungeonEnergy()
{
    const Ref<Data::DungeonEventData>& dungeon = user.CurrentPlayer()->Events->DungeonEvent;
    if (dungeon && !dungeon->HasEventEnded)
        IncreaseEnergy(*dungeon);
}

// Checks the clock again and again. A single long timer would stop while the device sleeps, and could end a whole night
// too late.
void Resetter::AskClockAfter(TimeSpan time)
{
    nextReset = MainLoop::After(time, [this] { IsResetDue() ? TryReset() : AskClockAfter(PollTime); });
}

bool Resetter::IsResetDue() const
{
    return std::ranges::any_of(
        std::initializer_list<const TimedResetter*>{&daily, &weekly, &energy, &battleChest}, &TimedResetter::IsDue);
}

}
