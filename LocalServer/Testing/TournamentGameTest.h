#pragma once

#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentParametersData;
}

namespace LocalServer::Testing
{

// Plays tournaments against the server's opponents as the screens do, with real battles. The player is sensible, not
// clever: the strongest champions, each where it likes to stand, and the first reward on offer.
class TournamentGameTest : public LiveGameTest
{
protected:
    TournamentGameTest();

    void ReachWithUsualLevels(int prestigePoints); // The champions are as strong as the game expects there.
    void EnterSeason();

    Tovrask::Bravadon::Logic::MatchmakingResult Search(const std::string& tournamentType); // Starts it, if it can.
    Tovrask::Bravadon::Logic::MatchmakingResult Search(
        const Base::Ref<Tovrask::Bravadon::Data::TournamentParametersData>& parameters);
    void PlayBattle();
    void PlayToTheEnd();
    Tovrask::Bravadon::Logic::RequestTaskStatus SendResult();
    void Leave();

    bool onlyFillsTheBoard = false; // with whoever comes to hand
};

}
