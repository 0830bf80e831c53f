#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"
#include "Tovrask.FixedPoint/RandomProvider.h"

// What systems and modifiers ask of one another, through SimulationSystemData.
namespace Tovrask::Bravadon::Simulation
{

// Every hit on a champion goes through here, whoever deals it.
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
    // Handles a champion's death, once, if it has come.
    virtual void UpdateChampionDeath(ChampionComponent& targetChampion) = 0;
};

// The game mode: decides when the battle is over.
class IGameModeSystem
{
public:
    virtual bool IsBattleOver() const = 0;

protected:
    ~IGameModeSystem() = default;
};

}
