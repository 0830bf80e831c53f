#pragma once

#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"
#include "Tovrask.Bravadon.Logic/Countdowns/CountdownTimerModel.h"

namespace Tovrask::Bravadon::Config
{
struct ServerMaintenanceStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct CurrencyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The end of the maintenance, and the reward that compensates for it.
class ServerMaintenanceStateModel
{
public:
    ServerMaintenanceStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> player,
        const Config::ServerMaintenanceStateConfig& config);

    const Ref<Data::CurrencyData> Reward;
    Event<const Data::CurrencyData&> OnRewardClaimed;

    Logic::CountdownTimerModel CountdownTimerModel() const; // If no end was announced, the countdown is already over.
    bool IsRetryOnCooldown() const;

    void TryClaimAndEnqueueReward(Host::Vector2 startPosition); // does nothing if the reward was already claimed

private:
    ApplicationContext& application;
    const Ref<Data::PlayerUserData> player;
};

}
