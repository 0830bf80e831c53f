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

// How long the maintenance lasts, and what makes up for it.
class ServerMaintenanceStateModel
{
public:
    ServerMaintenanceStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> player,
        const Config::ServerMaintenanceStateConfig& config);

    const Ref<Data::CurrencyData> Reward;
    Event<const Data::CurrencyData&> OnRewardClaimed;

    Logic::CountdownTimerModel CountdownTimerModel() const; // It is over when no end was announced.
    bool IsRetryOnCooldown() const;

    void TryClaimAndEnqueueReward(Host::Vector2 startPosition); // once for each maintenance

private:
    ApplicationContext& application;
    const Ref<Data::PlayerUserData> player;
};

}
