#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.Data/DailyDeals/DailyDealData.h"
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

#include <ctime>

namespace Tovrask::Bravadon::Logic
{
namespace
{
// A reset stays overdue while the device's clock is far off.
constexpr TimeSpan OverdueRetryTime = TimeSpan::FromSeconds(60);
}

Resetter::Resetter(ApplicationContext& application, UserContext& user, SteadyClock steadyClock)
    : EventsUpdater(application, user),
      QuestsResetter(application, user),
      application(application),
      user(user),
      steadyClock(std::move(steadyClock))
{
    const auto onReset = [this](TimedResetter& resetter, std::function<void()> handler)
    { subscriptions.push_back(resetter.OnReset.Subscribe(std::move(handler))); };
    onReset(daily, [this] { QuestsResetter.ResetDailyQuests(); });
    onReset(daily, [this] { EventsUpdater.ResetDaily(); });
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

    daily.ServerTimeUtc = guildDailyTournaments.ServerTimeUtc = GetServerTime();
    GuardOnce([&] { AdjustLeaguesProgression(player, application); });
    GuardOnce([this] { QuestsResetter.TrySetupGuildQuests(); });
    for (TimedResetter* resetter :
        std::initializer_list<TimedResetter*>{&weekly, &daily, &guildDailyTournaments, &energy})
        GuardOnce([=] { resetter->ResetTimerIfNeeded(); });
    EventsUpdater.Reset();
    if (battleChest.GetNextResetTime())
        GuardOnce([this] { battleChest.ResetTimerIfNeeded(); });
    StartRefreshTimer();
}

TimeSpan Resetter::TimeSinceBoot()
{
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return TimeSpan::FromSeconds(static_cast<double>(time.tv_sec));
}

void Resetter::ChangePlayerUserData(const Ref<Data::PlayerUserData>& player)
{
    if (!player || player->IsTemporary)
        return;

    GuardOnce([&] { AdjustLeaguesProgression(*player, application); });
    GuardOnce([&] { UnlockPendingLeagues(application, *player); });
    ResetOnStartup();
}

// Whoever shows them makes new ones.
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

void Resetter::StartRefreshTimer()
{
    TimeSpan wait = TimeSpan::FromDays(1);
    for (const TimedResetter* resetter : std::initializer_list<TimedResetter*>{&daily, &weekly, &energy, &battleChest})
        if (const std::optional<TimeSpan> left = resetter->GetTimeUntilReset())
            wait = std::min(wait, *left > TimeSpan::Zero() ? *left : OverdueRetryTime);
    nextResetTimer = MainLoop::After(wait, [this] { TryReset(); });
}

// What the backend told, and the time that has passed since.
std::optional<DateTime> Resetter::GetServerTime()
{
    if (lastAnswer != application.Configurations.InitializationConfig)
    {
        lastAnswer = application.Configurations.InitializationConfig;
        lastAnswerSeenAt = steadyClock();
    }
    if (!lastAnswer || !lastAnswer->ServerTime)
        return std::nullopt;
    return *lastAnswer->ServerTime + (steadyClock() - lastAnswerSeenAt);
}
}
