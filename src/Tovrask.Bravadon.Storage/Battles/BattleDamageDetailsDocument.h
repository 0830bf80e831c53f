#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
}

namespace Tovrask::Bravadon::Storage
{

struct HeroBattleStatsDocument : Record
{
    std::string HeroId;
    int HeroLevel = 0;
    float TotalDamageDealt = 0;
    float HealingDone = 0;
    RECORD_TYPE
};

struct ChampionBattleStatsDocument : Record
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
    std::string SummonerId;
    RECORD_TYPE
};

struct BattleDamageDetailsDocument : Record
{
    int BattleNumber = 0;
    int TournamentNumber = 0;
    std::string LeagueId;
    Data::BattleResult BattleResult{};
    bool WasLoserEliminated = false;
    float RoundDamage = 0;
    float ChampionsDamage = 0;
    float ZuzadavUduvav = 0; // the hero's part of the damage
    float RoundMultiplier = 0;
    Ref<HeroBattleStatsDocument> AllyHeroStats;
    List<Ref<ChampionBattleStatsDocument>> AllyTeamStats;
    Ref<HeroBattleStatsDocument> EnemyHeroStats;
    List<Ref<ChampionBattleStatsDocument>> EnemyTeamStats;
    RECORD_TYPE
};

}
