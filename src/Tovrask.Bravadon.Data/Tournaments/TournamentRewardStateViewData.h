#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

#include <optional>
#include <string>

namespace Tovrask::Bravadon::Data
{

// The crowns that a tournament brings to the player's guild.
struct GuildCrownsViewData
{
    int PlacementCrowns = 0;
    int TotalCrowns = 0;
    // The hero's remaining health, on which the bonus crowns depend. Null if the player has not won.
    std::optional<float> RemainingHealth;
};

// The data that the screen at the end of a tournament shows.
struct TournamentRewardStateViewData
{
    bool PlayerWon = false;
    std::string PlacementText;
    std::string HeroId;
    bool IsDuel = false;
    std::optional<FriendlyBattleStandingsData> Standings; // wins and losses against this friend, including this duel
    std::optional<GuildCrownsViewData> TournamentCrowns;
};

}
