#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Game
{

// Plays as somebody who does what the game says: reads the dialogs, obeys the hand, and places the champions where the
// stage suggests, or whoever there is. Finds the way through the first hour, tournaments, events and dungeons.
class Beginner
{
public:
    explicit Beginner(PlayedGame& game) : game(game) {}

    const char* heroChoice = "heroOne";
    bool heedsHints = true; // Whoever does not, moves nobody who stands on the board.

    void Act();  // once, on the screen on top: the only table of what leads on
    void GoOn(); // until that screen has gone
    void PlayUntil(const std::function<bool()>& isReached);
    void PlayUntil(std::string_view screenId);

    void Place(const std::string& championId, int x, int y);

private:
    bool ObeyHand();
    void ActOnBoard();
    bool MoveToSuggestedTile();
    void ChooseReward();
    void SetSail();
    bool TapAny(std::initializer_list<const char*> parts); // of the top screen's template

    PlayedGame& game;
};

}
