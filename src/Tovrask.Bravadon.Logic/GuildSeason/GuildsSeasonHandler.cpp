#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"

#include "Base/ReportErrors.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentModifierGenerator.h"

#include <ranges>

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using BackendConfigs::TournamentModifierConfig;
using Data::GuildPersistentState;
using Data::GuildWeekInfoData;
using State = GuildSeasonState;

namespace
{

constexpr auto LeaderboardPause = TimeSpan::FromSeconds(1);
constexpr auto RewardsTooltipPause = TimeSpan::FromDays(28);

template<class To>
Ref<To> CopyAs(const Record& from)
{
    const Ref<To> to = New<To>();
    CopyMembers(from, *to);
    return to;
}

bool IsSameWeek(const Ref<GuildWeekInfoData>& a, const Ref<GuildWeekInfoData>& b)
{
    return a && b && *a->WeekIndex == *b->WeekIndex;
}

// Returns false if the request must be repeated, for example because the leaderboard is still missing. If the answer is
// that there are no rewards, another request would not help.
bool AreFinal(const GuildsLeaderboardResult& results)
{
    using enum GuildsLeaderboardResultResultType;
    const GuildsLeaderboardResultResultType type = results.ResultType();
    return (type == Success && results.Data) || type == UserNotEligibleForRewards ||
           type == WeeklySplitDataNotAvailable || type == SeasonDataNotAvailable;
}

}

ENUM(GuildSeasonState,
    VALUE(Inactive),
    VALUE(Fresh),
    VALUE(Active),
    VALUE(PrepareToFinishWeek),
    VALUE(PrepareToFinishSeason),
    VALUE(CanFinishWeek),
    VALUE(CanFinishSeason))

GuildsSeasonHandler::Period::Period(GuildsSeasonHandler& handler, bool isSeason)
    : isSeason(isSeason),
      leaderboardFetch([&handler, this] { return handler.AskForLeaderboard(this); }),
      resultsFetch([&handler, this] { return handler.AskForResults(this); }),
      leaderboardUpdate(LeaderboardPause,
          [&handler, this]
          {
              if (handler.IsRunning())
                  leaderboardFetch.Repeat();
          })
{
}

GuildsSeasonHandler::GuildsSeasonHandler(const ApplicationConfigurations& configurations, const UserContext& user,
    TournamentContext& tournaments, ISocialBackendHandler& apiHandler, GuildsHandler& guilds)
    : configurations(configurations), user(user), tournaments(tournaments), apiHandler(apiHandler), guilds(guilds)
{
    subscriptions.push_back(guilds.OnGuildInfoChanged.Subscribe([this] { Refresh(); }));
    subscriptions.push_back(guilds.OnLeftGuild.Subscribe([this] { ResetGuildTournaments(); }));
    Refresh();
}

// Clears all data, because it belonged to another player.
void GuildsSeasonHandler::Forget()
{
    config = nullptr;
    cachedLastResultsWeekInfo = nullptr;
    season.leaderboard = week.leaderboard = nullptr;
    season.results = week.results = nullptr;
}

void GuildsSeasonHandler::RefreshIfWeekIsOver()
{
    if (config && config->WeeklySplitEndDate && *config->WeeklySplitEndDate <= DateTime::UtcNow())
        repair.Request();
}

const BackendConfigs::GuildsSeasonRewardsConfig& GuildsSeasonHandler::RewardsConfig() const
{
    return *configurations.Get(&BackendConfigs::CdnItemConfigs::GuildsSeasonRewardsConfig);
}

// ---- The state ----

GuildSeasonState GuildsSeasonHandler::ComputeSeasonState() const
{
    const Data::GuildsData& stored = GuildsData();
    if (!stored.CurrentWeekInfo)
        return State::Inactive;

    // The player's week and season may differ from the backend's week and season.
    const Data::GuildSeasonWeekIndexData& startedWeek = *stored.CurrentWeekInfo->WeekIndex;
    const bool isSameSeason = HasBackendWeek() && config->SeasonIndex == startedWeek.Season;
    const bool isSameWeek = isSameSeason && config->WeekIndex == startedWeek.Week;

    const bool isWeekFinished = stored.CurrentWeekState == GuildPersistentState::Finished;
    if (!isWeekFinished)
    {
        if (!isSameWeek)
            return week.results ? State::CanFinishWeek : State::PrepareToFinishWeek;
        return stored.CurrentWeekState == GuildPersistentState::Fresh ? State::Fresh : State::Active;
    }

    const bool isSeasonFinished = stored.CurrentSeasonState == GuildPersistentState::Finished;
    if (isSameSeason || isSeasonFinished)
        return State::Inactive; // The guild's screen then starts the backend's week.
    return season.results ? State::CanFinishSeason : State::PrepareToFinishSeason;
}

Ref<GuildWeekInfoData> GuildsSeasonHandler::GetCurrentWeekInfo() const
{
    return ShowsResults() ? cachedLastResultsWeekInfo : GuildsData().CurrentWeekInfo;
}

std::optional<int> GuildsSeasonHandler::GetNumberOfWeeksFromBackend() const
{
    return HasBackendWeek() ? std::optional(config->NumberOfWeeks) : std::nullopt;
}

bool GuildsSeasonHandler::IsSeasonActive() const
{
    const Ref<GuildWeekInfoData> current = GetCurrentWeekInfo();
    if (ComputeSeasonState() == State::Inactive || !config || config->IsResetInProgress || !current)
        return false;

    const auto isAhead = [](const std::optional<DateTime>& end) { return !end || DateTime::UtcNow() < *end; };
    return isAhead(current->WeekEndDate) && isAhead(current->SeasonEndDate);
}

List<Ref<TournamentModifierConfig>> GuildsSeasonHandler::GetCurrentWeekTournamentModifiers(
    const Config::Catalogs& catalogs) const
{
    auto modifiers = List<Ref<TournamentModifierConfig>>::New();
    if (const Ref<GuildWeekInfoData> current = GetCurrentWeekInfo())
    {
        for (const Ref<Data::GuildWeeklyModifierData>& modifier : current->Modifiers)
            modifiers.Add(CopyAs<TournamentModifierConfig>(*modifier));
    }
    modifiers.RemoveIf([&](const auto& modifier) { return !IsValidModifier(*modifier, catalogs); });
    return modifiers;
}

// ---- From week to week ----

bool GuildsSeasonHandler::ShouldStartWeekOrSeason() const
{
    const State state = ComputeSeasonState();
    return HasBackendWeek() && (state == State::Inactive || state == State::Fresh);
}

void GuildsSeasonHandler::StartWeekOrSeason()
{
    if (!ShouldStartWeekOrSeason())
        throw InvalidOperationException(
            Format("Can't start new week in current week state {0}", NameOfValue(ComputeSeasonState())));

    Data::GuildsData& stored = GuildsData();
    if (ShouldStartNewSeason())
        stored.CurrentSeasonState = GuildPersistentState::Fresh;
    stored.LastSeenWeeklySplitLeaderboardPosition = 0;
    const Ref<GuildWeekInfoData> former = std::exchange(stored.CurrentWeekInfo, GetSeasonInfoFromBackend());
    if (!IsSameWeek(former, stored.CurrentWeekInfo))
        guilds.Repair(); // The cached guild still has the crowns of the former week, so the guild is requested again.
    stored.CurrentWeekState = GuildPersistentState::Fresh;
    user.CurrentPlayer()->ScheduleSendingUserData();
    season.results = week.results = nullptr; // These were the results of the former week and season.
}

void GuildsSeasonHandler::FinishWeek()
{
    if (!CanFinishWeek())
        throw InvalidOperationException(
            Format("Can't finish week in current state {0}", NameOfValue(ComputeSeasonState())));

    Data::GuildsData& stored = GuildsData();
    stored.CurrentWeekState = GuildPersistentState::Finished;
    stored.TournamentsPlayedThisWeeklySplit = stored.TournamentsWonThisWeeklySplit = 0;
    user.CurrentPlayer()->ScheduleSendingUserData();
    Refresh();
}

bool GuildsSeasonHandler::ShouldFinishSeason() const
{
    return CanFinishSeason() || ComputeSeasonState() == State::PrepareToFinishSeason;
}

void GuildsSeasonHandler::FinishSeason()
{
    if (!CanFinishSeason())
        throw InvalidOperationException(
            Format("Can't finish season in current state {0}", NameOfValue(ComputeSeasonState())));

    Data::GuildsData& stored = GuildsData();
    stored.CurrentSeasonState = GuildPersistentState::Finished;
    stored.TournamentsPlayedThisSeason = stored.TournamentsWonThisSeason = 0;
    user.CurrentPlayer()->ScheduleSendingUserData();
    Refresh();
}

GuildsSeasonHandler::Leaderboard GuildsSeasonHandler::GetGuildsLeaderboard(bool isSeason) const
{
    const Period& period = isSeason ? season : week;
    if (!ShowsResults())
        return period.leaderboard;
    return period.results ? period.results->Data : nullptr;
}

bool GuildsSeasonHandler::ShouldShowWeekRewardsTooltip() const
{
    const std::optional<DateTime>& shown = GuildsData().LastWeeklySplitRewardsTooltipShow;
    return !shown || DateTime::UtcNow() - *shown >= RewardsTooltipPause;
}

void GuildsSeasonHandler::MarkWeekRewardsTooltipAsShown()
{
    GuildsData().LastWeeklySplitRewardsTooltipShow = DateTime::UtcNow();
}

// ---- Tournaments ----

bool GuildsSeasonHandler::CanStartTournament() const
{
    return config && config->RemainingTournamentsPerDay > 0 && !config->IsResetInProgress;
}

void GuildsSeasonHandler::StartTournament() { GuildsData().TournamentCrowns = nullptr; }

void GuildsSeasonHandler::HandleTournamentCrowns(
    Ref<Data::GuildTournamentCrownsData> crowns, std::optional<int> previousWeeklySplitCrowns)
{
    GuildsData().TournamentCrowns = crowns;
    const Ref<GuildMemberData> member = guilds.GetPlayerGuildMemberData();
    if (!member || (previousWeeklySplitCrowns && *previousWeeklySplitCrowns < member->WeeklySplitCrowns))
        return; // There is no member to update, or the server has already sent the new number of crowns.

    guilds.GetGuild()->BaseInfo->WeeklySplitCrowns += crowns->TotalCrowns();
    member->WeeklySplitCrowns += crowns->TotalCrowns();
}

void GuildsSeasonHandler::FinishTournament()
{
    if (ComputeSeasonState() == State::Fresh)
        GuildsData().CurrentWeekState = GuildsData().CurrentSeasonState = GuildPersistentState::Active;
}

// Counts a forfeited tournament at once. `report` sends the forfeit to the backend.
Task<> GuildsSeasonHandler::CountForfeit(Task<> report)
{
    ++uncountedForfeits; // As long as the backend has not counted the forfeit, AskForConfig subtracts it.
    if (config)
        config->RemainingTournamentsPerDay = std::max(0, config->RemainingTournamentsPerDay - 1);
    co_await ReportErrors(std::move(report));
    --uncountedForfeits;
    configFetch.Repeat();
}

void GuildsSeasonHandler::ResetGuildTournaments()
{
    // This is a copy, because ForfeitTournament removes the tournament from the player's list.
    const std::vector<Ref<Data::TournamentData>> running(
        user.CurrentPlayer()->Tournaments.begin(), user.CurrentPlayer()->Tournaments.end());
    // The newest tournament comes first, because its end restores the army of the tournament before it.
    for (const Ref<Data::TournamentData>& tournament : running | std::views::reverse)
    {
        if (tournaments.ConfigurationProvider.GetConfig(*tournament)->CatalogEntry.IsOfGuilds())
            tournaments.Handler.ForfeitTournament(tournament);
    }
}

std::optional<DateTime> GuildsSeasonHandler::GetNextDailyTournamentsResetTime() const
{
    return GuildsData().NextDailyTournamentsResetTime;
}

// The reset is at the time of day at which the season began.
void GuildsSeasonHandler::SetNextDailyTournamentsResetTime()
{
    std::optional<DateTime>& next = GuildsData().NextDailyTournamentsResetTime;
    next.reset();
    if (const Ref<GuildWeekInfoData> backendWeek = GetSeasonInfoFromBackend())
    {
        const DateTime now = DateTime::UtcNow();
        const DateTime resetOfToday = now.Date() + backendWeek->SeasonStartDate->TimeOfDay();
        next = now < resetOfToday ? resetOfToday : resetOfToday + TimeSpan::FromDays(1);
    }
}

Data::GuildsData& GuildsSeasonHandler::GuildsData() const { return *user.CurrentPlayer()->Social->Guilds; }

Ref<GuildWeekInfoData> GuildsSeasonHandler::GetSeasonInfoFromBackend() const
{
    if (!HasBackendWeek())
        return nullptr;

    const auto info = New<GuildWeekInfoData>();
    info->WeekIndex = New<Data::GuildSeasonWeekIndexData>(config->SeasonIndex, config->WeekIndex);
    // The server should always send these dates. If a date is missing, the earliest date is used, because other code
    // reads SeasonStartDate without a check.
    info->SeasonStartDate = config->SeasonStartDate.value_or(DateTime::MinValue());
    info->SeasonEndDate = config->SeasonEndDate.value_or(DateTime::MinValue());
    info->WeekStartDate = config->WeeklySplitStartDate.value_or(DateTime::MinValue());
    info->WeekEndDate = config->WeeklySplitEndDate.value_or(DateTime::MinValue());
    for (const Ref<TournamentModifierConfig>& modifier : config->TournamentModifiers)
        info->Modifiers.Add(CopyAs<Data::GuildWeeklyModifierData>(*modifier));
    info->WeeksInSeason = config->NumberOfWeeks;
    return info;
}

bool GuildsSeasonHandler::IsRunning() const
{
    const State state = ComputeSeasonState();
    return (state == State::Fresh || state == State::Active) && !config->IsResetInProgress;
}

bool GuildsSeasonHandler::ShowsResults() const
{
    const State state = ComputeSeasonState();
    return state == State::Inactive || state == State::CanFinishWeek || state == State::CanFinishSeason;
}

// ---- Asking the backend ----

void GuildsSeasonHandler::BeginRefresh()
{
    if (!apiHandler.IsReady() || !guilds.IsDataLoaded())
        return;

    if (guilds.GetGuild())
        configFetch.Start(); // When the answer arrives, AskForConfig calls FinishRefresh.
    else
        GuildsData().CurrentWeekInfo = nullptr; // Only guilds have seasons.
}

void GuildsSeasonHandler::FinishRefresh()
{
    Ref<GuildWeekInfoData>& startedWeek = GuildsData().CurrentWeekInfo;
    // A start date in the future is wrong. The player would have to wait until this date for the results of the week.
    if (startedWeek && HasBegunAtWrongDate(startedWeek->WeekStartDate))
        startedWeek = nullptr;
    SetNextDailyTournamentsResetTime();
    // If there are results of a running week, the backend has reported the end of the week by mistake.
    if (IsRunning())
        season.results = week.results = nullptr;

    FetchMissingResults();
    const Ref<GuildWeekInfoData> backendWeek = GetSeasonInfoFromBackend();
    if (IsSameWeek(startedWeek, backendWeek))
        startedWeek = backendWeek; // The week's dates and modifiers may have changed.
    UpdateLeaderboard(season);
    UpdateLeaderboard(week);
}

void GuildsSeasonHandler::FetchMissingResults()
{
    const State state = ComputeSeasonState();
    if (state == State::PrepareToFinishWeek)
        week.resultsFetch.Start();
    else if (state == State::PrepareToFinishSeason)
        season.resultsFetch.Start();
}

void GuildsSeasonHandler::UpdateLeaderboard(Period& period)
{
    if (IsRunning())
        period.leaderboardUpdate.Request();
}

void GuildsSeasonHandler::SetLeaderboard(Period& period, Leaderboard leaderboard)
{
    period.leaderboard = leaderboard;
    (period.isSeason ? OnSeasonLeaderboardUpdated : OnWeeklySplitLeaderboardUpdated).Raise(leaderboard);
}

// Returns false if the request must be repeated.
Task<bool> GuildsSeasonHandler::AskForConfig()
{
    Ref<GuildWeeklySplitConfigResult> result; // stays null if the player has no guild
    if (guilds.GetGuild())
    {
        result = (co_await HandleApiCallExceptions(apiHandler.GetWeeklySplitConfig())).Response;
        if (!result || result->ShouldRetry())
            co_return false;
        if (result->ResultType() == GuildWeeklySplitConfigResultType::UserDoesNotHaveAGuild)
            guilds.Repair(); // The cached guild is outdated.
    }
    config = result ? result->Data : nullptr;
    if (config)
        config->RemainingTournamentsPerDay = std::max(0, config->RemainingTournamentsPerDay - uncountedForfeits);
    FinishRefresh();
    co_return true;
}

// Returns false if the request must be repeated.
Task<bool> GuildsSeasonHandler::AskForLeaderboard(Period* period)
{
    if (!guilds.GetGuild() || ComputeSeasonState() == State::Inactive)
    {
        SetLeaderboard(*period, nullptr);
        co_return true;
    }

    using Board = ISocialBackendHandler::Board;
    const Ref<Data::GuildSeasonWeekIndexData> index = GuildsData().CurrentWeekInfo->WeekIndex;
    const auto result = co_await HandleApiCallExceptions(apiHandler.FetchGuildLeaderboard(
        period->isSeason ? Board::Season : Board::WeeklySplit, index->Season, index->Week));
    if (!result.Response || result.Response->ShouldRetry())
        co_return false;

    if (result.Response->IsSuccess())
        SetLeaderboard(*period, result.Response->Data);
    else
        repair.Request(); // The backend may already be in another week, so everything is fetched again.
    co_return true;
}

// Returns false if the request must be repeated.
Task<bool> GuildsSeasonHandler::AskForResults(Period* period)
{
    const Ref<GuildWeekInfoData> ended = GuildsData().CurrentWeekInfo;
    if (!guilds.GetGuild() || !ended)
        co_return true;

    using Board = ISocialBackendHandler::Board;
    const auto result = co_await HandleApiCallExceptions(
        apiHandler.FetchGuildLeaderboard(period->isSeason ? Board::SeasonResults : Board::WeeklySplitResults,
            ended->WeekIndex->Season, ended->WeekIndex->Week));
    if (!IsSameWeek(ended, GuildsData().CurrentWeekInfo) || IsRunning())
        co_return true; // If these results were stored, they would look like those of the running week.
    if (!result.Response || !AreFinal(*result.Response))
        co_return false;

    cachedLastResultsWeekInfo = ended;
    period->results = result.Response;
    OnResultsArrived.Raise();
    co_return true;
}

}
