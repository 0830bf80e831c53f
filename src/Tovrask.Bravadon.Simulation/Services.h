#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"
#include "Tovrask.FixedPoint/RandomProvider.h"

// Services that systems and modifiers use through SimulationSystemData.
namespace Tovrask::Bravadon::Simulation
{

// Applies every hit on a champion, whatever causes the hit.
class IDamageSystem
{
public:
    virtual void ApplyDamage(DamageHit damageHit) = 0;

protected:
    ~IDamageSystem() = default;
};

class IHealthHandler
{
public:
    virtual ~IHealthHandler() = default;
    virtual void HealChampion(ModifierActorDataComponent* instigator, ChampionComponent& receiver, Fix amount) = 0;
    virtual void AddHealthOnDamageDealt(const Damage& damage) = 0;
    virtual void AddHealthOnDamageReceived(const Damage& damage) = 0;
};

class IManaHandler
{
public:
    virtual ~IManaHandler() = default;
    virtual void AddManaToChampion(ChampionComponent& championComponent, Fix amount) = 0;
    virtual void AddManaOnDamageDealt(const Damage& damage) = 0;
    virtual void AddManaOnDamageReceived(const Damage& damage) = 0;
};

class IDeathHandler
{
public:
    virtual ~IDeathHandler() = default;
    // If the champion has died, this handles its death, but only once.
    virtual void UpdateChampionDeath(ChampionComponent& targetChampion) = 0;
};

// The rules of a game mode. They decide when the battle is over.
class IGameModeSystem
{
public:
    virtual bool IsBattleOver() const = 0;

protected:
    ~IGameModeSystem() = default;
};

}
