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

// A code that the player types. Its goods are granted and saved before they are shown. The server repeats an answer
// that may have got lost, so the player's save knows which codes have given theirs.
class RedeemCodeStateModel
{
public:
    using Presents = std::vector<std::shared_ptr<Data::GridRewardPresent>>;

    RedeemCodeStateModel(const UserContext& user, ApplicationContext& application,
        const Native::NativeApplication& device, Plinthor::CouponManager& couponManager)
        : user(user), application(application), device(device), couponManager(couponManager)
    {
    }

    // None comes when this device has redeemed all the codes that it may.
    Event<Presents>& OnRedeemReward() { return events->reward; }
    Event<std::string>& OnRedeemError() { return events->error; } // with the text for the player
    Event<std::string>& OnResponse() { return events->response; } // for analytics: the code, or "404"

    bool IsNetworkAvailable() const;
    void PostRedeemCode(std::string redeemCode); // The player gets the goods even if this model is gone by then.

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
    const std::shared_ptr<Events> events = std::make_shared<Events>(); // A request under way keeps them.
};

}
