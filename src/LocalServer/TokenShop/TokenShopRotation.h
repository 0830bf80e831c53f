#pragma once

#include "Base/Event.h"
#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Each week the token shop features the next few of the characters that authors listed for its items.
class TokenShopRotation
{
public:
    explicit TokenShopRotation(GameServer& server);

private:
    Base::Subscription asked;
};

}
