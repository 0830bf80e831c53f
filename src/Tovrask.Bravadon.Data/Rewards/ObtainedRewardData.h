#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardType.h"

namespace Tovrask::Bravadon::Data
{

// Won in a round or found in a chest.
struct ObtainedRewardData : Record
{
    std::string Id;
    RewardType Type = RewardType::Artifact;
    int Amount = 0;
    bool Obtained = false; // Of cards: the character was new.
    int Tier = 0;          // Of an artifact, else -1.
    RECORD_TYPE
};

}
