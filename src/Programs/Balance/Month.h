#pragma once

#include <string>

namespace Balancing
{

enum class Attention
{
    Attentive, // looks for synergies
    Careless,  // looks only for high levels
};

// Simulates a player with the game's own rules and server. The player plays four tournaments a day and pays nothing.
// Returns the averages of `count` such months: what was won, how the player grew, when features opened, and how often
// each challenge was won.
std::string PlayMonths(Attention attention, int days, int first, int count);

}
