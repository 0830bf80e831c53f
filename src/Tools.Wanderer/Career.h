#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Wandering
{

// How far the player has got. This is all that the wanderer knows of the game's aims.
struct Career
{
    int tournaments = 0;    // that were finished
    int stage = -1;         // changes with each step of the current tournament; -1 without one
    std::string kind;       // of the current tournament
    bool isInEvent = false; // Several tournaments may belong to it.
    bool isOwed = false;    // A round is over, and its reward is still to come.
    int armySize = 0;
    int64_t wealth = 0;  // all that was ever earned, and the levels of the champions
    int smallGains = 0;  // since a tournament last went on
    int begunAfter = -1; // The last one began after so many finished ones.

    // Takes the player's state, and answers how much better it is than the one before.
    double Follow(const Tovrask::Bravadon::Data::PlayerUserData& player);
};

// Numbers of a player that only ever grow, by a name for messages: "the level of EmpireKnight".
using Achievements = std::map<std::string, int64_t>;

constexpr const char* FinishedTournaments = "the number of finished tournaments";

Achievements AchievementsOf(const Tovrask::Bravadon::Data::PlayerUserData& player);

}
