#pragma once

#include "Tools.Wanderer/Experience.h"

#include <functional>
#include <string>
#include <vector>

namespace Host::Testing
{
class TestStage;
}

namespace Wandering
{

class Chance;

// Something that a player can do now. Things that are alike, such as the cells of a list, share one move.
struct Move : Offer
{
    // Runs the game for so many seconds, or until another screen opens.
    using Wait = std::function<void(double seconds)>;

    // Makes the move. Returns details that its name does not contain, such as "at 360,1200".
    using Way = std::function<std::string(const Wait&)>;

    std::vector<Way> ways;
};

// Returns what a finger and keys can do on the stage, sorted by name. The moves are valid until the next frame.
std::vector<Move> FindMoves(Host::Testing::TestStage& test, Chance& chance, int finger = 0);

}
