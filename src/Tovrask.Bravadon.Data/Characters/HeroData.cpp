#include "Tovrask.Bravadon.Data/Characters/HeroData.h"

#include "Base/Errors.h"

#include <cmath>

namespace Tovrask::Bravadon::Data
{

RECORD(HeroData, Record,
    FIELD(Id),
    FIELD(Level),
    FIELD(HealthRatio),
    FIELD(HealthLostInLastBattle),
    FIELD(HealthWonInLastBattle),
    FIELD(MaxHealth))

int HeroData::HealthPercentage() const { return HeroHealthConverter::GetPercentage(HealthRatio); }

float HeroData::PreviousHealthRatio() const
{
    return (HealthLostInLastBattle + HealthRatio * MaxHealth - HealthWonInLastBattle) / MaxHealth;
}

int HeroHealthConverter::GetPercentage(float healthRatio)
{
    // Only a dead hero has 0 percent, and only an unhurt hero has 100 percent.
    const float percentage = healthRatio * 100;
    if (percentage < 1)
        return ToInt32(std::ceil(percentage));
    if (percentage > 99)
        return ToInt32(std::floor(percentage));

    return ToInt32(RoundEven(percentage));
}

}
