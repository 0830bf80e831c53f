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

    RECORD_TYPE
};

// Each player may redeem each code of content/server/Coupons.json once, in capitals or not.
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
