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

// The tiers for so many league points, drawn anew. A row that gives nothing is reported and left out.
List<Ref<Data::RewardTrackItemData>> GenerateRewardTrack(
    const Data::PlayerUserData& player, const ApplicationContext& application, int leaguePoints);

}
