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

    // Before the last battle's loss and gain.
    float PreviousHealthRatio() const;
};

namespace HeroHealthConverter
{

// Any health left shows as at least 1, any health missing as at most 99.
int GetPercentage(float healthRatio);

}

}
