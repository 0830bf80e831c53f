#pragma once

#include "Base/Event.h"

namespace Tovrask::Bravadon::Data
{
struct GridRewardPresent;
}

namespace Tovrask::Native
{
class NativeApplication;
}

namespace Tovrask::Plinthor
{
class CouponManager;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// Redeems a code that the player types. The rewards are granted and saved before they are shown.
// The server may accept the same code again, because its first answer may have been lost. So the player's save contains
// the redeemed codes, and the rewards are granted only once.
class RedeemCodeStateModel
{
public:
    using Presents = std::vector<std::shared_ptr<Data::GridRewardPresent>>;

    RedeemCodeStateModel(const UserContext& user, ApplicationContext& application,
        const Native::NativeApplication& device, Plinthor::CouponManager& couponManager)
        : user(user), application(application), device(device), couponManager(couponManager)
    {
    }

    // None of these events is raised if this device has already redeemed as many codes as allowed.
    Event<Presents>& OnRedeemReward() { return events->reward; }
    Event<std::string>& OnRedeemError() { return events->error; } // with the text for the player
    Event<std::string>& OnResponse() { return events->response; } // for analytics: redeemed code; "404" on failure

    bool IsNetworkAvailable() const;
    void PostRedeemCode(std::string redeemCode); // The player gets the rewards even if this model is deleted meanwhile.

private:
    struct Events
    {
        Event<Presents> reward;
        Event<std::string> error;
        Event<std::string> response;
    };

    const UserContext& user;
    ApplicationContext& application;
    const Native::NativeApplication& device;
    Plinthor::CouponManager& couponManager;
    const std::shared_ptr<Events> events = std::make_shared<Events>(); // shared with requests that are still running
};

}
