#pragma once

#include "Base/Event.h"
#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
// Whose game is running.
class UserContext
{
public:
    Event<Ref<Data::PlayerUserData>> OnChangeCurrentPlayer;

    const Ref<Data::PlayerUserData>& CurrentPlayer() const { return currentPlayer; }
    void SetCurrentPlayer(Ref<Data::PlayerUserData> player)
    {
        currentPlayer = std::move(player);
        OnChangeCurrentPlayer.Raise(currentPlayer);
    }

private:
    Ref<Data::PlayerUserData> currentPlayer;
};
}
