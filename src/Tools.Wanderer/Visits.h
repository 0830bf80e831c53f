#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Game
{
class PlayedGame;
}

namespace Wandering
{

class Wanderer;

// Opens screens that an advanced player can see: those that bars and tabs lead to, many screens of a guild, and many
// popups. The player becomes a member of a guild for this.
void VisitAll(Wanderer& wanderer, int stepsOfScreen);

std::vector<std::string> FindDestinations(Tovrask::Bravadon::Game::PlayedGame& game); // all that GoTo can open

// Does nothing if the player is in no tournament and the screen would show one.
void OpenDestination(Tovrask::Bravadon::Game::PlayedGame& game, const std::string& id);

// Waits until the game is ready, and then calls `open`, which opens a screen.
using Visit = std::function<void(const std::string& name, const std::function<void()>& open)>;

void VisitGuild(Tovrask::Bravadon::Game::PlayedGame& game, const Visit& visit); // The player must be in a guild.

// Visits the popups that the developers' menu can open. The home screen and the settings are opened before each popup.
void VisitPopups(Tovrask::Bravadon::Game::PlayedGame& game, const Visit& visit);

// Closes the top screen with the Back key. Returns false if no screen has closed.
bool TryGoBack(Tovrask::Bravadon::Game::PlayedGame& game);

}
