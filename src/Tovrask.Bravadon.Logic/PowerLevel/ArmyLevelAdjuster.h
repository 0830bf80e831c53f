#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct CharacterLevelData;
}

namespace Tovrask::Bravadon::Logic::ArmyLevelAdjuster
{

using Levels = Map<std::string, Ref<Data::CharacterLevelData>>;

// Gives a generated army the levels of the player's best characters. Then levels are added or taken away, according to
// the multiplier.
void AdjustArmyLevel(Data::ArmyData& army, const Levels& championLevelsToMatch, const Levels& heroLevelsToMatch,
    float totalChampionLevelMultiplier);

}
