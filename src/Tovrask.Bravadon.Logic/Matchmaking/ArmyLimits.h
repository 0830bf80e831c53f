#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct BattleData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Limits the champions and artifacts of an army, and the level of its hero. The levels of champions are limited
// elsewhere.
class ArmyLimits
{
public:
    // `customSizeLimit` is the tournament's own limit of the army's size, if the tournament has one.
    ArmyLimits(const ApplicationContext& application, std::optional<int> customSizeLimit);

    // A manipulated game may have stored an impossible army. Everything beyond the limits is removed, so that the
    // battle can be fought and won. If the army were refused, the player could not start the tournament.
    void MakePossible(const Data::BattleData& battle, int boardHeight) const;

private:
    int LimitArtifacts(Data::ArmyData& army, int mostArtifacts) const; // returns the limit of the army's size

    const Config::ArtifactsCatalog& artifacts;
    const int maxHeroLevel;
    const int maxArmySize; // without the artifacts that increase the size
};

}
