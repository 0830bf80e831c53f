#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <optional>

namespace Tovrask::Bravadon::Controllers
{

struct RewardTrackStateArgs
{
    // The points won in a tournament. The screen gives them to the player, and finishes the tournament.
    std::optional<int> RewardAmount;
    bool GenerateRewardTrackOnEnter = false;
};

State NewRewardTrackState(Context& context, RewardTrackStateArgs args = {});

}
