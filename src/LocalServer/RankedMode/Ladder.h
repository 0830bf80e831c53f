#pragma once

#include "LocalServer/GameServer.h"
#include "LocalServer/Kept.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankConfigurationHelper.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"

namespace LocalServer
{

// A real player in ranked play.
struct Climber : Base::Record
{
    Base::Ref<Tovrask::Bravadon::Networking::RankingsUser> User; // the data that is sent to the game
    std::string GuildName;
    int Season = 0;
    bool HasEnteredSeason = true; // While this is false, each answer tells the game that the last season has ended.
    int Battles = 0;              // battles in this season
    int BattlesWon = 0;
    Base::DateTime SafeUntil; // no trophies decay before this time
    std::string LastTournamentId;
    // Each search for opponents adds 1, and each result takes 1 away. The count starts at 1, because a player may bring
    // a running tournament from another device.
    int OpenSearches = 1;
    Base::List<int64_t> RecentResults; // when results arrived, in Unix milliseconds
    Base::Map<int, int> FinalTrophies; // by the number of the past season
    RECORD_TYPE
};

struct Climbers : Base::Record
{
    Base::Map<std::string, Base::Ref<Climber>> ByUid;
    RECORD_TYPE
};

// The trophies of the real players. They are won and lost in tournaments, decay while a player does not play, and are
// halved when a season ends. Every change is saved. A Response contains the updates for the game.
class Ladder
{
public:
    using Response = Tovrask::Bravadon::Networking::BravadonRankedResponseSchema;

    explicit Ladder(GameServer& server);

    Response BringUpToDate(const std::string& uid);
    // Counts each tournament only once.
    Response CountTournament(const Tovrask::Bravadon::Networking::BravadonSnapshotSchema& snapshot);
    Response SetRank(const std::string& uid, const std::string& rankId);
    void NoteSearch(const std::string& uid);
    void EnterSeason(const std::string& uid);

    int TrophiesOf(const std::string& uid) const;
    std::string CountryOf(const std::string& uid) const; // Never empty.
    std::string RankOf(int trophies) const;
    int TrophiesOfHighestRank() const; // at least 1
    const Climbers& All() const { return *climbers; }

private:
    void AddResult(Climber& climber, const Tovrask::Bravadon::Networking::BravadonSnapshotSchema& snapshot) const;
    static bool TryAcceptResult(Climber& climber, const std::string& tournamentId);
    Climber& FindOrAdd(const std::string& uid);
    void SetTrophies(Climber& climber, int64_t trophies) const;
    void ChangeSeason(Climber& climber) const;
    Base::Ref<Climber> AtEndOfLastSeason(const Climber& climber) const;
    bool TryDecay(Climber& climber) const;
    const Tovrask::Bravadon::Logic::RankConfigurationHelper::Ranks& Ranks() const;

    GameServer& server;
    Kept<Climbers> climbers;
};

}
