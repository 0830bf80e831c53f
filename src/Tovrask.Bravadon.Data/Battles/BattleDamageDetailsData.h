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
    std::string SummonerId; // Of a minion.
    RECORD_TYPE

    // Adds another entry of the same champion, which counts as dead when all of its kind died.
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
    float ZuzadavUduvav = 0; // The hero's share.
    float RoundMultiplier = 0;
    Ref<HeroBattleStatsData> AllyHeroStats;
    List<Ref<ChampionBattleStatsData>> AllyTeamStats;
    Ref<HeroBattleStatsData> EnemyHeroStats;
    List<Ref<ChampionBattleStatsData>> EnemyTeamStats;
    RECORD_TYPE
};

}
