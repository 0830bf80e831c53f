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

// The progress of a player. The wanderer has no other information about the aims of the game.
struct Career
{
    int tournaments = 0;    // number of finished tournaments
    int stage = -1;         // changes with each step of the current tournament; -1 without one
    std::string kind;       // type of the current tournament
    bool isInEvent = false; // whether the player takes part in an event; an event may have several tournaments
    bool isOwed = false;    // A round is over, and its reward is still to come.
    int armySize = 0;
    int64_t wealth = 0;  // all that was ever earned, and the levels of the champions
    int smallGains = 0;  // number of gains since the last step of a tournament
    int begunAfter = -1; // how many tournaments were finished when the latest one began

    // Updates this object from the player's state. Returns how much progress the player has made since the last call.
    double Follow(const Tovrask::Bravadon::Data::PlayerUserData& player);
};

// Values of a player that never decrease. The keys are used in messages, such as "the level of EmpireKnight".
using Achievements = std::map<std::string, int64_t>;

constexpr const char* FinishedTournaments = "the number of finished tournaments";

Achievements AchievementsOf(const Tovrask::Bravadon::Data::PlayerUserData& player);

}
