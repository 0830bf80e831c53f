#pragma once

#include "Tools.Faults/Traveller.h"

#include <map>

namespace Faults
{

// A part of a way through the game. If the game is killed before it has saved this part, the player repeats it.
struct Leg
{
    std::function<bool(Traveller&)> isDone;

    std::map<std::string, std::function<void(Traveller&)>> moves; // by the screen's id
    std::function<void(Traveller&)> elsewhere = &Traveller::Retreat;
};

// A short way through the game, on which something may go wrong.
struct Way
{
    std::string name;
    void (*prepare)(Traveller&); // Brings the player to the start of the way. No fault happens here.
    std::vector<Leg> legs;
};

const std::vector<Way>& AllWays();

}
