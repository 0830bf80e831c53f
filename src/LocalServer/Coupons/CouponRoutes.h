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
    Base::Map<std::string, std::string> LastCodes; // The answer may have got lost, so it can be asked for again.

    RECORD_TYPE
};

// Each player may redeem each code of content/server/Coupons.json once, in capitals or not. Whether the player has got
// the gift of the last one, the game knows.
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
