#pragma once

#include <map>
#include <set>
#include <string>

namespace Tovrask::Bravadon::Game
{
class PlayedGame;
}

namespace Wandering
{

// What a player can notice at one moment: the open screens, all visible texts and pictures, opened links and copied
// texts. Positions are left out, because figures never stand still.
class Impression
{
public:
    explicit Impression(const Tovrask::Bravadon::Game::PlayedGame& game);

    // Returns the things that look different in `other`, or that only one of the two impressions contains.
    std::set<const void*> DifferencesTo(const Impression& other) const;

private:
    std::map<const void*, std::string> looks; // The key is the address of the thing.
};

}
