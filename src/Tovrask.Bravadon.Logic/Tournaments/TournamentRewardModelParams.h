#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewards.h"

namespace Tovrask::Bravadon::Logic
{

struct TournamentRewardModelParams
{
    std::optional<Data::FriendlyBattleStandingsData> FriendlyBattleStandings;
    bool SkipTournamentPlacement = false;           // shows only the reward, and needs no current tournament
    std::optional<TournamentReward> OverrideReward; // instead of the current tournament's reward
};

}
