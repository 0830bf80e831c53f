#pragma once

namespace Tovrask::Bravadon::Simulation
{
struct ChampionSpecification;
}

namespace Tovrask::Bravadon::Controllers
{

enum class ChampionRotation
{
    TowardsCamera,
    TowardsEnemy,
};

// Decides how a champion lands on the board, depending on how it was placed.
class IChampionLandAnimationDelegate
{
public:
    virtual ~IChampionLandAnimationDelegate() = default;

    virtual ChampionRotation GetChampionRotation(const Simulation::ChampionSpecification& champion) const = 0;
    virtual bool CanPlayLandAnimation(const Simulation::ChampionSpecification& champion) const = 0;
    virtual void ClearLastMoveOperation() = 0; // called when the landing animation starts
};

}
