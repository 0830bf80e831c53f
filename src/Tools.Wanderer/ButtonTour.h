#pragma once

#include "Tools.Wanderer/Experience.h"

#include <map>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Game
{
class PlayedGame;
}

namespace Wandering
{

// Presses every button that can be reached from the current screen, and the Back key on every screen. Remembers which
// buttons and keys had no effect.
class ButtonTour
{
public:
    // Ends when there seems to be nothing new. Another call can continue in another run of the game.
    void PressEverything(Tovrask::Bravadon::Game::PlayedGame& game);

    // Presses one button of the current screen, or the Back key. Returns false if all of them were pressed before.
    bool TryPressNew(Tovrask::Bravadon::Game::PlayedGame& game);

    size_t PressedCount() const { return hadEffect.size(); }
    std::vector<std::string> WithoutEffect() const; // names such as "ShopState: the Back key"

private:
    Experience experience;
    std::map<std::string, bool> hadEffect; // by name; true if at least one press had an effect
};

}
