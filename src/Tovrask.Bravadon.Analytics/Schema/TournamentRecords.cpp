/*
 * Pairs the members of the tournament, draft, matchmaking, leaderboard, event and dungeon records
 * with their texts. Variants extend a common record: EventEndTournamentData and
 * GuildEndTournamentData both build on EndTournamentData and list just what they add, so a line
 * changed in the base entry concerns both. MatchmakingOpponentInfo goes one step further, adding
 * to LeaderboardOpponentInfo, which itself adds "pos" to OpponentInfo. Other records are joined by
 * reference instead, such as DungeonCompletedEventData with its event data and adventure info.
 * Members and texts are matched by hand and need to be kept in step with the structs.
 */
#include "Tovrask.Bravadon.Analytics/Schema/TournamentRecords.h"

#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"
#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{

// Don't derive a text from its member name in the entries below, since several differ:
// HeroHealthPercentageLeft goes with "hp", Position with "pos" in LeaderboardOpponentInfo and
// MatchmakingData but with "position" in GuildPointsData, and PowerLevel with "pl".
// ModeTournamentNumber is listed with FIELD here and in most entries, but with ALWAYS in
// LeaderboardData, where NextOpponent has it too; CasualPostprocessing in MatchmakingData is the
// third such member. Keep that choice when copying lines between entries. EventEndTournamentData
// and CancelEventTournamentData use the single "eventCondition", whereas the guild and dungeon
// entries use "conditions".
RECORD(TournamentEnterData, Record,
    FIELD(Level, "level"),
    FIELD(RankStats, "rankStats"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"),
    FIELD(ArmySize, "armySize"))

RECORD(EndTournamentData, Record,
    FIELD(Rounds, "rounds"),
    FIELD(Wins, "wins"),
    FIELD(Losses, "losses"),
    FIELD(Draws, "draws"),
    FIELD(Heroes, "heroes"),
    FIELD(TotalRoundRewards, "totalRoundRewards"),
    FIELD(RankStats, "rankStats"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"),
    FIELD(Mode, "mode"),
    FIELD(ArmySize, "armySize"))

RECORD(UsedHeroesInfo, Record,
    FIELD(Id, "id"),
    FIELD(N, "n"))

RECORD(EventEndTournamentData, EndTournamentData,
    FIELD(EventCondition, "eventCondition"))

RECORD(GuildEndTournamentData, EndTournamentData,
    FIELD(GuildId, "guildId"),
    FIELD(Conditions, "conditions"),
    FIELD(HeroHealthPercentageLeft, "hp"))

RECORD(GuildEnterTournamentData, Record,
    FIELD(GuildId, "guildId"),
    FIELD(WeeklyInfo, "weeklyInfo"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"),
    FIELD(DailyTournamentsLeft, "dailyTournamentsLeft"))

RECORD(CancelTournamentData, Record,
    FIELD(LI, "lI"),
    FIELD(HP, "hP"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"))

RECORD(CancelEventTournamentData, CancelTournamentData,
    FIELD(EventCondition, "eventCondition"))

RECORD(SocialEnterTournamentData, Record,
    FIELD(UserDesc, "userDesc"),
    FIELD(PlayerDesc, "playerDesc"),
    FIELD(ModeDesc, "modeDesc"))

RECORD(SocialEndTournamentData, Record,
    FIELD(ModeDesc, "modeDesc"),
    FIELD(ResultStats, "resultStats"),
    FIELD(CancelReason, "cancelReason"))

RECORD(EndArmyDraftData, Record,
    FIELD(Heroes, "heroes"),
    FIELD(Champions, "champions"))

RECORD(SocialEndArmyDraftData, EndArmyDraftData,
    FIELD(ModeDesc, "modeDesc"))

RECORD(LeaderboardData, Record,
    FIELD(PlayersLeft, "playersLeft"),
    FIELD(HeroId, "heroId"),
    ALWAYS(NextOpponent, "nextOpponent"),
    ALWAYS(ModeTournamentNumber, "modeTournamentNumber"))

RECORD(LeaderboardOpponentInfo, OpponentInfo,
    FIELD(Position, "pos"))

RECORD(MatchmakingData, Record,
    FIELD(Position, "pos"),
    FIELD(LeagueId, "leagueId"),
    FIELD(Profile, "profile"),
    FIELD(Opponents, "opponents"),
    FIELD(RankStats, "rankStats"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"),
    FIELD(PowerLevel, "pl"),
    FIELD(ArmySize, "armySize"),
    ALWAYS(CasualPostprocessing, "casualPostprocessing"))

RECORD(CasualPersonalizationResultData, Record,
    FIELD(WinRatePercentage, "winRatePercentage"),
    FIELD(DefaultDifficulty, "defaultDifficulty"),
    FIELD(DifficultyOffset, "difficultyOffset"),
    FIELD(FinalDifficulty, "finalDifficulty"))

RECORD(CasualMatchmakingPostProcessingData, Record,
    FIELD(Difficulty, "difficulty"),
    FIELD(CurrentPrestigePoints, "currentPrestigePoints"),
    FIELD(ReferencePowerLevel, "referencePowerLevel"),
    FIELD(CurrentPowerLevel, "currentPowerLevel"))

RECORD(MatchmakingOpponentInfo, LeaderboardOpponentInfo,
    FIELD(FirstOpponent, "firstOpponent"),
    FIELD(Flag, "flag"))

RECORD(MatchmakingFailedData, Record,
    FIELD(Reason, "reason"))

RECORD(GuildPointsData, Record,
    FIELD(GuildId, "guildId"),
    FIELD(Score, "score"),
    FIELD(Position, "position"),
    FIELD(Week, "week"),
    FIELD(Season, "season"))

RECORD(GuildLeaderboardResultsData, Record,
    FIELD(Weekly, "weekly"),
    FIELD(Seasonal, "seasonal"))

RECORD(GameModeUnlockBqData, Record,
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(LeagueId, "leagueId"))

RECORD(GameModeSelectedBqData, Record,
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(LeagueId, "leagueId"),
    FIELD(ModesInfo, "modesInfo"))

RECORD(GameModeInfoBqData, Record,
    FIELD(Id, "id"),
    FIELD(TN, "tN"))

RECORD(EventData, Record,
    FIELD(Type, "type"),
    FIELD(Conditions, "conditions"),
    FIELD(TournamentMode, "tournamentMode"),
    FIELD(Status, "status"),
    FIELD(ModeTournamentNumber, "modeTournamentNumber"),
    FIELD(ArmySize, "armySize"))

RECORD(EventsScreenEnterData, Record,
    FIELD(EventStats, "eventStats"))

RECORD(EventUnlockExtraInfo, Record,
    FIELD(LeagueId, "leagueId"),
    FIELD(TournamentNumber, "tournamentNumber"))

RECORD(DungeonEventInfo, Record,
    FIELD(Stage, "stage"),
    FIELD(Node, "node"),
    FIELD(BattleType, "battleType"),
    FIELD(HpRestored, "hpRestored"))

RECORD(DungeonEventContinueInfo, Record,
    FIELD(Conditions, "conditions"),
    FIELD(Stage, "stage"),
    FIELD(Node, "node"),
    FIELD(HeroHealthPercentageLeft, "hp"),
    FIELD(Wins, "wins"))

RECORD(DungeonAdventureInfo, Record,
    FIELD(LastBattleInfo, "lastBattleInfo"),
    FIELD(Stage, "stage"),
    FIELD(Node, "node"),
    FIELD(Revives, "revives"),
    FIELD(NodeTypeStats, "nodeTypeStats"),
    FIELD(HpPercLeft, "hpPercLeft"),
    FIELD(Tokens, "tokens"))

RECORD(DungeonBattleStats, Record,
    FIELD(Type, "type"),
    FIELD(NodesCount, "nodesCount"),
    FIELD(Wins, "wins"))

RECORD(DungeonCompletedEventData, Record,
    FIELD(EventData, "eventData"),
    FIELD(AdventureInfo, "adventureInfo"))

RECORD(DungeonEventEndedInfo, Record,
    FIELD(AdventureInfo, "adventureInfo"))

RECORD(LtmGameModesInfoData, EventEndBattleData,
    FIELD(LtmInfo, "ltmInfo"))

RECORD(LtmStatisticsInfoData, Record,
    FIELD(NDefeated, "nDefeated"),
    FIELD(BestTime, "bestTime"),
    FIELD(Time, "time"))

}
