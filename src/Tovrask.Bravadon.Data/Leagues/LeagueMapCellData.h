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
    bool Unlocked = false; // The hero has passed the milestone.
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
    float NormalizedProgression = 0; // where the hero stands when the map opens
    bool ShowHeroIcon = false;
    bool HideHeroIconOnEnd = false; // The hero walks on into the next league.
    int LeagueUnlockAmount = 0;
    int ProgressionAmount = 0;
    int MaxProgressionAmount = 0;
    bool LeagueUnlocked = false;
    std::vector<LeaguePathRewardData> Rewards;
};

}
