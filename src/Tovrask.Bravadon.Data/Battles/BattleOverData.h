#pragma once

#include <map>

namespace Tovrask::Bravadon::Data
{

// The damage that a lost battle does to the loser's hero, and its parts.
struct RoundDamageData
{
    float HeroDamage = 0;
    float BoostedDamage = 0;  // added by the winner's artifacts
    float DefendedDamage = 0; // the change by the loser's artifacts; negative if they reduced the damage
    float RoundDamageMultiplier = 0;
    float FinalDamage = 0;
    std::map<int, int> ChampionToDamage; // the damage that each surviving champion of the winner adds, by component id
};

// How a battle ended, for the screen that follows it.
struct BattleOverData
{
    bool PlayerWon = false;
    RoundDamageData BattleDamage; // Empty after a draw.
    bool WasDraw = false;
    bool WasBattleSpeedUpActivated = false;
};

}
