#pragma once

#include <string>

namespace Balancing
{

enum class Attention
{
    Attentive, // looks for synergies
    Careless,  // only for high levels
};

// Somebody plays four tournaments a day, with the game's own rules and server, and pays nothing.
// Answers the average of several such months: what was won, how the player grew, what opened when, and how often each
// challenge was won.
std::string PlayMonths(Attention attention, int days, int first, int count);

}
