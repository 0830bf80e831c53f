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
    Base::Map<std::string, std::string> LastCodes; // by uid; can be requested again, because an answer may get lost

    RECORD_TYPE
};

// Each player may redeem each code of content/server/Coupons.json once, in upper or lower case. The last code may be
// requested again: the game itself checks whether the player has already got its gift.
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
