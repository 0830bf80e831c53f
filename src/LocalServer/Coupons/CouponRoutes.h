#pragma once

#include "LocalServer/GameServer.h"
#include "LocalServer/Kept.h"

namespace Tovrask::Bravadon::Config
{
struct CouponCodes;
}

namespace LocalServer
{

struct RedeemedCoupons : Base::Record
{
    Base::Map<std::string, Base::List<std::string>> Codes; // by uid
    // The last code of each player, by uid. The server accepts it again, because the first answer may have been lost.
    Base::Map<std::string, std::string> LastCodes;

    RECORD_TYPE
};

// Each player may redeem each code of content/server/Coupons.json once, in upper or lower case. The last code is
// accepted again, because its first answer may have been lost. The game itself checks whether the player has already
// got the gift.
class CouponRoutes
{
public:
    explicit CouponRoutes(GameServer& server);

private:
    Answer Redeem(const Request& request);

    const Tovrask::Bravadon::Config::CouponCodes& offered;
    Kept<RedeemedCoupons> redeemed;
};

}
