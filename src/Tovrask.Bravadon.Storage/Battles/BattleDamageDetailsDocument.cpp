#include "Tovrask.Bravadon.Storage/Battles/BattleDamageDetailsDocument.h"

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(HeroBattleStatsDocument, Record,
    FIELD(HeroId, "hId"),
    FIELD(HeroLevel, "hL"),
    FIELD(TotalDamageDealt, "tDD"),
    FIELD(HealingDone, "hD"))

RECORD(ChampionBattleStatsDocument, Record,
    FIELD(ChampionId, "cId"),
    FIELD(ChampionLevel, "cL"),
    FIELD(TotalDamageDealt, "tDD"),
    FIELD(AutoAttackDamage, "aAD"),
    FIELD(AbilityDamage, "aD"),
    FIELD(ReceivedDamage, "rD"),
    FIELD(HealingDone, "hD"),
    FIELD(IsDead, "iD"),
    FIELD(IsMinion, "iM"),
    FIELD(WasReplaced, "wR"),
    FIELD(SummonerId, "sId"))

RECORD(BattleDamageDetailsDocument, Record,
    FIELD(BattleNumber, "bN"),
    FIELD(TournamentNumber, "tN"),
    FIELD(LeagueId, "lI"),
    FIELD(BattleResult, "bR"),
    FIELD(WasLoserEliminated, "wLE"),
    FIELD(RoundDamage, "rD"),
    FIELD(ChampionsDamage, "cD"),
    FIELD(ZuzadavUduvav, "lD"),
    FIELD(RoundMultiplier, "rM"),
    FIELD(AllyHeroStats, "aHSs"),
    FIELD(AllyTeamStats, "aTSs"),
    FIELD(EnemyHeroStats, "eHSs"),
    FIELD(EnemyTeamStats, "eTSs"))

}
