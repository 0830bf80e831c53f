#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct RewardTrackItemData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Draws new rewards for all tiers that belong to this number of league points. If a row contains no valid reward, it is
// reported and left out.
List<Ref<Data::RewardTrackItemData>> GenerateRewardTrack(
    const Data::PlayerUserData& player, const ApplicationContext& application, int leaguePoints);

}
