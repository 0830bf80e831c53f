#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <optional>

namespace Tovrask::Bravadon::Controllers
{

struct RewardTrackStateArgs
{
    std::optional<int> RewardAmount; // Won in a tournament: the screen pays it, and finishes the tournament.
    bool GenerateRewardTrackOnEnter = false;
};

State NewRewardTrackState(Context& context, RewardTrackStateArgs args = {});

}
