#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Controllers
{

struct HeroDetailsStateArgs
{
    std::string HeroId;
    int SpecificHeroLevel = 0; // of an opponent's hero
    bool IsFocusMode = false;  // Nobody can be upgraded.
    bool HideLevelBadge = false;
    bool PresentInOpponentMode = false;                 // Only this hero, and nothing to do with it.
    std::vector<Data::HeroDetailsLevelData> HeroesList; // instead of the player's own
};

}
