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
    Fresh,               // No guild tournament was finished this week.
    Active,              // One was.
    PrepareToFinishWeek, // The backend has moved on, and the results are being fetched.
    PrepareToFinishSeason,
    CanFinishWeek, // They are there.
    CanFinishSeason,
};
ENUM_TYPE(GuildSeasonState)

// Guilds compete in seasons of several weeks. The backend says which week it is, and the player's data which one the
// player has begun; all else follows from comparing the two. A week is finished before its season.
class GuildsSeasonHandler : public TaskOwner
{
public:
    using Leaderboard = Ref<Networking::GuildsLeaderboard>;

    GuildsSeasonHandler(const ApplicationConfigurations& configurations, const UserContext& user,
        TournamentContext& tournaments, ISocialBackendHandler& apiHandler, GuildsHandler& guilds);

    Event<Leaderboard> OnSeasonLeaderboardUpdated; // Null: there is none any more.
    Event<Leaderboard> OnWeeklySplitLeaderboardUpdated;
    Event<> OnResultsArrived; // A week or a season can be finished.

    void Refresh() { refresh.Request(); }
    void RefreshIfWeekIsOver(); // For who waits for that. It may take the backend a while.
    void Forget();              // All that is known was another player's.
    void RefreshSeasonsBackendConfig() { configFetch.Join(); }
    const Ref<BackendConfigs::GuildsSeasonBackendConfig>& GetSeasonsBackendConfig() const
    {
        return config;
    } // may be null
    const BackendConfigs::GuildsSeasonRewardsConfig& RewardsConfig() const;

    GuildSeasonState ComputeSeasonState() const;
    Ref<Data::GuildWeekInfoData> GetCurrentWeekInfo() const;       // While results are shown, their week. May be null.
    Ref<Data::GuildWeekInfoData> GetSeasonInfoFromBackend() const; // A new one, or null.
    std::optional<int> GetNumberOfWeeksFromBackend() const;
    bool IsSeasonActive() const;
    bool IsQualificationWeek() const { return config && config->IsQualificationWeek; }
    List<Ref<BackendConfigs::TournamentModifierConfig>> GetCurrentWeekTournamentModifiers(
        const Config::Catalogs& catalogs) const;

    // Each step throws unless it is due.
    bool ShouldStartWeekOrSeason() const;
    bool ShouldStartNewSeason() const { return ShouldStartWeekOrSeason() && config->WeekIndex == 0; }
    void StartWeekOrSeason();
    bool CanFinishWeek() const { return ComputeSeasonState() == GuildSeasonState::CanFinishWeek; }
    void FinishWeek();
    bool ShouldFinishSeason() const;
    bool CanFinishSeason() const { return ComputeSeasonState() == GuildSeasonState::CanFinishSeason; }
    void FinishSeason();

    Leaderboard GetGuildsLeaderboard(bool isSeason) const; // The running one, or the results. May be null.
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
    Task<> CountForfeit(Task<> report); // It counts at once, and the report tells the backend of it.
    void ResetGuildTournaments();
    std::optional<DateTime> GetNextDailyTournamentsResetTime() const;
    void SetNextDailyTournamentsResetTime(); // at the time of day at which the season began

private:
    // What the season and the week each have.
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
    void Require(bool isDue, const char* refusal) const;

    void BeginRefresh();
    void FinishRefresh();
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
    int unheardForfeits = 0; // The backend's number of tournaments does not know of them yet.

    Period season{*this, true};
    Period week{*this, false};
    RetryingFetch configFetch{[this] { return AskForConfig(); }};
    PacedCall refresh{
        TimeSpan::FromSeconds(1), [this] { BeginRefresh(); }};          // Each member who comes online asks for one.
    PacedCall repair{TimeSpan::FromSeconds(10), [this] { Refresh(); }}; // Answers may contradict each other for long.
    Subscriptions subscriptions;
};

}
