#pragma once

#include "Base/Record.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic
{

struct RandomArmyProviderArgs
{
    const Simulation::BoardSpecification& BoardSpecification;
    const Config::Catalogs& Catalogs; // Any champion and hero may be drawn, champions also twice.
    int ChampionsInFormation = 10;
    int ChampionsLevel = 15;
    int HeroLevel = 15;
};

// Armies on the lower half. Providers with the same arguments give the same ones in the same order.
class RandomArmyProvider
{
public:
    explicit RandomArmyProvider(const RandomArmyProviderArgs& args) : args(args) {}

    Ref<Data::ArmyData> GetArmy();

private:
    const RandomArmyProviderArgs args;
    FixedPoint::Random random{24};
};

}
