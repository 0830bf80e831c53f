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

// What the backend gives for a code.
struct Coupon : Record
{
    std::string Code; // The one that was sent.
    int32_t ResponseCode = 0;
    List<Ref<BackendRewardPack>> Rewards;

    RECORD_TYPE
};

// Redeems codes that the player types, as many on one device as the remote configuration allows.
class CouponManager : public TaskOwner
{
public:
    CouponManager(BackendConfigurationManager& backendConfiguration, Preferences& preferences);
    ~CouponManager() { EndTasks(); }

    bool IsCouponRedeemButtonEnabled() const { return isButtonEnabled; }
    int32_t RedeemedCouponCount() const;
    bool CanRedeemCoupons() const { return RedeemedCouponCount() < couponCountRedeemLimit; }

    // Calls one of the three. The coupon counts when onFinish answers true; onCancel comes at once, at the limit.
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
