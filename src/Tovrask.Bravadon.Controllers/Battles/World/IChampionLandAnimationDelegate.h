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

// Knows how a champion came to the board, so that it arrives there accordingly.
class IChampionLandAnimationDelegate
{
public:
    virtual ~IChampionLandAnimationDelegate() = default;

    virtual ChampionRotation GetChampionRotation(const Simulation::ChampionSpecification& champion) const = 0;
    virtual bool CanPlayLandAnimation(const Simulation::ChampionSpecification& champion) const = 0;
    virtual void ClearLastMoveOperation() = 0; // It has landed.
};

}
