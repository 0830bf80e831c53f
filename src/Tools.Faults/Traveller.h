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

// The player goes no further. The message says why.
struct StuckException : Base::Exception
{
    using Exception::Exception;
};

// A player who goes on, whatever comes: does what a screen asks for, tries again, and starts a killed game again.
class Traveller
{
public:
    explicit Traveller(uint64_t seed) : seed(seed) {}

    std::function<void(MemoryFiles&)> prepareDisk = [](auto&) {};    // before each start of the game
    std::function<void()> prepareGame = [] {};                       // before its first frame
    std::function<void(const std::string&)> onReport = [](auto&) {}; // An error was reported.

    int purchases = 0; // that the player has begun. The game may have refused them.

    void Start(MemoryFiles disk);
    MemoryFiles Close();                // as the player does
    void Kill(const MemoryFiles& disk); // The game starts again from there, after the current move.
    bool RestartIfKilled();             // Also after the player was led out of the game.
    void End();

    PlayedGame& Game() { return game.value(); }
    const Tovrask::Bravadon::Data::PlayerUserData& Player() const { return game->Player(); }
    bool CanBeCovered() const; // No screen comes or goes.
    void Cover();              // with a message, if that can be
    std::string Screen();      // Waits until the player can act, and answers the id of the one on top.
    std::string Place() const; // the ids of the screen on top and of the one below
    std::string LastPlaces() const;
    int Battle() const; // the number of the tournament's current one, or 0
    bool HasSeen(const std::string& screen) const { return seen.contains(screen); }

    void Pass(double seconds) { game->Pass(seconds); }
    void Sleep(Base::TimeSpan time);       // with the game closed
    void TapText(const std::string& text); // the button, if a finger can reach it
    void TapPart(const char* name);        // the button, by its name in the template of the top screen
    void GoOn();                           // One move that probably leads on.
    void Retreat();                        // One move that probably leads home.

private:
    void TakeReports();
    int CountTry();
    void Touch(QPoint point);
    void ActAsBeginner();
    void CompareOffers();
    void TryAny(int number, const std::vector<std::string>& preferences, bool usesBars);

    const uint64_t seed;
    std::optional<PlayedGame> game;
    std::optional<MemoryFiles> killedDisk;
    std::set<std::string> seen;
    std::deque<std::string> places;                   // the last ones
    std::map<std::string, std::string> offers;        // that were seen, by tournament and battle
    std::map<std::pair<std::string, int>, int> tries; // by place and battle, in this run of the game
};

}
