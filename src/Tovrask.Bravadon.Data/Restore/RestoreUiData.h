#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Data
{

// One of two saved games that the player chooses between.
struct RestoreUiData
{
    std::string PlayerName; // with its flag
    std::string DateText;   // when it was last played; may be empty
    std::string ArenaText;
    std::string LeagueName;
    HeroViewData HeroData;
    Data::PlayerAvatarViewData PlayerAvatarViewData;
    std::pair<int, int> LeagueRange; // of the prestige points
    int PrestigePoints = 0;
    int SoftCurrency = 0;
    int PremiumCurrency = 0;
};

}
