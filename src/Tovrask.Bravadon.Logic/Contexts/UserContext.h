#pragma once

#include "Base/Event.h"
#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// Holds the player whose game is running.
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

    // Another player plays for a while. The current player's game waits until DismissGuest.
    void InviteGuest(Ref<Data::PlayerUserData> guest)
    {
        if (!host)
            host = currentPlayer;
        SetCurrentPlayer(std::move(guest));
    }
    void DismissGuest()
    {
        if (host)
            SetCurrentPlayer(std::exchange(host, nullptr));
    }

private:
    Ref<Data::PlayerUserData> currentPlayer;
    Ref<Data::PlayerUserData> host; // the player who waits while a guest plays, otherwise null
};

}
