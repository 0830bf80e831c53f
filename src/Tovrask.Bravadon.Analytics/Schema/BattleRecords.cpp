#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"

#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{

ENUM(BattleRewardType,
    VALUE(Currency, "currency"),
    VALUE(Duplicates, "duplicates"),
    VALUE(Artifact, "artifact"),
    VALUE(Stamina, "stamina"))

RECORD(PlayerInfo, Record,
    FIELD(PowerLevel, "pL"),
    FIELD(FormationSlot, "formationSlot"),
    FIELD(Hero, "hero"),
    FIELD(Champions, "champions"),
    FIELD(Synergies, "synergies"),
    FIELD(Artifacts, "artifacts"),
    FIELD(ArmySize, "armySize"))

RECORD(OpponentInfo, PlayerInfo,
    FIELD(Id, "id"),
    FIELD(Name, "name"))

RECORD(GuildOpponentInfo, OpponentInfo,
    FIELD(GuildId, "guildId"))

RECORD(HeroStatistics, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"),
    FIELD(Health, "health"),
    FIELD(HealthPercentage, "healthPercentage"))

RECORD(PlacedChampion, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"),
    FIELD(X, "x"),
    FIELD(Y, "y"))

RECORD(Synergy, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"))

RECORD(Artifact, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"))

RECORD(ChampionSlot, Record,
    FIELD(Limit, "limit"),
    FIELD(Counter, "counter"))

RECORD(RankStatsData, Record,
    FIELD(Ranking, "ranking"),
    FIELD(Season, "season"),
    FIELD(SeasonStart, "seasonStart"),
    FIELD(SeasonLength, "seasonLength"))

RECORD(BattleConfigurationData, Record,
    FIELD(LeagueId, "leagueId"),
    FIELD(Slot, "slot"),
    FIELD(Player, "player"),
    FIELD(Opponent, "opponent"),
    ALWAYS(RankStats, "rankStats"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"))

RECORD(EventBattleConfigurationData, BattleConfigurationData,
    FIELD(EventCondition, "eventCondition"),
    FIELD(AdventureInfo, "adventureInfo"))

RECORD(GuildBattleConfigurationData, BattleConfigurationData,
    FIELD(GuildId, "guildId"),
    FIELD(Conditions, "conditions"))

RECORD(SocialBattleConfigurationData, BattleConfigurationData,
    FIELD(ModeDesc, "modeDesc"))

RECORD(DungeonLastBattleInfo, Record,
    FIELD(Stage, "stage"),
    FIELD(Node, "node"),
    FIELD(BattleType, "battleType"),
    FIELD(FormationId))

RECORD(EndBattleData, Record,
    FIELD(ArmyRoundStats, "armyRoundStats"),
    FIELD(OpponentRoundStats, "opponentRoundStats"),
    FIELD(Wins, "wins"),
    FIELD(HeroHealthPercentageLeft, "hp"),
    FIELD(LeagueId, "leagueId"),
    FIELD(RankStats, "rankStats"),
    FIELD(TournamentMode, "tournament mode"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"),
    FIELD(SpeedUp, "speedUp"),
    FIELD(PlayerArmySize, "playerArmySize"),
    FIELD(OpponentArmySize, "opponentArmySize"))

RECORD(EventEndBattleData, EndBattleData,
    FIELD(EventCondition, "eventCondition"),
    FIELD(AdventureInfo, "adventureInfo"))

RECORD(GuildEndBattleData, EndBattleData,
    FIELD(GuildId, "guildId"),
    FIELD(Conditions, "conditions"))

RECORD(SocialEndBattleData, EndBattleData,
    FIELD(ModeDesc, "modeDesc"))

RECORD(ArmyStatistics, Record,
    FIELD(ArmyStartHP, "armyStartHP"),
    FIELD(ArmyEndHP, "armyEndHP"),
    FIELD(ChampionRoundStats, "championRoundStats"))

RECORD(ChampionBattleStatistics, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"),
    FIELD(DamageDealt, "damageDealt"),
    FIELD(DamageBlocked, "damageBlocked"),
    FIELD(DamageReceived, "damageReceived"),
    FIELD(Mana, "mana"),
    FIELD(AbilityTriggered, "abilityTriggered"),
    FIELD(AbilityDamageDealt, "abilityDamageDealt"),
    FIELD(AbilityDamageBlocked, "abilityDamageBlocked"),
    FIELD(Survived, "survived"),
    FIELD(DeathOrder, "deathOrder"),
    FIELD(Stamina, "stamina"))

RECORD(SpeedUpStatistics, Record,
    FIELD(Availability, "availability"),
    FIELD(Activated, "activated"))

RECORD(BattleRewardsData, Record,
    FIELD(Rerolls, "rerolls"),
    FIELD(RoundRewards, "roundRewards"))

RECORD(SocialBattleRewardsData, BattleRewardsData,
    FIELD(TournamentNumber, "tournamentNumber"))

RECORD(BattleRewardData, Record,
    FIELD(Id, "id"),
    FIELD(Type, "type"),
    FIELD(Rarity, "rarity"),
    FIELD(Amount, "amount"),
    FIELD(Obtained, "obtained"),
    FIELD(Level, "level"),
    FIELD(Maxed, "maxed"),
    FIELD(Selected, "selected"),
    FIELD(Stamina, "stamina"))

RECORD(ReRollRewardData, Record,
    FIELD(TournamentMode, "tournamentMode"),
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(RoundId, "roundId"),
    FIELD(ItemUsed, "itemUsed"),
    FIELD(ChangedRewards, "changedRewards"),
    FIELD(NewRewards, "newRewards"))

RECORD(CumulativeBattleReward, Record,
    FIELD(Id, "id"),
    FIELD(Type, "type"),
    FIELD(Amount, "amount"),
    FIELD(Obtained, "obtained"),
    FIELD(Tier, "tier"))

RECORD(BattleResultsData, Record,
    FIELD(Wins, "wins"),
    FIELD(Losses, "losses"),
    FIELD(Draws, "draws"))

RECORD(DetailedDamageData, Record,
    FIELD(RoundEndDamage, "roundEndDamage"),
    FIELD(User, "user"),
    FIELD(Opponent, "opponent"),
    FIELD(CategoryViewed, "categoryViewed"))

RECORD(DetailedDamageTabData, Record,
    FIELD(Type, "type"),
    FIELD(ViewAll, "viewAll"))

RECORD(RoundEndDamageData, Record,
    FIELD(DamageDealt, "damageDealt"),
    FIELD(LegendDamage, "legendDamage"),
    FIELD(ChampionDamage, "championDamage"))

RECORD(ArmyBattleStatsData, Record,
    FIELD(Hero, "hero"),
    FIELD(Champions, "champions"))

RECORD(HeroBattleStatisticsData, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"),
    FIELD(DamageTotal, "damageTotal"),
    FIELD(HealingTotal, "healingTotal"))

RECORD(ChampionBattleStatisticsData, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"),
    FIELD(Survived, "survived"),
    FIELD(DamageTotal, "damageTotal"),
    FIELD(DamageAbility, "damageAbility"),
    FIELD(DamageAttack, "damageAttack"),
    FIELD(DamageReceived, "damageReceived"),
    FIELD(HealingTotal, "healingTotal"))

RECORD(BattleData, Record,
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(RoundId, "roundId"))

RECORD(MoveChampionData, BattleData,
    FIELD(PosX, "posX"),
    FIELD(PosY, "posY"),
    FIELD(ReplacedChampId, "replacedChampId"),
    FIELD(LeagueId, "leagueId"))

RECORD(PowerLevelTooltipData, BattleData,
    FIELD(LeagueId, "leagueId"))

}
