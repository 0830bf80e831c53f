#pragma once

#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct TournamentEventConfig;
}

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyCollectionData;
struct Reward;
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{
class TournamentStateModel;
}

namespace Tovrask::Bravadon::Simulation
{
class ReplayPlayer;
}

namespace LocalServer::Testing
{

// Plays tournaments against the server's opponents as the screens do, with real battles. The simulated player is
// sensible, but not clever. It chooses champions that share classes or origins, places each champion near its preferred
// position, and takes the first reward.
class TournamentGameTest : public LiveGameTest
{
protected:
    TournamentGameTest();

    // Sets the player's prestige. The champions and the hero get the levels that are usual for this prestige.
    void ReachWithUsualLevels(int prestigePoints);
    void ReachLeague(const std::string& leagueId); // also with the usual levels
    void EnterSeason();

    // Searches for opponents. If some are found, the tournament starts.
    Tovrask::Bravadon::Logic::MatchmakingResult Search(const std::string& tournamentType);
    Tovrask::Bravadon::Logic::MatchmakingResult Search(
        const Base::Ref<Tovrask::Bravadon::Data::TournamentParametersData>& parameters);
    void StartAgainst(const Base::List<Base::Ref<Tovrask::Bravadon::Data::TournamentOpponentData>>& opponents,
        const Base::Ref<Tovrask::Bravadon::Data::TournamentParametersData>& parameters);
    void StartEvent(const Tovrask::Bravadon::BackendConfigs::TournamentEventConfig& config);
    void StartGuildTournament(); // in a week that favours a random class
    void PlayBattle();
    void PlayToTheEnd();
    Tovrask::Bravadon::Logic::RequestTaskStatus SendResult();
    void Leave();

    bool onlyFillsTheBoard = false; // If true, the board is filled with random champions.

    // Returns how well a champion fits the team that is chosen so far: the number of members with the same class or
    // origin. PlaceChampions fills the front and the back alternately. It adds 10 to this number for champions of the
    // row that is filled next.
    using Team = std::vector<const Tovrask::Bravadon::Config::ChampionCatalogEntry*>;
    virtual double Rate(const Tovrask::Bravadon::Config::ChampionCatalogEntry& champion, const Team& team) const;
    // By default, all rewards are rated equally, so the first one is taken.
    virtual double RateReward(const Tovrask::Bravadon::Data::Reward&) const { return 0; }
    virtual void ReadBattle(const Tovrask::Bravadon::Simulation::ReplayPlayer&) {} // called after each battle

    template<class T>
    const T& ConfigOf(const char* screen) const
    {
        return *Base::As<const T>(Base::Need(application.Catalogs.ScreenStatesCatalog->GetEntry(screen)).assets.at(0));
    }

private:
    Base::Ref<Tovrask::Bravadon::Data::ArmyCollectionData> Draft() const;
    void ClaimReward();
    Team GetChampionsAtHand() const;
    void PlaceChampions(const Tovrask::Bravadon::Logic::TournamentStateModel& board);
};

}
