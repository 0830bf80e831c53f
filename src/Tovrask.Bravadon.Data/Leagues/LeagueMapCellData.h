#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Leagues/LinePathData.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Data
{

// A milestone on the path of a league.
struct LeaguePathRewardData
{
    LeagueIntermediateRewardData RewardData;
    Host::Vector2 Position;
    AssetReference Icon;
    float IconScale = 1;
    const AssetBundles::ViewTemplate* CustomPrefabView = nullptr;
    bool Unlocked = false; // true if the hero has passed the milestone, or if the reward was already claimed
    bool Claimed = false;
    bool ShowPrestigePointsPermanently = false; // true for the next milestone
};

// One league on the map.
struct LeagueMapCellData
{
    std::string LeagueId;
    std::string Name;
    const AssetBundles::ViewTemplate* LeagueMap = nullptr;
    AssetReference Landmark;
    Host::Color SkyColor;
    LinePathData Path;
    float NormalizedProgression = 0; // the hero's position on the path when the map opens, from 0 to 1
    bool ShowHeroIcon = false;
    bool HideHeroIconOnEnd = false; // true if the hero continues into the next league
    int LeagueUnlockAmount = 0;
    int ProgressionAmount = 0;
    int MaxProgressionAmount = 0;
    bool LeagueUnlocked = false;
    std::vector<LeaguePathRewardData> Rewards;
};

}
