#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

#include <optional>
#include <string>

namespace Tovrask::Bravadon::Data
{

// What a tournament brings the player's guild.
struct GuildCrownsViewData
{
    int PlacementCrowns = 0;
    int TotalCrowns = 0;
    std::optional<float> RemainingHealth; // Of a winner's hero. It makes up the rest.
};

// The end of a tournament.
struct TournamentRewardStateViewData
{
    bool PlayerWon = false;
    std::string PlacementText;
    std::string HeroId;
    bool IsDuel = false;
    std::optional<FriendlyBattleStandingsData> Standings; // Against this friend, with this duel.
    std::optional<GuildCrownsViewData> TournamentCrowns;
};

}
