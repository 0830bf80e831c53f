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

// The progress of a player. The wanderer has no other aims in the game.
struct Career
{
    int tournaments = 0;    // number of finished tournaments
    int stage = -1;         // changes with each step of the current tournament; -1 without one
    std::string kind;       // type of the current tournament
    bool isInEvent = false; // Several tournaments may belong to it.
    bool isOwed = false;    // A round is over, and its reward is still to come.
    int armySize = 0;
    int64_t wealth = 0;  // all that was ever earned, and the levels of the champions
    int smallGains = 0;  // since the last step of a tournament
    int begunAfter = -1; // number of finished tournaments when the last one began

    // Takes over the player's state. Returns how much better it is than the previous one.
    double Follow(const Tovrask::Bravadon::Data::PlayerUserData& player);
};

// Numbers of a player that only ever grow, by a name for messages: "the level of EmpireKnight".
using Achievements = std::map<std::string, int64_t>;

constexpr const char* FinishedTournaments = "the number of finished tournaments";

Achievements AchievementsOf(const Tovrask::Bravadon::Data::PlayerUserData& player);

}
