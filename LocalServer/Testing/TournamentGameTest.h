#pragma once

#include "LocalServer/Testing/LiveGameTest.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.Bravadon.Logic/RequestTaskStatus.h"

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
    void PlayToTheEnd();
    Tovrask::Bravadon::Logic::RequestTaskStatus SendResult();
    void Leave();

private:
    void PlayBattle();
};

}
