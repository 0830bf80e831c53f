#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"

// The data of analytics events about tournaments, matchmaking, events and dungeons.
namespace Tovrask::Bravadon::Analytics::Schema
{

struct CasualMatchmakingPostProcessingData;
struct DungeonAdventureInfo;
struct DungeonBattleStats;
struct EventData;
struct GameModeInfoBqData;
struct GuildLeaderboardResultsData;
struct GuildWeeklyInfo;
struct LeaderboardOpponentInfo;
struct LtmStatisticsInfoData;
struct MatchmakingOpponentInfo;
struct PlayerDescriptionEventData;
struct ProfileData;
struct SocialTournamentSettingsData;
struct UsedHeroesInfo;

struct TournamentEnterData : Record
{
    int Level = 0;
    Ref<RankStatsData> RankStats;
    int ModeTournamentNumber = 0;
    int ArmySize = 0;
    RECORD_TYPE
};

struct EndTournamentData : Record
{
    int Rounds = 0;
    int Wins = 0;
    int Losses = 0;
    int Draws = 0;
    List<Ref<UsedHeroesInfo>> Heroes;
    List<Ref<CumulativeBattleReward>> TotalRoundRewards;
    Ref<RankStatsData> RankStats;
    std::optional<int> ModeTournamentNumber;
    std::string Mode;
    int ArmySize = 0;
    RECORD_TYPE
};

struct UsedHeroesInfo : Record
{
    std::string Id;
    int N = 0;
    RECORD_TYPE
};

struct EventEndTournamentData : EndTournamentData
{
    List<std::string> EventCondition;
    RECORD_TYPE
};

struct GuildEndTournamentData : EndTournamentData
{
    std::string GuildId;
    List<std::string> Conditions;
    int HeroHealthPercentageLeft = 0;
    RECORD_TYPE
};

struct GuildEnterTournamentData : Record
{
    std::string GuildId;
    Ref<GuildWeeklyInfo> WeeklyInfo;
    int ModeTournamentNumber = 0;
    int DailyTournamentsLeft = 0;
    RECORD_TYPE
};

struct CancelTournamentData : Record
{
    std::string LI;
    int HP = 0;
    std::optional<int> ModeTournamentNumber;
    RECORD_TYPE
};

struct CancelEventTournamentData : CancelTournamentData
{
    List<std::string> EventCondition;
    RECORD_TYPE
};

struct SocialEnterTournamentData : Record
{
    Ref<PlayerDescriptionEventData> UserDesc;
    Ref<PlayerDescriptionEventData> PlayerDesc;
    Ref<SocialTournamentSettingsData> ModeDesc;
    RECORD_TYPE
};

struct SocialEndTournamentData : Record
{
    Ref<SocialTournamentSettingsData> ModeDesc;
    Ref<BattleResultsData> ResultStats;
    std::optional<Data::TournamentCancelReason> CancelReason;
    RECORD_TYPE
};

struct EndArmyDraftData : Record
{
    List<std::string> Heroes;
    List<std::string> Champions;
    RECORD_TYPE
};

struct SocialEndArmyDraftData : EndArmyDraftData
{
    Ref<SocialTournamentSettingsData> ModeDesc;
    RECORD_TYPE
};

struct LeaderboardData : Record
{
    int PlayersLeft = 0;
    std::string HeroId;
    Ref<LeaderboardOpponentInfo> NextOpponent;
    int ModeTournamentNumber = 0;
    RECORD_TYPE
};

struct LeaderboardOpponentInfo : OpponentInfo
{
    std::optional<int> Position;
    RECORD_TYPE
};

struct MatchmakingData : Record
{
    int Position = 0;
    std::string LeagueId;
    Ref<ProfileData> Profile;
    List<Ref<MatchmakingOpponentInfo>> Opponents;
    Ref<RankStatsData> RankStats;
    int ModeTournamentNumber = 0;
    int PowerLevel = 0;
    int ArmySize = 0;
    Ref<CasualMatchmakingPostProcessingData> CasualPostprocessing;
    RECORD_TYPE
};

// How the difficulty of casual opponents was adapted to the player.
struct CasualPersonalizationResultData : Record
{
    float WinRatePercentage = 0;
    float DefaultDifficulty = 0;
    float DifficultyOffset = 0;
    float FinalDifficulty = 0;
    RECORD_TYPE
};

struct CasualMatchmakingPostProcessingData : Record
{
    Ref<CasualPersonalizationResultData> Difficulty;
    int CurrentPrestigePoints = 0;
    float ReferencePowerLevel = 0;
    float CurrentPowerLevel = 0;
    RECORD_TYPE
};

struct MatchmakingOpponentInfo : LeaderboardOpponentInfo
{
    std::optional<bool> FirstOpponent;
    std::string Flag;
    RECORD_TYPE
};

struct MatchmakingFailedData : Record
{
    std::string Reason;
    RECORD_TYPE
};

struct GuildPointsData : Record
{
    std::string GuildId;
    Ref<GuildLeaderboardResultsData> Score;
    Ref<GuildLeaderboardResultsData> Position;
    int Week = 0;
    int Season = 0;
    RECORD_TYPE
};

struct GuildLeaderboardResultsData : Record
{
    int64_t Weekly = 0;
    int64_t Seasonal = 0;
    RECORD_TYPE
};

struct GameModeUnlockBqData : Record
{
    int TournamentNumber = 0;
    std::string LeagueId;
    RECORD_TYPE
};

struct GameModeSelectedBqData : Record
{
    int TournamentNumber = 0;
    std::string LeagueId;
    List<Ref<GameModeInfoBqData>> ModesInfo;
    RECORD_TYPE
};

struct GameModeInfoBqData : Record
{
    std::string Id;
    int TN = 0;
    RECORD_TYPE
};

struct EventData : Record
{
    std::string Type;
    List<std::string> Conditions;
    std::string TournamentMode;
    std::string Status;
    int ModeTournamentNumber = 0;
    int ArmySize = 0;
    RECORD_TYPE
};

struct EventsScreenEnterData : Record
{
    List<Ref<EventData>> EventStats;
    RECORD_TYPE
};

struct EventUnlockExtraInfo : Record
{
    std::string LeagueId;
    int TournamentNumber = 0;
    RECORD_TYPE
};

struct DungeonEventInfo : Record
{
    std::string Stage;
    std::string Node;
    std::string BattleType;
    std::optional<int> HpRestored;
    RECORD_TYPE
};

struct DungeonEventContinueInfo : Record
{
    List<std::string> Conditions;
    int Stage = 0;
    std::string Node;
    int HeroHealthPercentageLeft = 0;
    int Wins = 0;
    RECORD_TYPE
};

struct DungeonAdventureInfo : Record
{
    Ref<DungeonLastBattleInfo> LastBattleInfo;
    int Stage = 0;
    int Node = 0;
    int Revives = 0;
    List<Ref<DungeonBattleStats>> NodeTypeStats;
    int HpPercLeft = 0;
    int Tokens = 0;
    RECORD_TYPE
};

struct DungeonBattleStats : Record
{
    std::string Type;
    int NodesCount = 0;
    int Wins = 0;
    RECORD_TYPE
};

struct DungeonCompletedEventData : Record
{
    Ref<Schema::EventData> EventData;
    Ref<DungeonAdventureInfo> AdventureInfo;
    RECORD_TYPE
};

struct DungeonEventEndedInfo : Record
{
    Ref<DungeonAdventureInfo> AdventureInfo;
    RECORD_TYPE
};

struct LtmGameModesInfoData : EventEndBattleData
{
    Ref<LtmStatisticsInfoData> LtmInfo;
    RECORD_TYPE
};

struct LtmStatisticsInfoData : Record
{
    int64_t NDefeated = 0;
    int64_t BestTime = 0;
    int64_t Time = 0;
    RECORD_TYPE
};

}
