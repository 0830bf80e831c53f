#pragma once

#include "Base/Event.h"
#include "LocalServer/GameServer.h"

namespace LocalServer
{

// Changes the featured characters of the token shop each week. They come in turn from the lists that authors wrote for
// the shop's items.
class TokenShopRotation
{
public:
    explicit TokenShopRotation(GameServer& server);

private:
    Base::Subscription requestSubscription;
};

}
