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

// Plays tournaments against the server's opponents as the screens do, with real battles. The player is sensible, not
// clever: champions who share much, each where it likes to stand, and the first reward on offer.
class TournamentGameTest : public LiveGameTest
{
protected:
    TournamentGameTest();

    void ReachWithUsualLevels(int prestigePoints); // The champions are as strong as the game expects there.
    void EnterSeason();

    Tovrask::Bravadon::Logic::MatchmakingResult Search(const std::string& tournamentType); // Starts it, if it can.
    Tovrask::Bravadon::Logic::MatchmakingResult Search(
        const Base::Ref<Tovrask::Bravadon::Data::TournamentParametersData>& parameters);
    void StartAgainst(const Base::List<Base::Ref<Tovrask::Bravadon::Data::TournamentOpponentData>>& opponents,
        const Base::Ref<Tovrask::Bravadon::Data::TournamentParametersData>& parameters);
    void StartEvent(const Tovrask::Bravadon::BackendConfigs::TournamentEventConfig& config);
    void StartGuildTournament(); // In a week that favours any of the classes.
    void PlayBattle();
    void PlayToTheEnd();
    Tovrask::Bravadon::Logic::RequestTaskStatus SendResult();
    void Leave();

    bool onlyFillsTheBoard = false; // with whoever comes to hand

    // How much the player wants the champion beside those who are chosen: who shares most with them. 10 outweigh the
    // wish for as many in front as behind.
    using Team = std::vector<const Tovrask::Bravadon::Config::ChampionCatalogEntry*>;
    virtual double Rate(const Tovrask::Bravadon::Config::ChampionCatalogEntry& champion, const Team& team) const;
    virtual double RateReward(const Tovrask::Bravadon::Data::Reward&) const
    {
        return 0;
    }                                                                              // The first is as good as any.
    virtual void ReadBattle(const Tovrask::Bravadon::Simulation::ReplayPlayer&) {} // when it has ended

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
