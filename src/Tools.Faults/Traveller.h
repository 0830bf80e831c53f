#pragma once

#include "Host/Testing/MemoryFiles.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

#include <deque>
#include <functional>
#include <optional>
#include <set>
#include <string>

namespace Faults
{

using Host::Testing::MemoryFiles;
using Tovrask::Bravadon::Game::PlayedGame;

// Thrown when the simulated player gives up. The message says why.
struct StuckException : Base::Exception
{
    using Exception::Exception;
};

// A simulated player who tries to go on, whatever happens. This player does what a screen asks for, tries again after a
// failure, and restarts a killed game.
class Traveller
{
public:
    explicit Traveller(uint64_t seed) : seed(seed) {}

    std::function<void(MemoryFiles&)> prepareDisk = [](auto&) {};    // called before each start of the game
    std::function<void()> prepareGame = [] {};                       // called before the first frame of the game
    std::function<void(const std::string&)> onReport = [](auto&) {}; // called for errors, except those of killed games

    int begunPurchases = 0; // The game may have refused some of these purchases.

    void Start(MemoryFiles disk);
    MemoryFiles Close();                // closes the game as a player does
    void Kill(const MemoryFiles& disk); // After the current move, the game starts again with this disk.
    bool RestartIfEnded();              // Restarts the game if it was killed, or if the player has left it.
    void End();

    PlayedGame& Game() { return game.value(); }
    const Tovrask::Bravadon::Data::PlayerUserData& Player() const { return game->Player(); }
    bool CanBeCovered() const;   // False while the game starts, and while a screen opens or closes.
    void Cover();                // opens a message over the screen, if possible
    std::string WaitForScreen(); // Waits until the player can act. Returns the id of the top screen.
    std::string Place() const;   // the ids of the screen on top and of the one below
    std::string LastPlaces() const;
    int Battle() const; // number of the current battle in the tournament, or 0
    bool HasSeen(const std::string& screen) const { return seen.contains(screen); }

    void PassSeconds(double seconds) { game->Pass(seconds); }
    void Sleep(Base::TimeSpan time);       // lets time pass while the game is closed
    void TapText(const std::string& text); // taps the button with this text, if a finger can reach it
    void TapPart(const char* name);        // taps the button in this property of the top screen's view
    void GoOn();                           // Makes one move that probably continues the game.
    void Retreat();                        // Makes one move that probably leads to the home screen.

private:
    void TakeReports();
    void NotePlace();
    int CountTry();
    void Touch(QPoint point);
    void ActAsBeginner();
    void CompareOffers();
    void TryAny(int number, const std::vector<std::string>& preferences, bool usesBars);
    std::vector<QPoint> FindTouches(const std::vector<std::string>& preferences, bool usesBars);

    const uint64_t seed;
    std::optional<PlayedGame> game;
    std::optional<MemoryFiles> killedDisk;
    std::set<std::string> seen;
    std::deque<std::string> places;                   // the last places of the player
    std::map<std::string, std::string> firstOffers;   // the rewards that were first offered, by tournament and battle
    std::map<std::pair<std::string, int>, int> tries; // number of tries in this run of the game, by place and battle
};

}
