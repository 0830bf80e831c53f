#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(HeroBattleStatsData, Record,
    FIELD(HeroId),
    FIELD(HeroLevel),
    FIELD(TotalDamageDealt),
    FIELD(HealingDone))

RECORD(ChampionBattleStatsData, Record,
    FIELD(ChampionId),
    FIELD(ChampionLevel),
    FIELD(TotalDamageDealt),
    FIELD(AutoAttackDamage),
    FIELD(AbilityDamage),
    FIELD(ReceivedDamage),
    FIELD(HealingDone),
    FIELD(IsDead),
    FIELD(IsMinion),
    FIELD(WasReplaced),
    FIELD(SummonerId))

RECORD(BattleDamageDetailsData, Record,
    FIELD(BattleNumber),
    FIELD(TournamentNumber),
    FIELD(LeagueId),
    FIELD(BattleResult),
    FIELD(WasLoserEliminated),
    FIELD(RoundDamage),
    FIELD(ChampionsDamage),
    FIELD(ZuzadavUduvav),
    FIELD(RoundMultiplier),
    FIELD(AllyHeroStats),
    FIELD(AllyTeamStats),
    FIELD(EnemyHeroStats),
    FIELD(EnemyTeamStats))

void ChampionBattleStatsData::Combine(const ChampionBattleStatsData& other)
{
    TotalDamageDealt += other.TotalDamageDealt;
    AutoAttackDamage += other.AutoAttackDamage;
    AbilityDamage += other.AbilityDamage;
    ReceivedDamage += other.ReceivedDamage;
    HealingDone += other.HealingDone;
    IsDead = IsDead && other.IsDead; // An army may have several copies of the champion. One of them may have survived.
}

}
