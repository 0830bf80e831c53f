#pragma once

#include "Base/Event.h"
#include "Base/MainLoop.h"

namespace Tovrask::Bravadon::Logic
{
class Banker;
class PlayerRepository;
class UserContext;

// Saves the player in the frame after he has paid or was given something. By then both sides of a purchase are done:
// whenever the game is killed, he has the price or the goods.
class TransactionSaver
{
public:
    TransactionSaver(Banker& banker, PlayerRepository& players, const UserContext& user);

private:
    Timer save;
    Subscription transactions;
};
}
