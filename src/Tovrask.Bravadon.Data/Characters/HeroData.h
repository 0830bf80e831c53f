#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

// The hero of an army.
struct HeroData : Record
{
    std::string Id;
    int Level = 0;
    float HealthRatio = 0; // 1 is full health, 0 eliminated.
    float HealthLostInLastBattle = 0;
    float HealthWonInLastBattle = 0;
    float MaxHealth = 0;
    RECORD_TYPE

    HeroData() = default;
    HeroData(std::string id, int level) : Id(std::move(id)), Level(level) {}

    float Health() const { return HealthRatio * MaxHealth; }
    int HealthPercentage() const;

    // Returns the ratio before the loss and gain of the last battle.
    float PreviousHealthRatio() const;
};

namespace HeroHealthConverter
{

// Returns at least 1 if any health is left, and at most 99 if any health is missing.
int GetPercentage(float healthRatio);

}

}
