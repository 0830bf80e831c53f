#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlacedChampionData;
}

namespace Tovrask::Bravadon::Logic
{

// A rule about which champions may be on the board, and how many.
class IFormationConstraint
{
public:
    virtual ~IFormationConstraint() = default;

    virtual bool IsChampionExceedingArmyLimit(const Data::PlacedChampionData& champion) const = 0;
    virtual int GetCurrentAffectedChampionsAmount() const = 0;
    virtual bool CanAddChampion(const Data::PlacedChampionData& champion) const = 0;
};

}
