#pragma once

#include <map>

namespace Tovrask::Bravadon::Data
{

// What a lost battle costs the loser's hero, and where it came from.
struct RoundDamageData
{
    float HeroDamage = 0;
    float BoostedDamage = 0;  // By the winner's artifacts.
    float DefendedDamage = 0; // By the loser's: negative when they helped.
    float RoundDamageMultiplier = 0;
    float FinalDamage = 0;
    std::map<int, int> ChampionToDamage; // Of the winner's surviving champions, by component id.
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
