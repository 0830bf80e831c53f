#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"

namespace Tovrask::Bravadon::Data
{

// A reward that was won in a round or found in a chest.
struct ObtainedRewardData : Record
{
    std::string Id;
    RewardType Type = RewardType::Artifact;
    int Amount = 0;
    bool Obtained = false; // for cards: true if the character was new
    int Tier = 0;          // the artifact's tier, or -1 for other rewards
    RECORD_TYPE
};

}
