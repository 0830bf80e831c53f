#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct BattleData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// What no army can have. The levels of champions are limited already.
class ArmyLimits
{
public:
    ArmyLimits(const ApplicationContext& application, std::optional<int> customSize);

    // A changed game may have stored any army. Whatever is too much goes, so that the battle can be fought and won: to
    // refuse the army would keep the player out of the tournament.
    void MakePossible(const Data::BattleData& battle, int boardHeight) const;

private:
    int LimitArtifacts(const Data::BattleData& battle) const; // Answers how many champions may then fight.

    const Config::ArtifactsCatalog& artifacts;
    const int heroLevel;
    const int size; // without artifacts that enlarge it
};

}
