#pragma once

#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Data/Rewards/StageRewardViewData.h"

namespace Tovrask::Bravadon::Data
{

enum class BattleResult;

// The tabs of a battle's statistics.
enum class DetailedDamageTab
{
    DealtDamage,
    ReceivedDamage,
    HealingDone,
};

// What one champion did in a battle. Percentages go from 0 to 1, where 1 is the value of the team's best champion.
// AutoAttackDamage and AbilityDamage are compared with the highest TotalDamageDealt.
struct ChampionStatsViewData
{
    std::string Name;
    ChampionPanelCardData CardData;
    std::string ChampionId;
    float TotalDamageDealt = 0;
    float TotalDamagePercentage = 0;
    float AutoAttackDamage = 0;
    float AutoAttackDamagePercentage = 0;
    float AbilityDamage = 0;
    float AbilityDamagePercentage = 0;
    float ReceivedDamage = 0;
    float ReceivedDamagePercentage = 0;
    float HealingDone = 0;
    float HealingDonePercentage = 0;
    bool IsDead = false;
    bool HideChampionLevel = false;
};

struct HeroStatsViewData
{
    std::string Name;
    float TotalDamageDealt = 0;
    float TotalDamageDealtPercentage = 0;
    float HealingDone = 0;
    float HealingDonePercentage = 0;
    Data::HeroViewData HeroViewData;
};

// How a round ended, and where its damage came from.
struct BattleOverViewData
{
    Data::BattleResult BattleResult{};
    int RoundNumber = 0;
    float RoundDamage = 0;
    float ChampionsDamage = 0;
    float HeroDamage = 0;
    float RoundMultiplier = 0;
    bool ShowDamageDone = false;
    bool ShowBreakdown = true; // shows the parts of the damage
    std::string BriefStatisticsText;
    bool ShowMoreStatsButton = false;
    std::vector<StageRewardViewData> Rewards;
};

}
