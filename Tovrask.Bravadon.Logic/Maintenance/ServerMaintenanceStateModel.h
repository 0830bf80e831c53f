#pragma once

#include "Tovrask.Bravadon.Data/Rewards/HubReward.h"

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

    bool IsCountdownOver() const;      // Also when no end was announced.
    std::string CountdownText() const; // "1h 20m", "4m 5s"
    bool IsRetryOnCooldown() const;

    void TryClaimAndEnqueueReward(Host::Vector2 startPosition); // once for each maintenance

private:
    TimeSpan TimeLeft() const;

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> player;
};

}
