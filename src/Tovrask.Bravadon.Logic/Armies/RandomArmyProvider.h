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
    const Config::Catalogs& Catalogs; // Any champion or hero can be chosen. A champion can be chosen more than once.
    int ChampionsInFormation = 10;
    int ChampionsLevel = 15;
    int HeroLevel = 15;
};

// Creates random armies on the lower half of the board. Providers with the same arguments return the same armies in the
// same order.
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
