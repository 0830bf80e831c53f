#pragma once

#include "Tools.Faults/Traveller.h"

#include <map>

namespace Faults
{

// A part of a way. Whoever loses it by a killed game walks it again.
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
    void (*prepare)(Traveller&); // Makes the player who sets out. Nothing goes wrong here.
    std::vector<Leg> legs;
};

const std::vector<Way>& AllWays();

}
