#pragma once

#include "Base/Record.h"
#include "Base/Task.h"

#include <functional>

namespace Tovrask::Plinthor
{

class BackendConfigurationManager;
struct BackendRewardPack;
struct CommonBackendConfiguration;
class Preferences;

struct CouponRequest : Record
{
    std::string Code;

    RECORD_TYPE
};

// The backend's answer to a coupon code.
struct Coupon : Record
{
    std::string Code; // the code that was sent
    int32_t ResponseCode = 0;
    List<Ref<BackendRewardPack>> Rewards;

    RECORD_TYPE
};

// Redeems coupon codes that the player types. The remote configuration limits how many can be redeemed on one device.
class CouponManager : public TaskOwner
{
public:
    CouponManager(BackendConfigurationManager& backendConfiguration, Preferences& preferences);
    ~CouponManager() { EndTasks(); }

    bool IsCouponRedeemButtonEnabled() const { return isButtonEnabled; }
    int32_t RedeemedCouponCount() const;
    bool CanRedeemCoupons() const { return RedeemedCouponCount() < couponCountRedeemLimit; }

    // Calls onFinish with the coupon, or onError if the code is refused or the request fails. If onFinish returns true,
    // the coupon counts towards the limit. If the limit is already reached, only onCancel is called.
    void PostRedeemCoupon(std::string couponCode, std::function<bool(const Coupon&)> onFinish,
        const std::function<void()>& onCancel, std::function<void()> onError);

private:
    Task<> RedeemAsync(
        std::string couponCode, std::function<bool(const Coupon&)> onFinish, std::function<void()> onError);
    void OnBackendConfigUpdate(const CommonBackendConfiguration& configuration);

    Preferences& preferences;
    int32_t couponCountRedeemLimit = 0;
    bool isButtonEnabled = false;
    Subscription configurationChanged;
};

}
