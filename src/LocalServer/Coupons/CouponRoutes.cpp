#include "LocalServer/Coupons/CouponRoutes.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Shop/CouponCodes.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/PlinthorJson.h"
#include "Tovrask.Plinthor/Purchases/CouponManager.h"

namespace LocalServer
{

using namespace Base;
using namespace Tovrask::Plinthor;

RECORD(RedeemedCoupons, Record, FIELD(Codes), FIELD(LastCodes))

namespace
{

constexpr int Accepted = 200;
constexpr int AlreadyRedeemed = 400;
constexpr int UnknownCode = 404;

Answer Refusal(int responseCode)
{
    Coupon refusal;
    refusal.ResponseCode = responseCode;
    return Answer::Json(refusal, PlinthorJson);
}

Ref<BackendRewardPack> PackOf(const Tovrask::Bravadon::BackendConfigs::BackendRewardConfig& reward)
{
    const auto pack = New<BackendRewardPack>();
    pack->Type = reward.RewardType;
    pack->Value = reward.Id;
    pack->Amount = reward.Amount;
    pack->IsConsumable = true;
    return pack;
}

}

CouponRoutes::CouponRoutes(GameServer& server)
    : offered(server.Authored<Tovrask::Bravadon::Config::CouponCodes>("server/Coupons")),
      redeemed(server.files, "coupons")
{
    server.routes.Post("/rest/coupons/v2/users/", std::bind_front(&CouponRoutes::Redeem, this));
}

Answer CouponRoutes::Redeem(const Request& request)
{
    const std::string code = ToUpperCase(request.Read<CouponRequest>(PlinthorJson)->Code);
    const auto* rewards = offered.rewards.TryGet(code);
    if (!rewards)
        return Refusal(UnknownCode);

    // The player may send the last code again, because the first answer may have been lost.
    const bool isRepeated = redeemed->LastCodes[request.uid] == code;
    List<std::string>& codes = redeemed->Codes[request.uid];
    if (!isRepeated && codes.Contains(code))
        return Refusal(AlreadyRedeemed);

    Coupon coupon;
    coupon.ResponseCode = Accepted;
    for (const auto& reward : *rewards)
        coupon.Rewards.Add(PackOf(*reward));
    if (!isRepeated)
    {
        codes.Add(code);
        redeemed->LastCodes[request.uid] = code;
        redeemed.Save();
    }
    return Answer::Json(coupon, PlinthorJson);
}

}
