#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"

namespace Tovrask::Bravadon::Logic
{

struct TournamentRewardModelParams
{
    std::optional<Data::FriendlyBattleStandingsData> FriendlyBattleStandings;
    bool SkipTournamentPlacement = false;           // Only the reward is shown. There need not be a tournament then.
    std::optional<TournamentReward> OverrideReward; // In place of the current tournament's.
};

}
