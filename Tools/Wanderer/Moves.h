#pragma once

#include <QtCore/QPoint>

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
struct Move
{
    // Runs the game for so many seconds, or until another screen has come.
    using Wait = std::function<void(double seconds)>;

    std::string name; // the same whenever it is offered: `tap footer.start "Battle"`

    // One of them does it. It answers what the name leaves open: "at 360,1200".
    std::vector<std::function<std::string(const Wait&)>> ways;
};

// All that fingers and keys can do on the stage, sorted by name. They are good until the next frame.
std::vector<Move> FindMoves(Host::Testing::TestStage& test, Chance& chance);

}
