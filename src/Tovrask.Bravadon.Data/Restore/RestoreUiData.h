#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Data
{

// One of two saved games that the player chooses between.
struct RestoreUiData
{
    std::string PlayerName; // with the player's flag
    std::string DateText;   // when the game was last played; may be empty
    std::string ArenaText;
    std::string LeagueName;
    HeroViewData HeroData;
    Data::PlayerAvatarViewData PlayerAvatarViewData;
    std::pair<int, int> LeagueRange; // the prestige points where the league begins and ends
    int PrestigePoints = 0;
    int SoftCurrency = 0;
    int PremiumCurrency = 0;
};

}
