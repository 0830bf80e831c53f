#pragma once

#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"

namespace Tovrask::Bravadon::Game
{

// Plays as somebody who does what the game says: reads the dialogs, obeys the hand, and places the champions where the
// stage suggests.
class Beginner
{
public:
    explicit Beginner(PlayedGame& game) : game(game) {}

    const char* heroChoice = "heroOne";

    std::string Screen() const; // The id of the one on top, when it is ready.
    void Act();                 // once, on that screen
    void PlayUntil(const std::function<bool()>& isReached);
    void PlayUntil(std::string_view screenId);

    void Place(const std::string& championId, int x, int y);
    void Pass(double seconds);

private:
    bool ObeyHand();
    void ActOnBoard();
    bool TapAny(std::initializer_list<const char*> parts);

    PlayedGame& game;
};

}
