#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Game
{

// Plays like somebody who follows the game's instructions. Reads the dialogs, does what the tutorial hand shows, and
// places champions where the stage suggests. Without a suggestion, any champions are placed. This is enough to play the
// first hour, tournaments, events and dungeons.
class Beginner
{
public:
    explicit Beginner(PlayedGame& game) : game(game) {}

    const char* heroChoice = "heroOne";
    bool heedsHints = true; // If false, champions on the board are not moved to the suggested tiles.

    // Makes the next step on the top screen, such as a tap. If a new screen needs a special step, add it to Act.
    void Act();
    void GoOn(); // plays until another screen is on top
    void PlayUntil(const std::function<bool()>& isReached);
    void PlayUntil(std::string_view screenId);

    void Place(const std::string& championId, int x, int y);

private:
    bool ObeyHand();
    void ActOnBoard();
    bool MoveToSuggestedTile();
    void ChooseReward();
    void SetSail();
    // taps the first active button among these parts of the top screen; returns false if there is none
    bool TapAny(std::initializer_list<const char*> parts);

    PlayedGame& game;
};

}
