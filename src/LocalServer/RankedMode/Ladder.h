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
    Base::Ref<Tovrask::Bravadon::Networking::RankingsUser> User; // As the game is told.
    std::string GuildName;
    int Season = 0;
    bool HasEnteredSeason = true; // Until then the game hears, again and again, that the last one has ended.
    int Battles = 0;              // Of this season.
    int BattlesWon = 0;
    Base::DateTime SafeUntil; // From decay.
    std::string LastTournamentId;
    int OpenSearches = 1; // For opponents, without a result yet. A new device may bring a tournament along.
    Base::List<int64_t> RecentResults; // When they came, in Unix milliseconds.
    Base::Map<int, int> FinalTrophies; // By past season.
    RECORD_TYPE
};

struct Climbers : Base::Record
{
    Base::Map<std::string, Base::Ref<Climber>> ByUid;
    RECORD_TYPE
};

// The trophies of the real players: won and lost in tournaments, lost by resting, halved when a season ends. Each
// change answers with what the game has to hear, and is kept.
class Ladder
{
public:
    using Response = Tovrask::Bravadon::Networking::BravadonRankedResponseSchema;

    explicit Ladder(GameServer& server);

    Response GetUpdates(const std::string& uid);
    Response CountTournament(const Tovrask::Bravadon::Networking::BravadonSnapshotSchema& snapshot); // Each only once.
    Response SetRank(const std::string& uid, const std::string& rankId);
    void NoteSearch(const std::string& uid);
    void EnterSeason(const std::string& uid);

    int TrophiesOf(const std::string& uid) const;
    std::string CountryOf(const std::string& uid) const; // Never empty.
    std::string RankOf(int trophies) const;
    int TrophiesOfHighestRank() const;
    const Climbers& All() const { return *climbers; }

private:
    static bool IsCredible(Climber& climber, const std::string& tournamentId);
    Climber& Find(const std::string& uid);
    void SetTrophies(Climber& climber, int64_t trophies) const;
    void ChangeSeason(Climber& climber) const;
    bool Decay(Climber& climber) const;
    const Tovrask::Bravadon::Logic::RankConfigurationHelper::Ranks& Ranks() const;

    GameServer& server;
    Kept<Climbers> climbers;
};

}
