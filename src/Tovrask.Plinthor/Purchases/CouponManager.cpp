/*
 * Sends a typed coupon code to the backend and hands the answer to the caller's callbacks. A
 * coupon is counted in the preferences only after the caller has accepted it. The count is
 * compared with a limit from the backend configuration, which is 0 until a configuration provides
 * one, so nothing can be redeemed before that.
 */
#include "Tovrask.Plinthor/Purchases/CouponManager.h"

#include "Base/Hash.h"
#include "Host/BuildSettings.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"
#include "Tovrask.Plinthor/Backend/Configuration/CommonBackendConfiguration.h"
#include "Tovrask.Plinthor/Http/ThreadedHttpRequest.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"

namespace Tovrask::Plinthor
{

RECORD(CouponRequest, Record, FIELD(Code, "id"))
RECORD(Coupon, Record, FIELD(ResponseCode, "responseCode"), FIELD(Rewards, "pRs"))

namespace
{

constexpr std::string_view UsedCouponsKey = "CouponManager.UsedCouponsKey";

ThreadedHttpRequest PrepareRequest(const std::string& couponCode)
{
    namespace App = Nimbrel::AppPlugin;
    // Read once, because the signature covers the same text that is sent as "t". A second reading
    // could differ by a millisecond, and the two would no longer match.
    const std::string time = std::to_string(DateTime::UtcNow().UnixMilliseconds());
    const std::string signature = Sha1(App::Uid() + time + Host::BuildSettings::Current().requestSalt);
    CouponRequest body;
    body.Code = couponCode;
    return {
        .Url = App::ServerBaseUrl() + "/rest/coupons/v2/users/?" + App::GetFormattedCommonQueryParams() +
               "&s=" + signature + "&t=" + time,
        .UserAgentName = App::UserAgentName(),
        .Timeout = TimeSpan::FromMinutes(2),
        .Body = WriteJson(&body, PlinthorJson),
    };
}

// Returns null if the backend refuses the code, or if there is no readable answer.
Task<Ref<Coupon>> TryFetchAsync(std::string couponCode)
{
    try
    {
        const Ref<Coupon> coupon =
            ReadJson<Coupon>(co_await StartCheckResponse(PrepareRequest(couponCode)), PlinthorJson);
        // An answer without a response code keeps the default 0 and so counts as accepted.
        if (!coupon || coupon->ResponseCode >= 400)
            co_return nullptr;

        coupon->Code = couponCode; // The answer does not contain the code.
        // Callbacks can then use each reward without testing for null.
        coupon->Rewards.RemoveIf([](const auto& reward) { return !reward; });
        co_return coupon;
    }
    catch (const CanceledException&)
    {
        // Passed on, because the handler below would turn a cancellation into a refused code, and
        // onError would be called.
        throw;
    }
    catch (const Exception&)
    {
        co_return nullptr;
    }
}

}

CouponManager::CouponManager(BackendConfigurationManager& backendConfiguration, Preferences& preferences)
    : preferences(preferences)
{
    configurationChanged = backendConfiguration.RegisterAndTriggerConfigurationChanged<CommonBackendConfiguration>(
        [this](const CommonBackendConfiguration& configuration) { OnBackendConfigUpdate(configuration); });
}

// A missing or unreadable count is read as 0.
int32_t CouponManager::RedeemedCouponCount() const { return preferences.GetInt(UsedCouponsKey, 0); }

void CouponManager::PostRedeemCoupon(std::string couponCode, std::function<bool(const Coupon&)> onFinish,
    const std::function<void()>& onCancel, std::function<void()> onError)
{
    if (!CanRedeemCoupons())
    {
        if (onCancel)
            onCancel(); // This device has already redeemed as many coupons as allowed.
        return;
    }

    // The arguments are moved into the task, which can still be running after this method has
    // returned. Unlike onCancel, the other two callbacks are called without a test and must not be
    // empty.
    Spawn(RedeemAsync(std::move(couponCode), std::move(onFinish), std::move(onError)));
}

Task<> CouponManager::RedeemAsync(
    std::string couponCode, std::function<bool(const Coupon&)> onFinish, std::function<void()> onError)
{
    const Ref<Coupon> coupon = co_await TryFetchAsync(std::move(couponCode));
    if (!coupon)
        onError();
    else if (onFinish(*coupon))
        preferences.Set(UsedCouponsKey, RedeemedCouponCount() + 1);
}

void CouponManager::OnBackendConfigUpdate(const CommonBackendConfiguration& configuration)
{
    // Without Ext, the limit returns to 0 and the button is switched off. With a limit of 3, the
    // counts 0 to 2 allow another coupon and 3 does not.
    couponCountRedeemLimit = configuration.Ext ? configuration.Ext->CouponCountRedeemLimit : 0;
    isButtonEnabled = configuration.Ext && configuration.Ext->IsCouponRedeemButtonEnabled;
}

}
