#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

// A reward on the way through a league.
struct LeagueReward : Record
{
    Ref<BackendReward> Reward;
    int Amount = 0;
    float NormalizedValue = 0; // position on the path, from 0 to 1; -1 for an unlockable that the map does not show
    int ProgressionAmount = 0;
    bool FlippedIcon = false;
    RECORD_TYPE
};

struct LeagueIntermediateMilestones : Record
{
    std::string Id;
    int MinimumPrestigePoints = 0;
    int MaximumPrestigePoints = 0; // Inclusive.
    List<Ref<LeagueReward>> IntermediateRewards;
    RECORD_TYPE
};

}
