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

// Limits the champions and artifacts of an army, and the level of its hero. The levels of champions are limited
// elsewhere.
class ArmyLimits
{
public:
    ArmyLimits(const ApplicationContext& application, std::optional<int> customSize);

    // A manipulated game may have stored an impossible army. Everything beyond the limits is removed, so that the
    // battle can be fought and won. If the army were refused, the player could not start the tournament.
    void MakePossible(const Data::BattleData& battle, int boardHeight) const;

private:
    // Some artifacts increase the army's size, so it is calculated while the artifacts are limited.
    int LimitArtifactsAndGetArmySize(const Data::BattleData& battle) const;

    const Config::ArtifactsCatalog& artifacts;
    const int heroLevel;
    const int size; // army size without the artifacts that increase it
};

}
