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

    // Replaces the current player until DismissGuest is called, for example during a replay.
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
    Ref<Data::PlayerUserData> host; // the player that the guest replaces; null without a guest
};

}
