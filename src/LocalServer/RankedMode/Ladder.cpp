#include "LocalServer/RankedMode/Ladder.h"

#include "LocalServer/Configuration/ConfigurationRoutes.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/RankedMode/RankedSeason.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Bravadon;
using namespace Tovrask::Bravadon::Networking;
namespace UpdateType = BravadonRankUpdateRankUpdateType;

RECORD(Climber, Record,
    FIELD(User),
    FIELD(GuildName),
    FIELD(Season),
    FIELD(HasEnteredSeason),
    FIELD(Battles),
    FIELD(BattlesWon),
    FIELD(SafeUntil),
    FIELD(LastTournamentId),
    FIELD(OpenSearches),
    FIELD(RecentResults),
    FIELD(FinalTrophies))
RECORD(Climbers, Record, FIELD(ByUid))

namespace
{

constexpr int TrophiesByPlace[] = {40, 26, 16, 6, -8, -16, -24, -32};
constexpr int LastPlaceInTable = static_cast<int>(std::size(TrophiesByPlace)) - 1;
constexpr int TrophiesPerWinInARow = 5;
constexpr int LongestPaidStreak = 3;
constexpr int DaysOfRest = 7; // Trophies begin to decay after this number of days without a tournament.
constexpr int DecayPerDay = 15;
constexpr int64_t Hour = 3'600'000;
constexpr size_t MostResultsAnHour = 30; // Even a tournament that is lost at once takes two minutes.

std::string CountryOfFlag(const std::string& flag)
{
    return Localization::CountryLocaleUtils::IsCountryCodeValid(flag) ? flag : GetHomeCountry();
}

void AddUpdate(Ladder::Response& response, const char* type, const Climber& climber)
{
    const auto update = New<BravadonRankUpdate>();
    update->RankUpdateType = type;
    update->RankingsUser = Clone(climber.User);
    response.RankUpdates.Add(update);
}

// Returns the trophies that the player wins, or a negative number for a loss. `progress` is 0 for a player without
// trophies, and 1 at the highest rank.
int TrophiesFor(const BravadonSnapshotSchema& snapshot, int winStreak, double progress)
{
    // RankingRoutes refuses snapshots without opponents or with an impossible place.
    const int opponents = static_cast<int>(snapshot.TournamentPlacements.size());
    // The table has eight places. Smaller tournaments are scaled, so that their last place also costs the most.
    const int placeInTable = (*snapshot.TournamentPlacement - 1) * LastPlaceInTable / opponents;
    const int trophies = TrophiesByPlace[placeInTable];
    if (trophies < 0) // Players with few trophies lose less than the value in the table.
        return static_cast<int>(trophies * std::min(std::sqrt(progress), 1.0));
    return trophies + TrophiesPerWinInARow * std::clamp(winStreak - 1, 0, LongestPaidStreak);
}

// Updates everything except the trophies.
void UpdateClimber(Climber& climber, const BravadonSnapshotSchema& snapshot)
{
    RankingsUser& user = *climber.User;
    user.Name = snapshot.PlayerName;
    user.UserSelectedCountryCode = snapshot.UserSelectedCountryCode;
    user.CountryCode = CountryOfFlag(snapshot.UserSelectedCountryCode);
    user.SocialId = snapshot.SocialId;
    user.AvatarId = snapshot.AvatarId;
    user.FrameId = snapshot.AvatarFrameId;
    user.WinStreak = snapshot.TournamentPlacement == 1 ? user.WinStreak + 1 : 0;
    for (const Ref<BattleSchema>& battle : snapshot.Battles)
    {
        climber.Battles++;
        climber.BattlesWon += battle->BattleResult == BattleSchemaBattleResult::Win;
    }
    user.WinRate = 100 * climber.BattlesWon / climber.Battles; // Snapshots without battles are refused earlier.
    climber.GuildName = snapshot.GuildName;
    climber.LastTournamentId = snapshot.TournamentId;
    climber.SafeUntil = DateTime::UtcNow().AddDays(DaysOfRest); // No trophies decay before this time.
}

}

Ladder::Ladder(GameServer& server) : server(server), climbers(server.files, "ladder") {}

// Ends the last season if a new one has begun, or takes trophies from an inactive player. The response contains the
// change, so that the game can show it.
Ladder::Response Ladder::BringUpToDate(const std::string& uid)
{
    Climber& climber = FindOrAdd(uid);
    ChangeSeason(climber);
    Response response;
    if (!climber.HasEnteredSeason) // The end of the season is reported until the game enters the new season.
        AddUpdate(response, UpdateType::Season_end, climber);
    else if (TryDecay(climber))
        AddUpdate(response, UpdateType::Inactivity_decay, climber);
    else
        AddUpdate(response, UpdateType::No_update, climber);
    climbers.Save();
    return response;
}

// A result that arrives after the end of a season still counts for that season. It comes too late if the game has
// already requested the player's rank in the new season.
Ladder::Response Ladder::CountTournament(const BravadonSnapshotSchema& snapshot)
{
    Climber& climber = FindOrAdd(snapshot.Uid);
    Response response;
    if (climber.HasEnteredSeason)
    {
        if (TryAcceptResult(climber, snapshot.TournamentId))
            AddResult(climber, snapshot);
        AddUpdate(response, UpdateType::Match_end, climber);
    }
    else if (climber.LastTournamentId == snapshot.TournamentId) // The result was counted, but our answer was lost.
        AddUpdate(response, UpdateType::Match_end, *AtEndOfLastSeason(climber));

    ChangeSeason(climber); // The season changes last, because the result still counted for the old season.
    if (!climber.HasEnteredSeason)
        AddUpdate(response, UpdateType::Season_end, climber);
    climbers.Save();
    return response;
}

void Ladder::NoteSearch(const std::string& uid)
{
    ++FindOrAdd(uid).OpenSearches;
    climbers.Save();
}

void Ladder::AddResult(Climber& climber, const BravadonSnapshotSchema& snapshot) const
{
    UpdateClimber(climber, snapshot);
    const int64_t before = climber.User->Points;
    const double progress = static_cast<double>(before) / TrophiesOfHighestRank();
    SetTrophies(climber, before + TrophiesFor(snapshot, climber.User->WinStreak, progress));
}

// If our answer was lost, the game sends the same tournament again, which must not count twice. The limits for results
// and searches stop manipulated games, which could send victories without a battle.
bool Ladder::TryAcceptResult(Climber& climber, const std::string& tournamentId)
{
    const int64_t now = DateTime::UtcNow().UnixMilliseconds();
    climber.RecentResults.RemoveIf([=](int64_t time) { return std::abs(now - time) >= Hour; });
    if (climber.LastTournamentId == tournamentId || climber.RecentResults.size() >= MostResultsAnHour ||
        climber.OpenSearches < 1)
        return false;

    --climber.OpenSearches;
    climber.RecentResults.Add(now);
    return true;
}

// Called by the developer menu.
Ladder::Response Ladder::SetRank(const std::string& uid, const std::string& rankId)
{
    if (std::ranges::none_of(Ranks(), [&](const auto& rank) { return rank->RankId == rankId; }))
        throw BadRequestException("There is no rank '" + rankId + "'.");

    EnterSeason(uid); // Otherwise, the next answer would report the end of the last season.
    Climber& climber = FindOrAdd(uid);
    SetTrophies(climber, Logic::RankConfigurationHelper::GetMinTrophyForRank(Ranks(), rankId));
    climbers.Save();
    Response response;
    AddUpdate(response, UpdateType::Debug_mode, climber);
    return response;
}

void Ladder::EnterSeason(const std::string& uid)
{
    Climber& climber = FindOrAdd(uid);
    ChangeSeason(climber);
    climber.HasEnteredSeason = true;
    climber.SafeUntil = DateTime::UtcNow().AddDays(DaysOfRest); // No trophies decay before this time.
    climbers.Save();
}

int Ladder::TrophiesOf(const std::string& uid) const
{
    const Ref<Climber>* climber = climbers->ByUid.TryGet(uid);
    return climber ? static_cast<int>((*climber)->User->Points) : 0;
}

std::string Ladder::CountryOf(const std::string& uid) const
{
    const Ref<Climber>* climber = climbers->ByUid.TryGet(uid);
    return CountryOfFlag(climber ? (*climber)->User->CountryCode : "");
}

std::string Ladder::RankOf(int trophies) const
{
    return Logic::RankConfigurationHelper::TryGetRankIdFromTrophies(Ranks(), trophies).value_or("");
}

int Ladder::TrophiesOfHighestRank() const
{
    int highest = 1; // Callers divide by the result, so it must not be 0.
    for (const auto& rank : Ranks())
        highest = std::max(highest, rank->MinTrophies);
    return highest;
}

Climber& Ladder::FindOrAdd(const std::string& uid)
{
    Ref<Climber>& climber = climbers->ByUid[uid];
    if (!climber)
    {
        climber = New<Climber>();
        climber->User = New<RankingsUser>();
        climber->User->Id = uid;
        climber->Season = RankedSeason::Current().number;
        climber->SafeUntil = DateTime::UtcNow().AddDays(DaysOfRest);
        SetTrophies(*climber, 0);
    }
    return *climber;
}

void Ladder::SetTrophies(Climber& climber, int64_t trophies) const
{
    climber.User->Points = std::max<int64_t>(trophies, 0);
    climber.User->RankId = RankOf(static_cast<int>(climber.User->Points));
}

// If a player misses several seasons, the trophies are halved only once. If the clock is set back, nothing changes.
void Ladder::ChangeSeason(Climber& climber) const
{
    const int current = RankedSeason::Current().number;
    if (climber.Season >= current)
        return;

    if (climber.HasEnteredSeason)
    {
        if (climber.Battles > 0)
            climber.FinalTrophies[climber.Season] = static_cast<int>(climber.User->Points);
        // Trophies beyond the highest rank give no advantage in the new season.
        const int64_t counted = std::min<int64_t>(climber.User->Points, TrophiesOfHighestRank());
        SetTrophies(climber, counted / 2);
    }
    climber.HasEnteredSeason = false;
    climber.Season = current;
    climber.Battles = climber.BattlesWon = climber.User->WinStreak = 0;
    climber.User->WinRate = 0;
}

// Returns a copy with the trophies that the player had at the end of the last season. Seasons in which the player has
// not fought do not count.
Ref<Climber> Ladder::AtEndOfLastSeason(const Climber& climber) const
{
    int lastSeason = 0;
    for (const auto& [season, trophies] : climber.FinalTrophies)
        lastSeason = std::max(lastSeason, season);

    const Ref<Climber> atEnd = Clone(&climber);
    if (const int* trophies = climber.FinalTrophies.TryGet(lastSeason))
        SetTrophies(*atEnd, *trophies);
    return atEnd;
}

// An inactive player loses trophies every day, down to half of the trophies that the highest rank needs.
bool Ladder::TryDecay(Climber& climber) const
{
    const int days = static_cast<int>((DateTime::UtcNow() - climber.SafeUntil).TotalDays());
    const int lowest = TrophiesOfHighestRank() / 2;
    if (days < 1 || climber.User->Points <= lowest)
        return false;

    climber.SafeUntil = climber.SafeUntil.AddDays(days);
    SetTrophies(climber, std::max<int64_t>(lowest, climber.User->Points - days * DecayPerDay));
    return true;
}

const Logic::RankConfigurationHelper::Ranks& Ladder::Ranks() const
{
    return server.Feature<ConfigurationRoutes>().configuration->RankConfigurations;
}

}
