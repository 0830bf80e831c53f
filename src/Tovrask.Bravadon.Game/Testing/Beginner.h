#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Game
{

// Plays like somebody who follows the game's instructions. Reads the dialogs, does what the tutorial hand shows, and
// places champions where the stage suggests. Without a suggestion, any champions are placed. This gets through the
// first hour, tournaments, events and dungeons.
class Beginner
{
public:
    explicit Beginner(PlayedGame& game) : game(game) {}

    const char* heroChoice = "heroOne";
    bool heedsHints = true; // If false, champions that stand on the board are not moved.

    // does one thing that leads on from the top screen; screens that need a step of their own are added in Act
    void Act();
    void GoOn(); // plays until the current top screen has closed
    void PlayUntil(const std::function<bool()>& isReached);
    void PlayUntil(std::string_view screenId);

    void Place(const std::string& championId, int x, int y);

private:
    bool ObeyHand();
    void ActOnBoard();
    bool MoveToSuggestedTile();
    void ChooseReward();
    void SetSail();
    // taps the first of these parts of the top screen that is active
    bool TapAny(std::initializer_list<const char*> parts);

    PlayedGame& game;
};

}
