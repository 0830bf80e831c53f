#pragma once

#include "Base/Record.h"

// The data of analytics events about armies, rounds and their rewards.
namespace Tovrask::Bravadon::Analytics::Schema
{

struct ArmyBattleStatsData;
struct ArmyStatistics;
struct Artifact;
struct BattleRewardData;
struct ChampionBattleStatistics;
struct ChampionBattleStatisticsData;
struct ChampionSlot;
struct DetailedDamageTabData;
struct DungeonLastBattleInfo;
struct HeroBattleStatisticsData;
struct HeroStatistics;
struct OpponentInfo;
struct PlacedChampion;
struct PlayerInfo;
struct RankStatsData;
struct RoundEndDamageData;
struct SocialTournamentSettingsData;
struct SpeedUpStatistics;
struct Synergy;

enum class BattleRewardType
{
    Currency,
    Duplicates,
    Artifact,
    Stamina,
};
ENUM_TYPE(BattleRewardType)

struct PlayerInfo : Record
{
    int64_t PowerLevel = 0;
    std::optional<int64_t> FormationSlot;
    Ref<HeroStatistics> Hero;
    List<Ref<PlacedChampion>> Champions;
    List<Ref<Synergy>> Synergies;
    List<Ref<Artifact>> Artifacts;
    int ArmySize = 0;
    RECORD_TYPE
};

struct OpponentInfo : PlayerInfo
{
    std::string Id;
    std::string Name;
    RECORD_TYPE
};

struct GuildOpponentInfo : OpponentInfo
{
    std::string GuildId;
    RECORD_TYPE
};

struct HeroStatistics : Record
{
    std::string Id;
    int Level = 0;
    std::optional<float> Health;
    std::optional<int> HealthPercentage;
    RECORD_TYPE
};

struct PlacedChampion : Record
{
    std::string Id;
    int Level = 0;
    int X = 0;
    int Y = 0;
    RECORD_TYPE
};

struct Synergy : Record
{
    std::string Id;
    int Level = 0;
    RECORD_TYPE
};

struct Artifact : Record
{
    std::string Id;
    int Level = 0;
    RECORD_TYPE
};

struct ChampionSlot : Record
{
    int Limit = 0;
    int Counter = 0;
    RECORD_TYPE
};

struct RankStatsData : Record
{
    std::string Ranking;
    std::string Season;
    std::optional<DateTime> SeasonStart;
    std::optional<double> SeasonLength;
    RECORD_TYPE
};

struct BattleConfigurationData : Record
{
    std::string LeagueId;
    Ref<ChampionSlot> Slot;
    Ref<PlayerInfo> Player;
    Ref<OpponentInfo> Opponent;
    Ref<RankStatsData> RankStats;
    std::optional<int> ModeTournamentNumber;
    RECORD_TYPE
};

struct EventBattleConfigurationData : BattleConfigurationData
{
    List<std::string> EventCondition;
    Ref<DungeonLastBattleInfo> AdventureInfo;
    RECORD_TYPE
};

struct GuildBattleConfigurationData : BattleConfigurationData
{
    std::string GuildId;
    List<std::string> Conditions;
    RECORD_TYPE
};

struct SocialBattleConfigurationData : BattleConfigurationData
{
    Ref<SocialTournamentSettingsData> ModeDesc;
    RECORD_TYPE
};

struct DungeonLastBattleInfo : Record
{
    int Stage = 0;
    std::string Node;
    std::string BattleType;
    std::string FormationId;
    RECORD_TYPE
};

struct EndBattleData : Record
{
    Ref<ArmyStatistics> ArmyRoundStats;
    Ref<ArmyStatistics> OpponentRoundStats;
    std::optional<int> Wins;
    std::optional<float> HeroHealthPercentageLeft;
    std::string LeagueId;
    Ref<RankStatsData> RankStats;
    std::string TournamentMode;
    std::optional<int> ModeTournamentNumber;
    Ref<SpeedUpStatistics> SpeedUp;
    int PlayerArmySize = 0;
    int OpponentArmySize = 0;
    RECORD_TYPE
};

struct EventEndBattleData : EndBattleData
{
    List<std::string> EventCondition;
    Ref<DungeonLastBattleInfo> AdventureInfo;
    RECORD_TYPE
};

struct GuildEndBattleData : EndBattleData
{
    std::string GuildId;
    List<std::string> Conditions;
    RECORD_TYPE
};

struct SocialEndBattleData : EndBattleData
{
    Ref<SocialTournamentSettingsData> ModeDesc;
    RECORD_TYPE
};

struct ArmyStatistics : Record
{
    float ArmyStartHP = 0;
    float ArmyEndHP = 0;
    List<Ref<ChampionBattleStatistics>> ChampionRoundStats;
    RECORD_TYPE
};

struct ChampionBattleStatistics : Record
{
    std::string Id;
    int Level = 0;
    float DamageDealt = 0;
    float DamageBlocked = 0;
    float DamageReceived = 0;
    float Mana = 0;
    int AbilityTriggered = 0;
    float AbilityDamageDealt = 0;
    float AbilityDamageBlocked = 0;
    bool Survived = false;
    std::optional<int> DeathOrder;
    std::optional<int> Stamina;
    RECORD_TYPE
};

struct SpeedUpStatistics : Record
{
    bool Availability = false;
    bool Activated = false;
    RECORD_TYPE
};

struct BattleRewardsData : Record
{
    int Rerolls = 0;
    List<Ref<BattleRewardData>> RoundRewards;
    RECORD_TYPE
};

struct SocialBattleRewardsData : BattleRewardsData
{
    int TournamentNumber = 0;
    RECORD_TYPE
};

struct BattleRewardData : Record
{
    std::string Id;
    std::optional<BattleRewardType> Type;
    std::string Rarity;
    std::optional<int> Amount;
    std::optional<bool> Obtained;
    std::optional<int> Level;
    std::optional<bool> Maxed;
    std::optional<int> Selected;
    std::optional<int> Stamina;
    RECORD_TYPE
};

struct ReRollRewardData : Record
{
    std::string TournamentMode;
    int TournamentNumber = 0;
    int RoundId = 0;
    std::string ItemUsed;
    List<Ref<BattleRewardData>> ChangedRewards;
    List<Ref<BattleRewardData>> NewRewards;
    RECORD_TYPE
};

struct CumulativeBattleReward : Record
{
    std::string Id;
    BattleRewardType Type{};
    int Amount = 0;
    bool Obtained = false;
    std::optional<int> Tier;
    RECORD_TYPE
};

struct BattleResultsData : Record
{
    int Wins = 0;
    int Losses = 0;
    int Draws = 0;
    RECORD_TYPE
};

struct DetailedDamageData : Record
{
    Ref<RoundEndDamageData> RoundEndDamage;
    Ref<ArmyBattleStatsData> User;
    Ref<ArmyBattleStatsData> Opponent;
    List<Ref<DetailedDamageTabData>> CategoryViewed;
    RECORD_TYPE
};

struct DetailedDamageTabData : Record
{
    std::string Type;
    int ViewAll = 0;
    RECORD_TYPE
};

struct RoundEndDamageData : Record
{
    float DamageDealt = 0;
    float LegendDamage = 0;
    float ChampionDamage = 0;
    RECORD_TYPE
};

struct ArmyBattleStatsData : Record
{
    Ref<HeroBattleStatisticsData> Hero;
    List<Ref<ChampionBattleStatisticsData>> Champions;
    RECORD_TYPE
};

struct HeroBattleStatisticsData : Record
{
    std::string Id;
    int Level = 0;
    float DamageTotal = 0;
    float HealingTotal = 0;
    RECORD_TYPE
};

struct ChampionBattleStatisticsData : Record
{
    std::string Id;
    int Level = 0;
    int Survived = 0;
    float DamageTotal = 0;
    float DamageAbility = 0;
    float DamageAttack = 0;
    float DamageReceived = 0;
    float HealingTotal = 0;
    RECORD_TYPE
};

struct BattleData : Record
{
    std::optional<int> TournamentNumber;
    std::optional<int> RoundId;
    RECORD_TYPE
};

struct MoveChampionData : BattleData
{
    std::optional<int> PosX;
    std::optional<int> PosY;
    std::string ReplacedChampId;
    std::string LeagueId;
    RECORD_TYPE
};

struct PowerLevelTooltipData : BattleData
{
    std::string LeagueId;
    RECORD_TYPE
};

}
