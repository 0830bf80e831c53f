#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardViewData.h"

namespace Tovrask::Bravadon::Data
{

// Cards of a champion or a hero.
struct CharacterRewardViewData : IRewardViewData
{
    Data::CharacterRewardData CharacterRewardData;
    bool IsHero = false;
    std::string LocalizedCharacterName;
    AssetReference Portrait;
    AssetReference IconClass; // Heroes have no class icon.
    AssetReference IconOrigin;
    AssetReference IconLevelBadge;
};

struct CurrencyRewardViewData : IRewardViewData
{
    int Amount = 0;
    AssetReference Icon;
    AssetReference CardFlipSound; // If empty, the rarity's sound is played.
};

}
