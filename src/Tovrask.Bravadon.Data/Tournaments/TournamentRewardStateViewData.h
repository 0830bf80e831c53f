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
    // only for a winner: the hero's remaining health, which gives the crowns beyond PlacementCrowns
    std::optional<float> RemainingHealth;
};

// What the screen at the end of a tournament shows.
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
