#pragma once

#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Logic/PacedCall.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/RetryingFetch.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildResults.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;
class GuildsHandler;
class ISocialBackendHandler;
struct TournamentContext;
class UserContext;

enum class GuildSeasonState
{
    Inactive,
    Fresh,               // The player has not finished a guild tournament this week.
    Active,              // The player has finished a guild tournament this week.
    PrepareToFinishWeek, // The backend is no longer in this week, and the results are being fetched.
    PrepareToFinishSeason,
    CanFinishWeek, // The results have arrived.
    CanFinishSeason,
};
ENUM_TYPE(GuildSeasonState)

// Guilds compete in seasons of several weeks. The backend sends the current week. The saved player contains the week
// that the player has started. The state results from a comparison of these two weeks. A week is finished before its
// season.
class GuildsSeasonHandler : public TaskOwner
{
public:
    using Leaderboard = Ref<Networking::GuildsLeaderboard>;

    GuildsSeasonHandler(const ApplicationConfigurations& configurations, const UserContext& user,
        TournamentContext& tournaments, ISocialBackendHandler& apiHandler, GuildsHandler& guilds);

    Event<Leaderboard> OnSeasonLeaderboardUpdated; // null if there is no leaderboard any more
    Event<Leaderboard> OnWeeklySplitLeaderboardUpdated;
    Event<> OnResultsArrived; // raised when a week or season can be finished

    void Refresh() { refresh.Request(); }
    void RefreshIfWeekIsOver(); // for callers that wait for the end of the week, which the backend may report late
    void Forget();              // clears all data, because it belonged to another player
    void RefreshSeasonsBackendConfig() { configFetch.Start(); }
    // The returned configuration may be null.
    const Ref<BackendConfigs::GuildsSeasonBackendConfig>& GetSeasonsBackendConfig() const { return config; }
    const BackendConfigs::GuildsSeasonRewardsConfig& RewardsConfig() const;

    GuildSeasonState ComputeSeasonState() const;
    // While results are shown, returns the week of these results. May be null.
    Ref<Data::GuildWeekInfoData> GetCurrentWeekInfo() const;
    Ref<Data::GuildWeekInfoData> GetSeasonInfoFromBackend() const; // a new object each time, or null
    std::optional<int> GetNumberOfWeeksFromBackend() const;
    bool IsSeasonActive() const;
    bool IsQualificationWeek() const { return config && config->IsQualificationWeek; }
    List<Ref<BackendConfigs::TournamentModifierConfig>> GetCurrentWeekTournamentModifiers(
        const Config::Catalogs& catalogs) const;

    // StartWeekOrSeason, FinishWeek and FinishSeason throw if the step is not due.
    bool ShouldStartWeekOrSeason() const;
    bool ShouldStartNewSeason() const { return ShouldStartWeekOrSeason() && config->WeekIndex == 0; }
    void StartWeekOrSeason();
    bool CanFinishWeek() const { return ComputeSeasonState() == GuildSeasonState::CanFinishWeek; }
    void FinishWeek();
    bool ShouldFinishSeason() const;
    bool CanFinishSeason() const { return ComputeSeasonState() == GuildSeasonState::CanFinishSeason; }
    void FinishSeason();

    Leaderboard GetGuildsLeaderboard(bool isSeason) const; // the current leaderboard, or the final results; may be null
    void UpdateSeasonsLeaderboard() { UpdateLeaderboard(season); }
    void UpdateWeeklySplitLeaderboard() { UpdateLeaderboard(week); }
    Task<> FetchSeasonResultsAsync() { return season.resultsFetch.RepeatUntilDone(); }
    bool IsEligibleToSeasonRewards() const { return season.results && season.results->IsSuccess(); }
    bool IsEligibleToWeeklySplitRewards() const { return week.results && week.results->IsSuccess(); }
    bool ShouldShowWeekRewardsTooltip() const;
    void MarkWeekRewardsTooltipAsShown();

    bool CanStartTournament() const;
    void StartTournament();
    void HandleTournamentCrowns(
        Ref<Data::GuildTournamentCrownsData> crowns, std::optional<int> previousWeeklySplitCrowns);
    void FinishTournament();
    Task<> CountForfeit(Task<> report); // counts a forfeited tournament at once; `report` sends it to the backend
    void ResetGuildTournaments();
    std::optional<DateTime> GetNextDailyTournamentsResetTime() const;
    void SetNextDailyTournamentsResetTime();

private:
    // The data that both the season and the week have.
    struct Period
    {
        Period(GuildsSeasonHandler& handler, bool isSeason);

        const bool isSeason;
        Leaderboard leaderboard;
        Ref<Networking::GuildsLeaderboardResult> results;
        RetryingFetch leaderboardFetch;
        RetryingFetch resultsFetch;
        PacedCall leaderboardUpdate;
    };

    Data::GuildsData& GuildsData() const;
    bool HasBackendWeek() const { return config && config->SeasonIndex >= 0; }
    bool IsRunning() const;
    bool ShowsResults() const;

    void BeginRefresh();
    void FinishRefresh();
    void FetchMissingResults();
    void UpdateLeaderboard(Period& period);
    void SetLeaderboard(Period& period, Leaderboard leaderboard);
    Task<bool> AskForConfig();
    Task<bool> AskForLeaderboard(Period* period);
    Task<bool> AskForResults(Period* period);

    const ApplicationConfigurations& configurations;
    const UserContext& user;
    TournamentContext& tournaments;
    ISocialBackendHandler& apiHandler;
    GuildsHandler& guilds;
    Ref<BackendConfigs::GuildsSeasonBackendConfig> config;
    Ref<Data::GuildWeekInfoData> cachedLastResultsWeekInfo;
    int uncountedForfeits = 0; // forfeits that the backend has not counted yet

    Period season{*this, true};
    Period week{*this, false};
    RetryingFetch configFetch{[this] { return AskForConfig(); }};
    // Each member who comes online triggers a refresh, so the number of refreshes is limited.
    PacedCall refresh{TimeSpan::FromSeconds(1), [this] { BeginRefresh(); }};
    // Refreshes again if the backend's answers do not fit together yet, for example after the end of a week.
    PacedCall repair{TimeSpan::FromSeconds(10), [this] { Refresh(); }};
    Subscriptions subscriptions;
};

}
