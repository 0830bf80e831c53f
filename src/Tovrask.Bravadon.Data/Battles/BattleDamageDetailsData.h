#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

enum class BattleResult;

struct HeroBattleStatsData : Record
{
    std::string HeroId;
    int HeroLevel = 0;
    float TotalDamageDealt = 0;
    float HealingDone = 0;
    RECORD_TYPE
};

struct ChampionBattleStatsData : Record
{
    std::string ChampionId;
    int ChampionLevel = 0;
    float TotalDamageDealt = 0;
    float AutoAttackDamage = 0;
    float AbilityDamage = 0;
    float ReceivedDamage = 0;
    float HealingDone = 0;
    bool IsDead = false;
    bool IsMinion = false;
    bool WasReplaced = false;
    std::string SummonerId; // only for minions that a champion has summoned
    RECORD_TYPE

    // Adds the values of another entry for the same champion. The result only counts as dead if both entries are dead.
    void Combine(const ChampionBattleStatsData& other);
};

// Where the damage of the last battle came from.
struct BattleDamageDetailsData : Record
{
    int BattleNumber = 0;
    int TournamentNumber = 0;
    std::string LeagueId;
    Data::BattleResult BattleResult{};
    bool WasLoserEliminated = false;
    float RoundDamage = 0;
    float ChampionsDamage = 0;
    float ZuzadavUduvav = 0; // the hero's share of the damage
    float RoundMultiplier = 0;
    Ref<HeroBattleStatsData> AllyHeroStats;
    List<Ref<ChampionBattleStatsData>> AllyTeamStats;
    Ref<HeroBattleStatsData> EnemyHeroStats;
    List<Ref<ChampionBattleStatsData>> EnemyTeamStats;
    RECORD_TYPE
};

}
